/*
 * Tests missions and achievements on small catalogues with round numbers, so that the expected
 * rewards can be added up by hand. Both fixtures replace the data in their constructor and start
 * the hub afterwards. The tests set progress directly or complete missions through the controller,
 * then compare balances and flags, often across a restart to show that nothing is paid twice.
 */
#include "controllers/ControllersTest.h"

namespace Tevo::Vaskor {
namespace {

struct MissionsTest : ColdControllersTest {
  /// The first goal of each set is ten times its number, and it pays that many keys.
  MissionsTest() {
    const auto set = [](int goal) {
      return MissionSetData{{{MissionTarget::Jump, {}, goal}, {MissionTarget::Roll, MissionCondition::Exactly, 5}},
                            RewardItemData{RewardType::Currency, "Keys", goal}};
    };
    *Catalogue->Missions() = {{set(10), set(20), set(30)}, {set(40), set(50)}, 100, 320, 50};
    RestartHub();
  }

  static std::shared_ptr<ActiveMission> Mission(int index) { return Missions().GetActiveMissions().at(index); }
  static int OfferedForAdvert() {
    return static_cast<int>(
        std::ranges::count(Missions().GetActiveMissions(), true, &ActiveMission::IsCompletionWithAdsValid));
  }
};

TEST_F(MissionsTest, TheStoryIsFollowedByRepeatingSetsAndEachPaysOnce) {
  std::vector<int> goals, prices;
  for (int set = 0; set < 7; ++set) {
    goals.push_back(Mission(0)->MissionGoal);
    prices.push_back(Missions().GetMissionSkipCost().Value);
    // Held before the set is completed, because Mission(1) then belongs to the next set.
    // Completing this old mission a second time must not pay again.
    const auto last = Mission(1);
    Missions().CompleteMission(Mission(0), MissionCompletion::Purchase);
    EXPECT_EQ(Mission(0)->MissionProgress, goals.back());
    Missions().CompleteMission(last, MissionCompletion::Video);
    Missions().CompleteMission(last, MissionCompletion::Video);
    // Restarts after every other set, so the step to the next set is checked both from memory and
    // from the saved profile.
    if (set % 2 == 0) RestartHub();
  }
  EXPECT_THAT(goals, ElementsAre(10, 20, 30, 40, 50, 40, 50));
  EXPECT_THAT(prices, ElementsAre(100, 150, 200, 250, 300, 320, 320));
  // The goals add up to 240 and each set pays as many keys as its goal, on top of the 3 at the
  // start.
  EXPECT_EQ(Balance(Keys), 3 + 240);
}

TEST_F(MissionsTest, SavedProgressCompletesALoweredGoalButNeverAnExactOne) {
  // Each pair is the saved goal and progress. The catalogue now asks for 10, so a progress of 12
  // is enough; the second mission wants exactly 5, and 6 has gone past it.
  Profile().MissionInfo.ActiveMissions = {{15, 12}, {5, 6}};
  AnnounceCatalogue();
  EXPECT_TRUE(Mission(0)->IsCompleted);
  EXPECT_FALSE(Mission(1)->IsCompleted);
}

TEST_F(MissionsTest, AnAdvertIsOfferedEveryEightHoursAndOnceASet) {
  const auto waitAndLook = [this](double hours) {
    // Clears the old offers first, so that the count shows only what this update offers.
    for (const auto& mission : Missions().GetActiveMissions()) mission->IsCompletionWithAdsValid = false;
    Now.Advance(TimeSpan::FromHours(hours));
    Missions().UpdateCompleteWithAds();
    return OfferedForAdvert();
  };
  EXPECT_EQ(OfferedForAdvert(), 1);
  EXPECT_EQ(waitAndLook(7.75), 0);
  // 7.75 + 0.25 makes the full eight hours, so the update that came too early did not start the
  // wait again.
  EXPECT_EQ(waitAndLook(.25), 1);
  SetTime({2025, 1, 12, 12});
  EXPECT_EQ(waitAndLook(0), 1);
  Missions().SetMissionSetAsCompletedWithAds();
  Missions().CompleteMission(Mission(0), MissionCompletion::Video);
  // Nine hours are enough for a new offer, but this set has already had its advert. The next set
  // gets one at once.
  EXPECT_EQ(waitAndLook(9), 0);
  Missions().CompleteMission(Mission(1), MissionCompletion::Purchase);
  EXPECT_EQ(OfferedForAdvert(), 1);
}

struct AchievementsTest : ColdControllersTest {
  /// Every tier pays 100 coins.
  AchievementsTest() {
    // The goals are 10, 20, 30 and 40, except for trophies, where each tier needs 1.
    for (AchievementData& achievement : Catalogue->Achievements()->Achievements)
      for (int tier = 0; tier < 4; ++tier)
        achievement.Tiers[tier] = {IsTrophy(achievement.Type) ? 1 : 10 * (tier + 1), CoinReward(100)};
    RestartHub();
  }

