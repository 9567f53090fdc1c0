/*
 * Plays the weekly tournament, the friends list and the mailbox against a backend and a clock that
 * the tests control. `Server` can be told to refuse calls by path, and `Now` is moved forward to
 * bring on the end of a week or make a list stale. Two fixtures hold the shared walks:
 * ConnectsFacebook ends on the ranks page, OpensTheGift on the mail with the coins. Balances are
 * read before a reward and compared after it to show that it is paid once.
 */
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "harness/game/OnlineGameTest.h"
#include "meta/PlayerScore.h"
#include "platform/rendering/Sprite.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/inspection/ScreenState.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/events/contests/TopRunPanel.h"

namespace Tevo::Vaskor {
namespace {

using testing::Contains;
using testing::ElementsAre;

class Contests : public OnlineGameTest {
 protected:
  /// Ends on the ranks page.
  testing::AssertionResult ConnectsFacebook() {
    // A failed walk is returned as it is, so its message reaches the ASSERT of the caller.
    if (auto result = Presses({"Ranks", "Invite", "Connect"}); !result) return result;
    return TakesRewardsUntil("600_TopRun");
  }

  /// From Monday noon to some time before the week's end at the backend. The game adds a minute.
  void GoToSundayNight(TimeSpan before) {
    // The distance is measured from the present time, so it works from wherever the clock stands.
    // 90.5 minutes lead to 22:29:30 on Sunday; a negative span goes past the end, and -2 leads to
    // 00:02 on Monday.
    Now->Advance(DateTime(2027, 1, 11, 0, 0, 0, DateTimeKind::Utc) - before - Clock::UtcNow());
  }

  static BaseTopRunMetaController& TopRun() { return Hub().TopRunController(); }
};

TEST_F(Contests, OfflineTheTournamentSaysWhatIsMissingAndRivalsStandInForFriends) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  EXPECT_TRUE(Player().SeesNo("Mail"));
  ASSERT_TRUE(Presses({"Ranks"}));
  EXPECT_TRUE(Player().SeesNo("Invite"));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 0/Name", "Nimbo"));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 2/Name", "Me"));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 2/Rank", "3"));
  std::vector<std::string> faces;
  for (const char* row : {"Item 0", "Item 1", "Item 2"}) {
    const auto pictures = ScreenState().Find(Format("RecycleSlot - {0}/Picture", row));
    faces.push_back(pictures.at(0)->GetComponent<Image>()->Sprite()->Name());
  }
  EXPECT_THAT(faces, ElementsAre("NimboPortrait", "TinkPortrait", "DexlinPortrait"));
  EXPECT_TRUE(Player().SeesNo("Collect"));
  EXPECT_TRUE(Player().SeesNo("Runs"));

  ASSERT_TRUE(Presses({"TournamentTab", "Offline/Action"}));
  EXPECT_TRUE(Player().Sees("Connecting"));
  EXPECT_TRUE(Player().Reads("Offline/Text", "needs a connection"));
}

TEST_F(Contests, AFriendsRunsPayOnceAndTheEndOfARunShowsTheNewPlace) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(ConnectsFacebook() && Presses({"FriendsTab"}));
  EXPECT_TRUE(Player().SeesNo("Invite"));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 0/Name", "Mika"));
  const int coins = Balance(Coins);
  ASSERT_TRUE(Presses({"RecycleSlot - Item 0/Collect"}));
  EXPECT_GE(Balance(Coins), coins + 250);
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 0/Runs", "0/25"));

  // With this highscore the 70,000 points below are no personal best, yet they still count for the
  // tournament.
  Profile().Highscore = 100'000;
  ASSERT_TRUE(Opens("100_Home") && RunsAgain());
  Named<PlayerScoreContainer>("PlayerScoreContainer")->PlayerScore.AddPoints(70'000);
  Raise("PlayerQuitRun");
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(Player().SeesNo("Best"));
  EXPECT_TRUE(Player().Reads("RecycleSlot - Item 1/Name", "Me"));
  ASSERT_TRUE(Presses({"TournamentTab"}));
  const auto& players = TopRun().ActiveTopRun->players;
  // The place in the group is looked up, not assumed. It counts from 0 as the rows do; were Me not
  // in the list, the place would be the size of the list and no row would match.
  const auto place = std::ranges::find(players, TopRun().ActiveTopRun->Me) - players.begin();
  EXPECT_TRUE(Player().Reads(Format("Silver/RecycleSlot - Item {0}/Name", place), "Me"));
}

