/*
 * Checks the local backend itself: the people it makes up, its mail, its web pages, how it bears
 * idle connections and how it keeps its state in a folder. The first tests ask the made-up people
 * directly for chosen times and need no game. The others go through the game or through plain HTTP
 * requests, and where letters or finished jobs depend on time they move the clock with Pass.
 */
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "backend/People.h"
#include "controllers/online/OnlineTest.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "platform/network/HttpResponse.h"
#include "platform/text/Culture.h"
#include "platform/text/Format.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {
namespace {

using Backend::JsonDict;

const DateTime Monday(2027, 3, 8, 0, 0, 0, DateTimeKind::Utc);

/// By name.
std::map<std::string, std::int64_t> ScoresOf(const std::string& country, DateTime weekEnd, DateTime now) {
  std::map<std::string, std::int64_t> scores;
  for (const Backend::JsonValue& rival : Backend::People::RivalsIn(country, weekEnd, now))
    scores[rival.AsDict()->ValueOr("name").ToText()] = rival.AsDict()->GetDict("scores")->GetInt64("current");
  return scores;
}

TEST(MadeUpPeopleTest, RivalsClimbFromNothingInEveryCountryAndWeek) {
  std::set<std::map<std::string, std::int64_t>> finals;
  std::size_t weeks = 0;
  for (const std::string country : {"us", "dk", "ma", "jp", "cz", "??"})
    for (DateTime start = Monday; start < Monday.AddDays(70); start = start.AddDays(7), ++weeks) {
      const DateTime end = start.AddDays(7);
      auto before = ScoresOf(country, end, start);
      // Scores are keyed by name, so 11 entries also prove that these rivals do not share one.
      EXPECT_THAT(before, SizeIs(11));
      for (const auto& [name, score] : before) EXPECT_EQ(score, 0) << name;
      const auto middle = ScoresOf(country, end, start.AddDays(3.5));
      // Steps of five hours in a week of 168 give 34 looks, at 0 to 165 hours; afterwards the
      // variable before holds the scores of three hours before the end.
      for (DateTime now = start; now <= end; now = now.AddHours(5)) {
        const auto scores = ScoresOf(country, end, now);
        for (const auto& [name, score] : scores) EXPECT_GE(score, before.at(name));
        before = scores;
      }
      for (const auto& [name, score] : middle)
        EXPECT_LE(score, 0.75 * before.at(name)) << "He has done it all by then.";
      // A newcomer finds company, and first place takes the run of a good week.
      const auto isAbove = [](std::int64_t score) { return [=](const auto& entry) { return entry.second > score; }; };
      EXPECT_GE(std::ranges::count_if(before, isAbove(150'000)), 1) << country;
      EXPECT_GE(std::ranges::count_if(before, std::not_fn(isAbove(36'000))), 2) << country;
      EXPECT_EQ(std::ranges::count_if(before, isAbove(500'000)), 0) << country;
      finals.insert(before);
    }
  // Six countries over ten weeks make 60 final boards, and the set would be smaller if two were
  // alike.
  EXPECT_EQ(finals.size(), weeks);
}

TEST(MadeUpPeopleTest, FriendsRunEveryDayAndTheirRecordsNeverFall) {
  for (const Backend::People::Friend& person : Backend::People::Friends) {
    std::int64_t runs = 0, highscore = 0;
    for (DateTime day = Monday; day < Monday.AddDays(365); day = day.AddDays(1)) {
      // Compares each day with the one before. As runs starts at 0, the first day must already
      // show some.
      EXPECT_GT(Backend::People::RunsOf(person, day), std::exchange(runs, Backend::People::RunsOf(person, day)));
      EXPECT_GE(Backend::People::HighscoreOf(person, day),
                std::exchange(highscore, Backend::People::HighscoreOf(person, day)));
    }
  }
}

struct LocalServersTest : OnlineTest {
  static BaseMailboxMetaController& Mailbox() { return Hub().MailboxController(); }

  // Gives the page's text, or the status as text when the request fails, so a missing page reads
  // as 404.
  std::string Read(const std::string& address) {
    const HttpCall call = Http->Send(HttpRequest::Get(address));
    EXPECT_TRUE(StepUntil([&] { return call.IsDone(); }));
    return call.Response().IsSuccess() ? call.Response().Text() : std::to_string(call.Response().Status);
  }
};

TEST_F(LocalServersTest, FriendsAndCrewWriteNowAndThenAndNoGiftIsPaidTwice) {
  StartGame();
  Accounts().Friends = {{"friend-1", "Mika"}, {"friend-2", "Noor"}};
  Connect();
  std::map<std::string, int> letters;
  int gifts = 0;
  Mailbox().MailClaimed.Add([&](const auto& rewards) { gifts += rewards.has_value(); });
  const auto readAll = [&] {
    Mailbox().NeedsRefresh = true;
    Await(Mailbox().FetchMail());
    // The loop ends only because MarkRead takes the mail out of the unread ones.
    while (const std::shared_ptr<Mail> mail = Mailbox().TryGetUnreadMail()) {
      ++letters[mail->Sender.UID];
      if (!mail->Attachments.empty()) Await(Mailbox().ClaimMail(mail));
      Await(Mailbox().MarkRead(mail));
    }
  };
  readAll();
  EXPECT_EQ(letters["crew"], 2) << "The welcome and a tip.";
  EXPECT_EQ(std::exchange(gifts, 0), 1);
  // Moves on to Monday, 15 March 2027, so that the 28 days below cover four whole weeks.
  Pass(Monday.AddDays(7) - Clock::UtcNow());
  readAll();
  letters.clear();
  gifts = 0;
  for (int day = 0; day < 28; ++day) {
    Pass(TimeSpan::FromDays(1));
    readAll();
  }
  // In four weeks each friend writes four times and the crew twice, and each of these 4 + 4 + 2 =
  // 10 letters brings a gift.
  EXPECT_EQ(letters, (std::map<std::string, int>{{"crew", 2}, {"friend-1", 4}, {"friend-2", 4}}));
  EXPECT_EQ(gifts, 10);

  // The coins stay, so the gifts must not come again.
  Await(Hub().PromoCodeController().Redeem("WELCOME"));
  Hub().DataProtectionController().SetUserAge(30);
  Hub().PromoCodeController().CodeAccepted.Add([&](const auto&) { ++gifts; });
  Server.AddFault({Fault::Unanswered, "gdpr/anonymize"});
  // The answer to the first deletion is lost, so the game reports a failure; the second try is
  // answered. After both, mail and code must pay nothing.
  for (const bool isAnswered : {false, true}) {
    EXPECT_EQ(AnswerOf<bool>([&](auto done) {
                Hub().DataProtectionController().DeleteMyData([done](bool isDeleted, auto) { done(isDeleted); });
              }),
              isAnswered);
    gifts = 0;
    readAll();
    Await(Hub().PromoCodeController().Redeem("WELCOME"));
    EXPECT_EQ(gifts, 0);
    Pass(TimeSpan::FromMinutes(2));  // The backend works on one request at a time.
  }
}

TEST_F(LocalServersTest, MailAndPagesSpeakThePlayersLanguage) {
  StartGame();
  for (const auto& [language, subject, terms] : {std::tuple("en", "Welcome aboard!", "Terms of Use"),
                                                 {"de", "Willkommen an Bord!", "Nutzungsbedingungen"},
                                                 {"pt-BR", "Boas-vindas a bordo!", "Termos de Uso"},
                                                 {"ar", "أهلًا", "شروط الاستخدام"}}) {
    Components::Localization::LocalizationPrefs::SetLanguage(Culture::Get(language));
    // Without this the five-minute wait would keep the mail in the previous language.
    Mailbox().NeedsRefresh = true;
    Await(Mailbox().FetchMail());
    EXPECT_THAT(Mailbox().TryGetUnreadMail()->Header, HasSubstr(subject));
    // The title of the terms appears on all four pages, so it serves to tell their language.
    for (const std::string page : {"contact", "news", "terms-of-service", "privacy-policy"})
      EXPECT_THAT(Read(Format("{0}/{1}/?language={2}", Server.Site(), page, language)), HasSubstr(terms));
  }
  EXPECT_EQ(Read(Server.Site() + "/elsewhere/"), "404");
}

TEST_F(LocalServersTest, ACopyOfMyDataOpensInABrowser) {
  StartGame();
  Connect();
  PlayRun(7);
  ASSERT_TRUE(SaveOnline());
  Await(Client().DownloadUserData());
  // The copy is not there at once; two minutes later the job has an address to read it from.
  Pass(TimeSpan::FromMinutes(2));
  const DataProcessingResponse status = Await(Client().GetUserDataProcessingStatus());
  ASSERT_TRUE(status.job);
  EXPECT_THAT(Read(status.job->url), HasSubstr("\"totalRuns\":1"));
  EXPECT_EQ(Read(Server.Site() + "/my-data/"), "404");
}

TEST_F(LocalServersTest, SilentConnectionsHoldUpNoOther) {
  SwitchOn();
  std::vector<int> silent;
  // The last colon is the one before the port; an earlier one may belong to the scheme.
  const std::string port = Server.Site().substr(Server.Site().rfind(':') + 1);
  const sockaddr_in address{.sin_family = AF_INET,
                            .sin_port = htons(static_cast<std::uint16_t>(std::stoi(port))),
                            .sin_addr = {htonl(INADDR_LOOPBACK)}};
  // These connections never send a request, so the server has to leave them waiting and still
  // answer the sign-in.
  for (int count = 0; count < 400; ++count) {
    silent.push_back(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0));
    ASSERT_EQ(connect(silent.back(), reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
  }
  EXPECT_TRUE(Await(Client().SignInAnonymously()).IsSuccess);
  for (const int socket : silent) close(socket);
}

TEST_F(LocalServersTest, AFolderKeepsItsStateWhateverIsSentAndServesOneAtATime) {
  SwitchOn();
  const Harness::TemporaryFolder folder;
  const std::string state = folder.Path() / "state.json";
  std::string token;
  const auto send = [&](const Backend::Server& server, const std::string& endpoint, const std::string& body) {
    HttpRequest post = HttpRequest::Post(server.Url() + "/" + endpoint, HttpBody::Json(body));
    if (!token.empty()) post.Headers.Add("Authorization", "Bearer " + token);
    const HttpCall call = Http->Send(post);
    EXPECT_TRUE(StepUntil([&] { return call.IsDone(); }));
    return call.Response();
  };
  {
    // Lives only within the block, so that its end releases the folder and the state can be read
    // and taken over below.
    const Backend::Server server(folder.Path());
    EXPECT_THROW(Backend::Server(folder.Path()), FolderInUseError);
    token = *JsonDict::Deserialize(send(server, "auth/register", "{}").Text())->GetString("idToken");
    // With the two objects round it, this makes a body 1000 levels deep. It must be refused and
    // leave the stored state readable.
    const std::string nested = std::string(998, '[') + std::string(998, ']');
    EXPECT_FALSE(send(server, "metrics", R"({"metrics": {"0": )" + nested + "}}").IsSuccess());
    EXPECT_TRUE(send(server, "metrics", R"({"metrics": {"1": "kept"}})").IsSuccess());
  }
  EXPECT_THAT(Files::ReadText(state), HasSubstr("kept"));
  // A new server on the same folder still knows the token, so the user was stored along with the
  // metrics.
  EXPECT_TRUE(send(Backend::Server(folder.Path()), "profile/hello", "{}").IsSuccess());

  Files::Write(state, "{\"users");
  // Capturing has to begin before the constructor, which prints the notice.
  testing::internal::CaptureStderr();
  const Backend::Server fresh(folder.Path());
  EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("start anew"));
  // The new state knows no users, so the old token is refused, while the unreadable file is kept
  // under another name.
  EXPECT_EQ(send(fresh, "profile/hello", "{}").Status, 401);
  EXPECT_TRUE(Files::Exists(state + ".unreadable"));
}

}  // namespace
}  // namespace Tevo::Vaskor