  // Writes the progress straight into the state and saves it. The reference belongs to the running
  // hub; tests that restart look the achievement up again.
  static Achievement& Reach(AchievementType type, int progress) {
    Achievement& achievement = *Achievements().GetAchievement(type);
    achievement.Progress = progress;
    Achievements().SaveState(true);
    return achievement;
  }
};

// Progress of 9 misses the first goal of 10, while 35 pays three tiers for Jackpots but one for
// PickupPowerups. PickupCoinsSingleRun must be met exactly, so 11 earns nothing.
TEST_F(AchievementsTest, ATierPaysOnceAndOnlyWhenEarned) {
  const struct {
    AchievementType Type;
    int Progress, Tiers;
  } rows[] = {{AchievementType::PickupKeys, 9, 0},
              {AchievementType::PickupPowerups, 35, 1},
              {AchievementType::Jackpots, 35, 3},
              {AchievementType::TopRunMedal, 999, 4},
              {AchievementType::PickupCoinsSingleRun, 11, 0},
              {AchievementType::TrophySet1, 1, 1}};
  for (const auto& row : rows) {
    SetBalance(Coins, 0);
    Reach(row.Type, row.Progress);
    // Five taps are one more than there are tiers, and the second round follows a restart.
    // Together they must pay no more than the tiers earned.
    for (int start = 0; start < 2; ++start, RestartHub())
      for (int tap = 0; tap < 5; ++tap) Achievements().CollectAchievement(*Achievements().GetAchievement(row.Type));
    EXPECT_EQ(Balance(Coins), 100 * row.Tiers) << Format("{0}", row.Type);
  }
}

// An exact goal can still be overshot while the run goes on. Progress that equals the goal
// therefore counts after a restart only if Notified was set, which stands here for the end of the
// run.
TEST_F(AchievementsTest, AnExactGoalThatIsMetInMidRunIsNotSavedAsEarned) {
  const auto exact = [] { return Achievements().GetAchievement(AchievementType::PickupCoinsSingleRun); };
  for (const bool hasRunEnded : {false, true}) {
    exact()->Notified = hasRunEnded;
    Reach(exact()->Type, exact()->Goal);
    RestartHub();
    EXPECT_EQ(exact()->IsTierCompleted(), hasRunEnded);
  }
}

// Only the trophies that this set asks for leave the shelf; the one added by hand has to stay.
TEST_F(AchievementsTest, CollectingATrophySetEmptiesItsShelf) {
  TrophyCase& shelf = Profile().AchievementInfo.TrophyCase;
  shelf.TrophiesEarned = Achievements().GetTrophySet("TrophySet1")->Targets;
  shelf.AddTrophy("of another set");
  Achievements().CollectAchievement(Reach(AchievementType::TrophySet1, 1));
  EXPECT_THAT(shelf.TrophiesEarned, ElementsAre("of another set"));
}

}  // namespace
}  // namespace Tevo::Vaskor
