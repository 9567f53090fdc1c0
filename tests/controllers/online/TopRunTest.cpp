/*
 * Follows the weekly tournament from joining a group through submitting scores to collecting the
 * medal, with the network failing at awkward moments. A finished run passes through the profile
 * controller, the tournament controller sends the score, and the tests compare the backend's copy
 * with the active group. Fetching is what replaces an ended week and brings the reward, so many
 * tests force a fetch and then wait until the network is quiet.
 */
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/online/OnlineTest.h"
#include "meta/Achievement.h"

namespace Tevo::Vaskor {
namespace {

struct TopRunTest : OnlineTest {
  TopRunTest() { StartGame(); }

  static BaseTopRunMetaController& TopRun() { return Hub().TopRunController(); }
  bool Fetch(bool force) { return Await(TopRun().FetchAndSetTournamentAsync(force)); }
  // Finishes a run and waits for the submission, so that the backend can be read straight
  // afterwards.
  void Score(std::int64_t score) {
    Profiles().FinishRun(score);
    Settle();
  }
  std::int64_t ScoreAtBackend() { return UserAtBackend().GetDict("tournament")->GetInt64("score"); }
  static int Progress(AchievementType type) { return Hub().AchievementsController().GetAchievement(type)->Progress; }
};

TEST_F(TopRunTest, AGroupGetsItsBracketsItsPaddedEndAndItsPastWeek) {
  const TopRunBracketThresholds limits{100, 200, 300, 400, 500};
  using enum TopRunBracket;
  // A limit has to be exceeded, not just reached: 100 still gives no bracket, 101 gives bronze.
  for (const auto& [score, bracket] : {std::pair(100, None), {101, Bronze}, {400, Gold}, {401, Diamond}})
    EXPECT_EQ(limits.GetBracket(score), bracket) << score;

  const DateTime noon(2027, 1, 1, 12);
  // The rows fit an end that gains 30 seconds and is then rounded up to the full minute: 10
  // becomes 40, then 60, while -30 becomes 0. Week 1 is preceded by week 52.
  for (const auto& [week, pastWeek, end, paddedEnd] : {std::tuple(1, 52, 10, 60), {10, 9, 30, 60}, {2, 1, -30, 0}}) {
    const auto group = std::make_shared<TopRunGroup>(TopRunGroup{.week = week, .end = noon.AddSeconds(end)});
    TopRun().ProcessTopRun(group);
    EXPECT_EQ(group->pastWeek, pastWeek);
    EXPECT_EQ(group->end, noon.AddSeconds(paddedEnd));
  }
}

TEST_F(TopRunTest, AWeekFromJoiningToTheMedal) {
  ASSERT_TRUE(TopRun().ActiveTopRun);
  EXPECT_EQ(TopRun().ActiveTopRun->tournamentId, "dk") << "The start-up's fetch waits for the catalogue's countries.";
  Score(1000);
  EXPECT_THAT(Server.TakeCalls(), IsEmpty()) << "Nothing is due, and the player has not linked Facebook.";
  Connect();
  Settle();
  // The score made before the link was kept and goes out once Facebook is connected.
  EXPECT_EQ(ScoreAtBackend(), 1000);
  Score(600'000);
  // A lower score must not replace the better one of the same week.
  Score(900);
  EXPECT_EQ(ScoreAtBackend(), 600'000);
  // This compares pointers: the player's entry in the ranking and Me are one object, so a change
  // to one shows in the other.
  EXPECT_EQ(TopRun().ActiveTopRun->players.front(), TopRun().ActiveTopRun->Me);

  // The catalogue lists dk and de, so xx is refused and no next country is set.
  TopRun().SetWantedCountry("xx");
  EXPECT_EQ(TopRun().NextCountry(), "");
  TopRun().SetWantedCountry("de");
  Pass(TimeSpan::FromDays(5));
  Await(Client().SayHello());
  Server.ForgetRequests();
  // Two fetches start back to back, and the second is awaited. They have to share one GET and one
  // POST, or the player would join twice.
  TopRun().FetchAndSetTournament(false);
  EXPECT_TRUE(Fetch(false));
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("GET tournament/group", "POST tournament/group"));
  const TopRunGroup& next = *TopRun().ActiveTopRun;
  EXPECT_EQ(next.tournamentId, "de");
  EXPECT_EQ(next.Me->scores.current, 0);
  // The new week starts from 0, while the 600000 of the finished one lives on as the past bracket.
  EXPECT_EQ(next.Me->PastBracket, TopRunBracket::Diamond);

  const BaseBreadcrumbNotificationsMetaController& markers = Hub().BreadcrumbsController();
  EXPECT_THAT(markers.GetNotifications("topRun.reward", true), SizeIs(1));
  // The second tap must not pay again; the medal's progress is expected to be 1 below.
  for (int tap = 0; tap < 2; ++tap) TopRun().CollectTopRunReward(next.Me->PastBracket);
  EXPECT_THAT(markers.GetNotifications("topRun.reward", true), IsEmpty());
  StartGame();  // Without a frame in between.
  EXPECT_EQ(Progress(AchievementType::TopRunMedal), 1);
  EXPECT_EQ(Progress(AchievementType::TopRunRank0), 1);
  EXPECT_EQ(Progress(AchievementType::TopRunRank1), 0);
}

TEST_F(TopRunTest, ALostScoreIsSubmittedAgainAndALostJoinIsRepeated) {
  Connect();
  Server.AddFault({Fault::HangUp, "tournament/score"});
  Score(5000);
  EXPECT_EQ(ScoreAtBackend(), 0);
  // The submission was lost on the way, and the next fetch makes up for it.
  Fetch(true);
  Settle();
  EXPECT_EQ(ScoreAtBackend(), 5000);

  Await(Client().DebugEndTopRunTournament({"dk"}));
  // The path fits both the GET and the POST of a fetch, so After = 1 lets the GET through and hits
  // the join.
  Server.AddFault({.Kind = Fault::Unanswered, .Path = "tournament/group", .After = 1});
  EXPECT_TRUE(Fetch(true));
  EXPECT_TRUE(TopRun().HasUnclaimedTopRunReward());
  EXPECT_FALSE(TopRun().ActiveTopRun->HasExpired());
}

TEST_F(TopRunTest, ARunThatEndsWithTheGameIsSubmittedThenOrAtTheNextStart) {
  Connect();
  // Not followed by Settle, so the submission is still due when the engine goes down.
  Profiles().FinishRun(5000);
  RestartEngine();
  EXPECT_THAT(Server.TakeCalls(), testing::Contains("POST tournament/score"));

  StartGame();
  Server.AddFault({Fault::HangUp, "tournament/score"});
  Score(6000);
  StartGame();
  Settle();
  EXPECT_EQ(ScoreAtBackend(), 6000);
}

TEST_F(TopRunTest, AWeekThatAnotherDeviceJoinedBringsTheMedalButNotLastWeeksScore) {
  Calendar.SetUtcNow(DateTime(2028, 12, 13, 0, 0, 0, DateTimeKind::Utc));  // The year has 53 Sundays.
  StartGame();
  Connect();
  for (const bool restarts : {false, true}) {
    Score(5000);
    Pass(TimeSpan::FromDays(7));
    // Joins past the controller, as another device would, so the controller meets a group it did
    // not ask for itself.
    Await(Client().CreateTournamentGroup({"dk"}));
    if (restarts) StartGame();
    for (int fetch = 0; fetch < 2; ++fetch) EXPECT_TRUE(Fetch(true));
    Settle();
    EXPECT_EQ(ScoreAtBackend(), 0) << restarts;
    EXPECT_EQ(TopRun().ActiveTopRun->Me->scores.current, 0) << restarts;
    // Reads the flag and clears it, so that the second round has to earn its own.
    EXPECT_TRUE(std::exchange(Profile().TopRunState.HasUnclaimedTopRunReward, false)) << restarts;
  }
}

TEST_F(TopRunTest, AFailedFetchKeepsTheGroup) {
  const std::shared_ptr<TopRunGroup> group = TopRun().ActiveTopRun;
  const DateTime end = group->end;
  // A 500 and a 200 without a usable body count as failures, while a 412 leaves the week active.
  // The group object stays the same in each case.
  for (const auto& [status, isActive] : {std::pair(500, false), {200, false}, {412, true}}) {
    Server.AddFault({.Kind = Fault::Refuse, .Status = status});
    EXPECT_EQ(Fetch(true), isActive) << status;
    EXPECT_EQ(TopRun().ActiveTopRun, group);
  }
  // Over the three refusals together the end moves by 30 seconds.
  EXPECT_EQ(group->end, end.AddSeconds(30));

  // This group has an end but no players, so there is no entry to write the score to; the
  // profile's high score must still be updated.
  Server.AddFault({.Kind = Fault::Refuse, .Status = 200, .Body = R"({"group": {"end": "2030-01-01T00:00:00Z"}})"});
  EXPECT_TRUE(Fetch(true));
  Score(5000);
  EXPECT_EQ(Profile().Highscore, 5000) << "A group without the player is no reason to lose the score.";
}

}  // namespace

}  // namespace Tevo::Vaskor
