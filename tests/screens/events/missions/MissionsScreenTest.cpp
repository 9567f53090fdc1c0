/*
 * Skips missions for coins or adverts and checks what a finished set brings: the multiplier, a box
 * or keys. Open prepares the save so that a test starts on a chosen set with one mission, or all
 * three, still to do. A skip pays, completes its mission and, on the last one, moves on to the
 * next set at once, so a second tap could land on a new mission and must not be paid for.
 */
#include "controllers/goals/BaseMissionMetaController.h"
#include "harness/game/ShopTest.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "screens/menus/shop/NotEnoughCoinsOrKeysSlice.h"

namespace Tevo::Vaskor {
namespace {

class MissionsScreen : public Harness::ShopTest {
 protected:
  static BaseMissionMetaController& Missions() { return Hub().MissionController(); }

  /// The first set costs 1,500 to skip. Its row `open` is the only one left, unless that is negative.
  void Open(int coins, int open = -1, int set = 0, bool isAdvertDue = false) {
    const auto edit = [=] {
      SetBalance(Coins, coins);
      MissionState& state = Profile().MissionInfo;
      state.CurrentMissionSet = set;
      state.ActiveMissions.clear();
      // With a negative `open` nothing is added and the game begins the set afresh. Otherwise the
      // other rows count as done: 2 gives done, done, open.
      for (int row = 0; open >= 0 && row < 3; ++row) state.ActiveMissions.push_back({.Completed = row != open});
      // An empty date lies long past, which makes the advert due at once; the present time puts it
      // off.
      state.CurrentCompleteWithAdsMissionSetAt = isAdvertDue ? DateTime() : Clock::Now();
    };
    ASSERT_TRUE(StartsAtHome({.EditSave = edit}));
    ASSERT_TRUE(Player().Presses("Stations/Missions") && Shows("500_Missions"));
  }
};

TEST_F(MissionsScreen, ADoubleTapOnTheLastSkipPaysOnceAndRaisesTheMultiplier) {
  ASSERT_NO_FATAL_FAILURE(Open(10'000, 2));
  EXPECT_TRUE(Player().Reads("SetName", "Set 1"));
  EXPECT_TRUE(Player().Sees("Stop2/Done") && Player().Sees("Stop3/Ahead"));

  ASSERT_TRUE(Player().Presses("Mission3/Skip") && Player().Presses("Mission3/Skip"));
  EXPECT_EQ(Balance(Coins), 8'500);
  EXPECT_TRUE(Player().Reads("SetName", "Set 2"));
  EXPECT_TRUE(Player().Reads("Level", "1/30"));
  EXPECT_TRUE(Player().Reads("Multiplier/Label", "x2"));
  EXPECT_TRUE(Player().SeesNo("Stop1/Done"));

  // After a second the button takes taps again. The second set's skip costs 1,600, so 8,500
  // becomes 6,900.
  StepSeconds(1);
  ASSERT_TRUE(Player().Presses("Mission3/Skip"));
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(Balance(Coins), 6'900);
  // Counted from 0, while SetName counts from 1.
  EXPECT_EQ(Missions().CurrentMissionSet(), 1);
  EXPECT_TRUE(Missions().GetActiveMissions()[2]->IsCompleted);
}

TEST_F(MissionsScreen, TheBoxOfASetIsOpenedAfterTheNextRunAlsoWhenTheGameWasLeft) {
  constexpr int PastTheStory = 30;
  ASSERT_NO_FATAL_FAILURE(Open(100'000, 2, PastTheStory));
  ASSERT_TRUE(Player().Presses("Mission3/Skip"));
  // The skip earns the box, but it is kept in the save and opened after the next run, so this
  // count is the one to compare with.
  const int opened = Profile().GetLootBoxesOpened("super_mystery_box");
  ASSERT_TRUE(RestartsAtHome() && RunsAgain());
  Raise("PlayerQuitRun");
  ASSERT_TRUE(TakesRewardsUntil("810_EndRun"));
  EXPECT_EQ(Profile().GetLootBoxesOpened("super_mystery_box"), opened + 1);
}

TEST_F(MissionsScreen, APriceThatFinishesTheSetByItselfSkipsNothingOfTheNext) {
  ASSERT_NO_FATAL_FAILURE(Open(10'000, 0));
  ActiveMission& last = *Missions().GetActiveMissions()[0];
  // Paying 1,500 fulfils this goal of 100, so the payment alone ends the set. The skip it was for
  // must then not touch a mission of the next set.
  last.MissionTarget = MissionTarget::SpendCoins;
  last.MissionCondition = MissionCondition::None;
  last.MissionGoal = 100;

  ASSERT_TRUE(Player().Presses("Mission1/Skip"));
  EXPECT_EQ(Missions().CurrentMissionSet(), 1);
  EXPECT_EQ(std::ranges::count_if(Missions().GetActiveMissions(), &ActiveMission::IsCompleted), 0);
}

TEST_F(MissionsScreen, WithTooFewCoinsTheOfferNamesWhatIsMissingAndLeadsBack) {
  ASSERT_NO_FATAL_FAILURE(Open(1'400));
  ASSERT_TRUE(Player().Presses("Mission1/Skip") && Shows("220_NotEnoughCoinsOrKeys"));
  const auto context = FindFirstComponent<NotEnoughCoinsOrKeysSlice>()->NavigationContext();
  // The price of 1,500 less the 1,400 at hand.
  EXPECT_EQ(context->Get<NotEnoughCoinsOrKeysStateInfo>()->AmountNeeded, 100);

  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("500_Missions"));
  EXPECT_EQ(Balance(Coins), 1'400);
  EXPECT_FALSE(Missions().GetActiveMissions()[0]->IsCompleted);
}

TEST_F(MissionsScreen, TheAdvertOutlastsTabsAndPagesAndIsLeftToThePauseScreen) {
  ASSERT_NO_FATAL_FAILURE(Open(0, -1, 0, true));
  ASSERT_TRUE(Player().Sees("SkipByAdvert"));
  ASSERT_TRUE(Player().Presses("AchievementsTab") && Player().Presses("SetTab"));
  ASSERT_TRUE(Player().Sees("SkipByAdvert"));

  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home"));
  ASSERT_TRUE(RunsAgain() && Player().Presses("Pause"));
  ASSERT_TRUE(Player().Presses("SkipByAdvert") && Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Sees("Stop1/Done"));
}

TEST_F(MissionsScreen, ASetPastTheStoryShowsItsRewardAndPaysItOnce) {
  ASSERT_NO_FATAL_FAILURE(Open(0, 1, 31, true));
  // Both are read before the skip, as CurrentReward then belongs to the next set. Set 31 counts
  // from 0 and is the 32nd, so the one after it reads Set 33.
  const int keys = Balance(Keys), reward = Missions().CurrentReward().value().Value;
  EXPECT_TRUE(Player().Reads("SetReward", std::to_string(reward)));
  EXPECT_TRUE(Player().SeesNo("StoryReward"));

  ASSERT_TRUE(Player().Presses("SkipByAdvert") && Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Reads("SetName", "Set 33"));
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(Balance(Keys), keys + reward);
}

}  // namespace
}  // namespace Tevo::Vaskor
