/*
 * Checks how sign-in, token refresh and sign-out behave against a local backend, by the results
 * callers get and by the requests the server saw. The fixture signs in a new user on the phone
 * before each test and keeps the id in FirstUser, so comparing ids tells whether the same account
 * survived. SwitchOn restarts the program on a device's files, which shows what was stored and not
 * merely held in memory. Faults on the server make answers late, refused or missing.
 */
#include <filesystem>

#include "account/AccountTest.h"
#include "account/auth/PersistentAuthStorage.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {
namespace {

struct AuthenticationTest : AccountTest {
  bool SignInWith(SocialProviderID id) {
    // The provider has to be connected first, since the sign-in uses its identity.
    EXPECT_TRUE(AnswerOf([&](auto done) { Provider(id)->Connect(done); }));
    return AnswerOf([&](auto done) { Auth().SignInUsingSocialProviderAsync(Provider(id), done); });
  }

  const std::string File = Devices.Path() / "phone/Yelko/auth_storage.json";
  // The comma runs the sign-in before the id is read. As a member initialiser it comes before the
  // body of each test, and its requests are already forgotten by then.
  const std::optional<std::string> FirstUser = (SwitchOnAndSignIn(), Auth().UserId());
};

TEST_F(AuthenticationTest, TheUserLastsInAFileThatOnlyItsOwnerReads) {
  ASSERT_TRUE(FirstUser);
  EXPECT_TRUE(Auth().IsUserAnonymous());
  using std::filesystem::perms;
  EXPECT_EQ(std::filesystem::status(File).permissions(), perms::owner_read | perms::owner_write);

  // The token lasts 3600 seconds. One second before that it is read from the file and used as it
  // is; at the full hour a refresh has to go ahead of the call.
  Calendar.Advance(TimeSpan::FromSeconds(3599));
  // SwitchOnAndSignIn would forget the requests, and a needless refresh during start-up would go
  // unnoticed.
  SwitchOn();
  Await(Auth().InitializeAuthenticationAsync());
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST profile/hello"));

  Calendar.Advance(TimeSpan::FromSeconds(1));
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST auth/refresh", "POST profile/hello"));

  Calendar.Advance(TimeSpan::FromDays(1));
  SwitchOnAndSignIn();  // The refresh above named no new refresh token.
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
  EXPECT_EQ(Auth().UserId(), FirstUser);
}

TEST_F(AuthenticationTest, CallsOnTheNetworkThreadShareOneRefresh) {
  // Only the server regards the tokens as expired. The client's clock has not moved, so each call
  // is sent with the old token and refused first.
  Server.ExpireIdTokens();
  // The delay keeps the refresh under way long enough for the other refused calls to join it.
  Server.AddFault({.Kind = Fault::Delay, .Path = "auth/refresh", .Milliseconds = 400});
  std::vector<Future<MetaResponse>> calls;
  for (int count = 0; count < 3; ++count) calls.push_back(Start(Client().SayHello()));
  for (const auto& call : calls) EXPECT_TRUE(Await(call).IsSuccess);
  // Seven requests: three refused calls, one refresh and three repeats. Their order is left open
  // because the calls run side by side.
  EXPECT_THAT(Server.TakeCalls(), testing::AllOf(SizeIs(7), testing::Contains("POST auth/refresh").Times(1)));
}

TEST_F(AuthenticationTest, ARefusedTokenCostsOneRefreshAndOneRepeatAtMost) {
  // Two refusals cover the first try and the repeat, so the 401 after the second reaches the
  // caller without another refresh.
  Server.AddFault({.Kind = Fault::Refuse, .Path = "hello", .Times = 2, .Status = 401});
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 401);
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST profile/hello", "POST auth/refresh", "POST profile/hello"));

  // After two hours the client itself knows that the token is too old and refreshes first. When
  // that gets no answer the call is never sent, and the caller sees 503.
  Calendar.Advance(TimeSpan::FromHours(2));
  Server.AddFault({Fault::HangUp, "auth/refresh"});
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 503);
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST auth/refresh"));
  EXPECT_FALSE(Auth().IsRefreshingToken());
  // A missing answer says nothing about the account, so the user stays, unlike after the refused
  // refresh in the next test.
  EXPECT_EQ(Auth().UserId(), FirstUser);
}

TEST_F(AuthenticationTest, ARefusedRefreshTokenSignsOutForGood) {
  Server.ExpireIdTokens();
  Server.RevokeRefreshTokens();
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 401);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("no longer knows this account")));
  EXPECT_FALSE(Auth().IsSignedIn());
  // Drops the refused call and the refresh, so that the list below shows only what is sent once
  // signed out.
  Server.ForgetRequests();
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 401);
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST profile/hello")) << "There is no token left to refresh.";

  SwitchOnAndSignIn();
  EXPECT_NE(Auth().UserId(), FirstUser);
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
}

// One round gets no answer at all, the other a success whose body has an idToken and nothing else.
// Neither may replace the user in memory or, as the restart shows, in the file.
TEST_F(AuthenticationTest, AFailedOrEmptyAnswerKeepsTheStoredUser) {
  for (const Fault& fault :
       {Fault{Fault::HangUp}, Fault{.Kind = Fault::Refuse, .Status = 200, .Body = R"({"idToken": "x"})"}}) {
    Server.AddFault(fault);
    EXPECT_FALSE(AnswerOf([](auto done) { Auth().SignInAnonymously(done); }));
    EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
    SwitchOnAndSignIn();
    EXPECT_EQ(Auth().UserId(), FirstUser);
  }
}

