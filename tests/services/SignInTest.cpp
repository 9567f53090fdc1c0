/*
 * Drives the Facebook, Play Games, Google and Game Center sign-ins through their service
 * interfaces, with players described in a small JSON file that the fixture writes first. The
 * services answer by callback; the fixture's helpers wait for the answer and return it, so that
 * the tests read as plain sequences. Switches on the shared LocalAccounts object choose whether a
 * service fails, refuses or cancels. After StartAgain(), a service has to be initialized before it
 * knows its player again.
 */
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/crypto/Digest.h"
#include "platform/rendering/Texture.h"
#include "platform/tasks/MainThread.h"
#include "services/ServicesTest.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor::StandIns {
namespace {

using Components::Json::JsonDict;

class SignIn : public ServicesTest {
 protected:
  SignIn() {
    // Four friends at two per page make two pages, and the quotes in Cy's name show whether
    // replies are escaped properly.
    Folder.Write("services/accounts.json", R"({"Player": {"Id": "p", "Name": "Pia"}, "FriendsPerPage": 2, "Friends":
        [{"Id": "a", "Name": "Al"}, {"Id": "b", "Name": "Bo"}, {"Id": "c", "Name": "Cy \"C\""}, {"Id": "d", "Name": "Di"}]})");
  }

  static LocalAccounts& Accounts() { return LocalAccounts::Current(); }
  static IFacebookSignIn& Facebook() { return Services::Get<IFacebookSignIn>(); }
  static IPlayGamesSignIn& PlayGames() { return Services::Get<IPlayGamesSignIn>(); }
  static IGameCenterSignIn& GameCenter() { return Services::Get<IGameCenterSignIn>(); }

  bool InitializeFacebook() {
    return CompletionOf<bool>([](auto done) { Facebook().Initialize([done] { done(Facebook().IsInitialized()); }); });
  }
  // Logging in needs an initialized service. Neither callback carries a result, so the answer is
  // read from the service's own state once it runs.
  bool LogInAtFacebook() {
    InitializeFacebook();
    return CompletionOf<bool>([](auto done) { Facebook().LogIn({}, [done] { done(Facebook().IsLoggedIn()); }); });
  }
  bool SignInAtPlayGames() {
    PlayGames().Initialize();
    return CompletionOf<bool>([](auto done) { PlayGames().Authenticate(done); });
  }
  // Google answers off the main thread, so this gathers the answers itself and demands exactly
  // one, from whichever callback.
  bool SignInAtGoogle() {
    std::vector<bool> answers;
    const auto answer = [&](bool isSuccess) {
      EXPECT_FALSE(MainThread::IsCurrent());
      answers.push_back(isSuccess);
    };
    // Success counts only with the player's id and a code. An error without text is returned as
    // true, so it trips the tests that expect false.
    Services::Get<IGoogleSignIn>().SignIn("client", {[&](auto id, auto code) { answer(id == "p" && !code.empty()); },
                                                     [&](auto error) { answer(error.empty()); }});
    // The callbacks refer to locals of this method, so the answer has to arrive within these three
    // steps.
    Step(3);
    EXPECT_EQ(answers.size(), 1u);
    return answers.at(0);
  }
  bool SignInAtGameCenter() {
    return CompletionOf<bool>(
        [](auto done) { GameCenter().Authenticate([done](bool isSuccess, const std::string&) { done(isSuccess); }); });
  }

  GraphResult Ask(const std::string& query) {
    return CompletionOf<GraphResult>([&](auto done) { Facebook().GetFromGraph(query, done); });
  }
  std::string ServerCode() {
    return CompletionOf<std::string>([](auto done) { PlayGames().RequestServerCode(done); });
  }
};

TEST_F(SignIn, EachServiceObeysItsOwnSwitchesOnItsOwnThread) {
  const std::pair<ServiceSwitches*, std::function<bool()>> services[] = {
      {&Accounts().Facebook, [&] { return LogInAtFacebook(); }},
      {&Accounts().PlayGames, [&] { return SignInAtPlayGames(); }},
      {&Accounts().Google, [&] { return SignInAtGoogle(); }},
      {&Accounts().GameCenter, [&] { return SignInAtGameCenter(); }},
  };
  // Each assignment replaces all the switches of a service, so the refusal is tried without the
  // failure, and the last round shows that earlier failures do not block a later sign-in.
  for (const auto& [switches, signIn] : services) {
    *switches = {.Fails = true};
    EXPECT_FALSE(signIn());
    *switches = {.Refuses = true};
    EXPECT_FALSE(signIn());
    *switches = {};
    EXPECT_TRUE(signIn());
  }
}