TEST_F(Contests, TheWeekEndsWhileTheScreenIsOpenAndItsMedalIsCollectedOnce) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(ConnectsFacebook());
  EXPECT_TRUE(Player().Reads("Header/Country", "United States"));
  EXPECT_TRUE(Player().SeesNo("OwnRow"));
  FindFirstComponent<TopRunPanel>()->Owner()->GetComponentInChildren<ScrollView>()->SetVerticalPosition(1);
  EXPECT_TRUE(Player().Reads("OwnRow/Name", "Me"));
  TopRun().UpdateHighScore(40'000);
  // From Monday noon to the midnight that ends Sunday it is 6.5 days, of which the full ones are
  // shown.
  EXPECT_TRUE(Player().Reads("TimeLeft", "6</color> days left"));
  GoToSundayNight(TimeSpan::FromMinutes(90.5));
  // 90.5 minutes and the added one make 91.5, shown rounded up as 92.
  EXPECT_TRUE(Player().Reads("TimeLeft", "1h 32m left"));
  EXPECT_TRUE(Player().SeesNo("Finished"));

  // A backend that is down is not asked in every frame.
  Server.AddFault({.Kind = Fault::Refuse, .Path = "tournament/group", .Times = Fault::Always});
  // Earlier calls are dropped, so the count below covers only the seven seconds after the week's
  // end. It must be one or two: the game keeps trying, but with pauses.
  Server.ForgetRequests();
  GoToSundayNight(TimeSpan::FromMinutes(-2));
  StepSeconds(7);
  EXPECT_THAT(Server.TakeCalls(),
              Contains("GET tournament/group").Times(testing::AllOf(testing::Ge(1), testing::Le(2))));
  Server.ClearFaults();
  ASSERT_TRUE(StepUntil([] { return !TopRun().ActiveTopRun->HasExpired(); }, 2000));
  EXPECT_TRUE(Player().Reads("WeekNumber", "Week 3"));
  EXPECT_TRUE(Player().Reads("LastWeek", "Week 2"));

  ASSERT_TRUE(Presses({"SeeResult", "Open", "Hurry"}));
  EXPECT_TRUE(Player().SeesNo("Words")) << "A double tap skips nothing.";
  // The early press on Hurry does nothing; after this wait a second one counts.
  StepSeconds(.4);
  ASSERT_TRUE(Presses({"Hurry", "Done"}));
  EXPECT_TRUE(Player().Reads("Ranking", "Silver medal"));
  EXPECT_TRUE(Player().Reads("Words/Score", "40000"));
  StepSeconds(2);
  ASSERT_TRUE(Presses({"Done"}) && Shows("600_TopRun"));
  EXPECT_TRUE(Player().SeesNo("Finished"));
  EXPECT_FALSE(TopRun().HasUnclaimedTopRunReward());
}

TEST_F(Contests, TheWeekEndsWhileTheGameIsClosedAndTheChosenCountryTakesOver) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(ConnectsFacebook());
  TopRun().UpdateHighScore(400'000);
  TopRun().SetWantedCountry("br");
  // Gives the score and the wanted country time to reach the backend before the engine is
  // restarted.
  StepSeconds(1);
  RestartEngine();
  // Monday noon plus seven days is half a day past the week's end, and no screen is open to notice
  // it.
  Now->Advance(TimeSpan::FromDays(7));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Player().Sees("RanksNews/News"));
  ASSERT_TRUE(Presses({"Ranks"}));
  EXPECT_TRUE(Player().Reads("Header/Country", "Brazil"));
  ASSERT_TRUE(Presses({"SeeResult", "Open"}));
  EXPECT_TRUE(Player().Reads("Ranking", "Diamond medal"));
  StepSeconds(2);
  ASSERT_TRUE(Presses({"Done", "Home"}));
  EXPECT_TRUE(Player().SeesNo("RanksNews/News"));
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Player().SeesNo("RanksNews/News"));
}