TEST_F(AuthenticationTest, AfterASignOutNothingBringsTheUserBack) {
  // The late answer leaves time to sign out while the refresh is still under way. The refresh must
  // then report failure and not restore the user.
  Server.AddFault({.Kind = Fault::Delay, .Path = "auth/refresh", .Milliseconds = 200});
  const Future<bool> refresh = Start(Auth().RefreshAuthenticationTokenAsync(true));
  Auth().SignOutCurrentUser();
  EXPECT_FALSE(Await(refresh));
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 401);

  // SwitchOnAndSignIn would register a new user here, and IsSignedIn would be true for the wrong
  // reason.
  SwitchOn();
  Await(Auth().InitializeAuthenticationAsync());
  EXPECT_FALSE(Auth().IsSignedIn());
}

TEST_F(AuthenticationTest, ABrokenFileIsKeptAside) {
  // Cuts the JSON off in the middle, which needs a stored file of more than 200 characters.
  const std::string cut = Files::ReadText(File).substr(0, 200);
  Files::Write(File, cut);
  SwitchOnAndSignIn();
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("kept aside")));
  EXPECT_NE(Auth().UserId(), FirstUser);
  // Searches the folder by content, so the test does not depend on the name under which the broken
  // file is kept.
  std::vector<std::string> texts;
  for (const auto& file : std::filesystem::directory_iterator(Devices.Path() / "phone/Yelko"))
    texts.push_back(Files::ReadText(file.path()));
  EXPECT_THAT(texts, testing::Contains(cut));
}

TEST_F(AuthenticationTest, AnIdentityIsLinkedOnceAndThenLeadsToItsAccount) {
  EXPECT_TRUE(SignInWith(SocialProviderID::PlayGames));
  // The login finds no account for this identity, so it is connected to the present anonymous
  // user, and the refresh follows. Signing in again with a linked identity needs no request.
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST auth/play/login", "POST auth/play/connect", "POST auth/refresh"));
  EXPECT_FALSE(Auth().IsUserAnonymous());
  EXPECT_TRUE(SignInWith(SocialProviderID::PlayGames));
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());

  // The tablet has no stored user and registers its own. The same player's identity then leads to
  // the account linked on the phone.
  SwitchOnAndSignIn("tablet");
  EXPECT_NE(Auth().UserId(), FirstUser);
  EXPECT_TRUE(SignInWith(SocialProviderID::PlayGames));
  EXPECT_EQ(Auth().UserId(), FirstUser);

  Server.ForgetRequests();
  // Facebook was never linked, so its sign-out succeeds without a request, and both calls below
  // belong to Play Games.
  for (const SocialProviderID id : {SocialProviderID::Facebook, SocialProviderID::PlayGames})
    EXPECT_TRUE(AnswerOf([&](auto done) { Auth().SignOutUsingSocialProviderAsync(Provider(id), done); }));
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("POST auth/play/disconnect", "POST auth/refresh"));
  EXPECT_TRUE(Auth().IsUserAnonymous());
}

TEST_F(AuthenticationTest, ASlowRefreshDoesNotBringBackTheUserBefore) {
  // The delay is far longer than the registration takes, and the faults are cleared only once the
  // new user is in. So the refresh for the old user ends last.
  Server.AddFault({.Kind = Fault::Delay, .Path = "auth/refresh", .Milliseconds = 1'000'000});
  const Future<bool> refresh = Start(Auth().RefreshAuthenticationTokenAsync(true));
  Await(Auth().SignInAnonymouslyAsync(), 1'000'000);
  Server.ClearFaults();
  Await(refresh);
  EXPECT_NE(Auth().UserId(), FirstUser);
  // The id held by the client could be right while the old token is still being sent; the server's
  // answer tells whose token it received.
  EXPECT_EQ(Await(Client().FriendsWhoAmI()).uid, Auth().UserId());
}

TEST_F(AuthenticationTest, ASlowRegistrationDoesNotReplaceTheAccountSignedInToMeanwhile) {
  EXPECT_TRUE(SignInWith(SocialProviderID::PlayGames));
  // Play Games stays linked to FirstUser on the server, so signing in with it can overtake the
  // delayed registration and lead back to that account.
  Auth().SignOutCurrentUser();
  Server.AddFault({.Kind = Fault::Delay, .Path = "auth/register", .Milliseconds = 1'000'000});
  const Future<std::string> registration = Start(Auth().SignInAnonymouslyAsync());
  // Empty until the callback comes, which tells a pending sign-in from a failed one.
  std::optional<bool> isSignedIn;
  Auth().SignInUsingSocialProviderAsync(Provider(SocialProviderID::PlayGames), [&](bool done) { isSignedIn = done; });
  ASSERT_TRUE(StepUntil([&] { return isSignedIn.has_value(); }, 1'000'000));
  Server.ClearFaults();
  Await(registration);
  EXPECT_EQ(Auth().UserId(), FirstUser);
  EXPECT_EQ(Await(Client().FriendsWhoAmI()).uid, FirstUser);
}

TEST_F(AuthenticationTest, TheTraceShowsNoTokenOrCredential) {
  Client().ShowDebugLogs = true;
  EXPECT_TRUE(SignInWith(SocialProviderID::Facebook));
  Await(Client().SayHello());
  // Reads the tokens back from the file after the last call, so the search below is for the values
  // actually in use.
  PersistentAuthStorage stored;
  stored.Initialize();
  const std::vector<std::string> lines = Lines.TakeInfos();
  // Shows that the call was traced at all; with an empty list the checks below would pass without
  // proving anything.
  EXPECT_THAT(lines, testing::Contains(HasSubstr("profile/hello\nNo Content\nTokenVerifier: auth")));
  for (const std::string& secret : {stored.IdentityToken.Data, stored.RefreshToken.Data, std::string("local.facebook")})
    EXPECT_THAT(lines, Each(Not(HasSubstr(secret))));
}

}  // namespace

}  // namespace Tevo::Vaskor