TEST_F(SignIn, HoldsInTheNextRunUntilThePlayerSignsOut) {
  // Removed first, so that the text read below was written by these sign-ins.
  Files::Delete(PathOf("accounts.json"));
  ASSERT_TRUE(LogInAtFacebook() && SignInAtPlayGames() && SignInAtGameCenter());
  const AccessToken token = Facebook().CurrentToken().value();
  EXPECT_NE(token.UserId, "");
  EXPECT_THAT(Files::ReadText(PathOf("accounts.json")), testing::Not(HasSubstr(token.Text)));

  StartAgain();
  // Nobody is known until the services are initialized. Then Facebook and Play Games restore the
  // player without a new log-in, while Game Center waits for Authenticate().
  EXPECT_FALSE(Facebook().IsLoggedIn() || PlayGames().LocalUser());
  InitializeFacebook();
  PlayGames().Initialize();
  EXPECT_EQ(Facebook().CurrentToken().value().UserId, token.UserId);
  EXPECT_EQ(PlayGames().LocalUser().value().Id, token.UserId);
  EXPECT_FALSE(GameCenter().LocalUser());
  Facebook().LogOut();
  PlayGames().SignOut();
  EXPECT_FALSE(Facebook().CurrentToken());

  StartAgain();
  InitializeFacebook();
  PlayGames().Initialize();
  EXPECT_FALSE(Facebook().IsLoggedIn() || PlayGames().LocalUser());
}

TEST_F(SignIn, TheGraphTellsNamesPicturesAndFriendsPageByPage) {
  ASSERT_TRUE(LogInAtFacebook());
  EXPECT_EQ(JsonDict::Deserialize(Ask("/me?fields=first_name").RawText)->GetString("first_name"), "Pia");
  EXPECT_EQ(JsonDict::Deserialize(Ask("/b?fields=first_name").RawText)->GetString("first_name"), "Bo");
  const Handle<Texture> picture = Ask("/a/picture?width=64&height=32").Picture;
  EXPECT_EQ(picture->Width(), 64);
  EXPECT_EQ(picture->Height(), 32);

  std::vector<std::string> pages;
  // Follows each page's next query until it is empty. The limit of nine ends the loop if the pages
  // kept pointing to one another.
  for (std::string query = "/me/friends?fields=first_name"; !query.empty() && pages.size() < 9;) {
    const auto page = JsonDict::Deserialize(Ask(query).RawText);
    pages.emplace_back();
    for (const auto& entry : *page->GetList("data")) pages.back() += *entry.AsDict()->GetString("first_name");
    query = *page->GetDict("paging")->GetString("next", "");
  }
  EXPECT_THAT(pages, ElementsAre("AlBo", "Cy \"C\"Di"));
}

TEST_F(SignIn, GraphRequestsCanFailAndBeCancelled) {
  EXPECT_NE(Ask("/me").Error, "");
  ASSERT_TRUE(LogInAtFacebook());
  // An empty query, an unknown user, the friends of someone other than the player, and a path with
  // a part too many.
  for (const std::string query : {"", "/stranger", "/a/friends", "/me/picture/more"})
    EXPECT_NE(Ask(query).Error, "") << query;
  Accounts().Facebook.Fails = true;
  EXPECT_NE(Ask("/me").Error, "");
  // Fails is still set here, so a cancellation takes precedence over a failure.
  Accounts().CancelsGraphRequests = true;
  EXPECT_TRUE(Ask("/me").IsCancelled);
}

TEST_F(SignIn, EveryServerCodeIsNew) {
  EXPECT_EQ(ServerCode(), "");
  ASSERT_TRUE(SignInAtPlayGames());
  const std::string first = ServerCode();
  EXPECT_THAT(first, testing::StartsWith("local.playgames.p."));
  EXPECT_THAT(ServerCode(), testing::AllOf(testing::Ne(first), testing::Ne("")));
}

TEST_F(SignIn, GameCenterServesOnlyAnAuthenticatedPlayer) {
  const auto identity = [&] {
    return CompletionOf<IdentitySignature>([](auto done) { GameCenter().RequestIdentitySignature(done); });
  };
  const auto users = [&] {
    return CompletionOf<std::vector<SignInUser>>([](auto done) { GameCenter().LoadUsers({"nobody", "b"}, done); });
  };
  const auto report = [&] {
    return CompletionOf<bool>([](auto done) { GameCenter().ReportProgress("far", 50, done); });
  };
  EXPECT_TRUE(identity().Error);
  EXPECT_TRUE(users().empty() && GameCenter().Friends().empty());
  EXPECT_FALSE(report());

  ASSERT_TRUE(SignInAtGameCenter());
  const IdentitySignature proof = identity();
  EXPECT_EQ(proof.UnixMilliseconds, 1'799'064'000'000u);
  // The signed text is the player's id, the time and the salt, joined without separators.
  EXPECT_EQ(proof.Signature, Digest::Sha256("p1799064000000" + proof.Salt));
  EXPECT_THAT(users(), ElementsAre(testing::Field(&SignInUser::Name, "Bo")));
  EXPECT_TRUE(GameCenter().Friends().at(3).Picture);
  EXPECT_TRUE(report());
}

}  // namespace
}  // namespace Tevo::Vaskor::StandIns