class Mailbox : public OnlineGameTest {
 protected:
  /// The backend lists the mail with the gift first.
  testing::AssertionResult OpensTheGift() {
    if (auto result = Presses({"Mail"}); !result) return result;
    return Player().Reads("Subject", "Welcome aboard!");
  }
};

TEST_F(Mailbox, AFailedClaimKeepsTheMailAndAGoodOnePaysOnce) {
  ASSERT_TRUE(StartsOnline());
  const int coins = Balance(Coins);
  // Without Times a fault refuses one call, so the second Claim gets through.
  Server.AddFault({Fault::Refuse, "mail/claim"});
  ASSERT_TRUE(OpensTheGift() && Presses({"Claim"}));
  EXPECT_TRUE(Player().Sees("Failed"));
  EXPECT_EQ(Balance(Coins), coins);

  ASSERT_TRUE(Presses({"Claim"}));
  // Escape while the claim is under way must neither lose the coins nor pay them twice.
  Player().Types(Key::Escape);
  ASSERT_TRUE(StepUntil([&] { return Balance(Coins) != coins; }));
  ASSERT_TRUE(TakesRewardsUntil("610_Mailbox"));
  EXPECT_TRUE(Player().Reads("Subject", "Psst"));
  EXPECT_TRUE(Player().SeesNo("Attachments"));

  // The list is due to be fetched again, but nothing gets through.
  Now->Advance(TimeSpan::FromMinutes(6));
  Server.AddFault({Fault::Refuse, "mail/read"});
  Server.AddFault({Fault::Refuse, "mail"});
  ASSERT_TRUE(Presses({"Accept"}) && Player().Sees("Failed"));
  EXPECT_TRUE(Player().Reads("Subject", "Psst"));
  // The second try gets through, and with no mail left the mailbox closes.
  ASSERT_TRUE(Presses({"Accept"}) && Shows("100_Home"));
  EXPECT_TRUE(Player().SeesNo("Mail"));

  ASSERT_TRUE(RestartsAtHome());
  StepSeconds(1);
  EXPECT_EQ(Hub().MailboxController().UnreadCount(), 0);
  EXPECT_EQ(Balance(Coins), coins + 500);
}

TEST_F(Mailbox, AClaimedMailThatCouldNotBeMarkedReadOffersNothingAgain) {
  ASSERT_TRUE(StartsOnline());
  const int coins = Balance(Coins);
  Server.AddFault({Fault::Refuse, "mail/read"});
  ASSERT_TRUE(OpensTheGift() && Presses({"Claim"}));
  ASSERT_TRUE(StepUntil([&] { return Balance(Coins) != coins; }));
  ASSERT_TRUE(TakesRewardsUntil("610_Mailbox"));
  // The mail is still there since it could not be marked, but it now has Accept in place of Claim,
  // and that pays nothing more.
  EXPECT_TRUE(Player().Reads("Subject", "Welcome aboard!"));
  ASSERT_TRUE(Presses({"Accept"}));
  EXPECT_TRUE(Player().Reads("Subject", "Psst"));
  EXPECT_EQ(Balance(Coins), coins + 500);
}

TEST_F(Mailbox, IsInTheLanguageThatThePlayerHasJustChosen) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(Presses({"Settings", "Language", "de", "Positive", "Back", "Back"}) && Shows("100_Home"));
  // Leaves time for the mail to arrive in the new language.
  StepSeconds(1);
  ASSERT_TRUE(Presses({"Mail"}));
  EXPECT_TRUE(Player().Reads("Subject", "Willkommen an Bord!"));
}

}  // namespace
}  // namespace Tevo::Vaskor
