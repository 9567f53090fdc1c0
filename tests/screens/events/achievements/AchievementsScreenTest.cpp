/*
 * Plays the achievements tab as a player would, from a prepared save to the keys that arrive. Open
 * writes progress and trophies into the save before the game starts, EntersTab walks to the tab,
 * and OpensBag goes from Collect to the opened bag. The bag pays when it is left, not when it is
 * opened, so balances are checked on both sides of that step. A change made to a Model afterwards
 * shows in the list once AchievementsUpdated is raised.
 */
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "harness/game/ShopTest.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/events/achievements/AchievementList.h"
#include "screens/events/achievements/AchievementsStatusOverview.h"

namespace Tevo::Vaskor {
namespace {

using enum AchievementType;

class AchievementsScreen : public Harness::ShopTest {
 protected:
  static constexpr const char* Bag = "757_AchievementBag";

  static Achievement& Model(AchievementType type) { return *Hub().AchievementsController().GetAchievement(type); }
  static TrophyCase& Trophies() { return Profile().AchievementInfo.TrophyCase; }
  /// A path below the row at that place of the list.
  static std::string Row(int index, const std::string& path) {
    return Format("RecycleSlot - Item {0}/{1}", index, path);
  }

  // Keys start at 0, so a later balance is exactly what was paid. Each saved state gives the type,
  // its progress and the tiers already collected. A failed ASSERT leaves just this method, which
  // is why callers wrap it in ASSERT_NO_FATAL_FAILURE.
  void Open(std::vector<AchievementState> saved, std::vector<std::string> trophies = {}) {
    const auto edit = [=] {
      SetBalance(Keys, 0);
      Profile().AchievementInfo.Achievements = saved;
      Trophies().TrophiesEarned = trophies;
    };
    ASSERT_TRUE(StartsAtHome({.EditSave = edit}));
    ASSERT_TRUE(EntersTab());
  }
  [[nodiscard]] bool EntersTab() {
    return Player().Presses("Stations/Missions") && Shows("500_Missions") && Player().Presses("AchievementsTab");
  }
  [[nodiscard]] bool OpensBag() { return Player().Presses("Collect") && Shows(Bag) && Player().Presses("Continue"); }
};

TEST_F(AchievementsScreen, ATierIsCollectedThroughItsBagAndTheRowMovesOn) {
  ASSERT_NO_FATAL_FAILURE(Open({{PickupPowerups, 250, 1}, {PickupKeys, 9999, 0}}));
  EXPECT_TRUE(Player().Reads("MissionsNews/Ready", "2"));
  EXPECT_TRUE(Player().Reads(Row(0, "Text"), "250"));
  EXPECT_TRUE(Player().SeesNo(Row(0, "Progress")));

  ASSERT_TRUE(Player().Presses(Row(0, "Collect")) && Shows(Bag));
  EXPECT_TRUE(Player().Reads("Continue", "Tap to open") && Player().SeesNo("Gain"));
  ASSERT_TRUE(Player().Presses("Continue"));
  EXPECT_TRUE(Player().Reads("Gain", "Keys × 4") && Player().Reads("Tier", "Silver"));
  // Gain already shows the four keys, but they are credited on the way out of the bag.
  EXPECT_EQ(Balance(Keys), 0);
  ASSERT_TRUE(Player().Presses("Continue") && Shows("500_Missions"));

  EXPECT_EQ(Balance(Keys), 4);
  EXPECT_TRUE(Player().Sees(Row(0, "Collect"))) << "The other one has come to the top.";
  EXPECT_TRUE(Player().Sees(Row(1, "Tier2/Done/Glow")));
  // Progress counts from zero again toward the next goal of 900.
  EXPECT_TRUE(Player().Reads(Row(1, "Text"), "900") && Player().Reads(Row(1, "Percent"), "0%"));
  EXPECT_TRUE(Player().Reads("AchievementsTab/Ready", "1"));
}

TEST_F(AchievementsScreen, TheListOpensAtItsTopAgainAndEndsWithWhatIsComplete) {
  ASSERT_NO_FATAL_FAILURE(Open({{PickupKeys, 9999, 0}, {Jackpots, 0, 4}}));
  const int last = static_cast<int>(AchievementList::Sorted().size()) - 1;
  Step();
  // Position 0 is the bottom end, where the last row comes into view and the collectable one at
  // the top goes out of it.
  FindFirstComponent<AchievementsStatusOverview>()->Owner()->GetComponentInChildren<ScrollView>()->SetVerticalPosition(
      0);
  EXPECT_TRUE(Player().Reads(Row(last, "Text"), "Complete!") && Player().Sees(Row(last, "Stamp")));
  EXPECT_TRUE(Player().SeesNo("Collect"));

  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home") && EntersTab());
  EXPECT_TRUE(Player().Sees("Collect"));
}

TEST_F(AchievementsScreen, AHammeredBackKeyPaysOneTierAndQuittingNone) {
  // It keeps its progress, which is enough for the next tier too.
  ASSERT_NO_FATAL_FAILURE(Open({{TopRunMedal, 4, 0}}));
  ASSERT_TRUE(OpensBag() && Player().Sees("Gain"));
  // Leaving the game with the bag open pays nothing and uses nothing up: the tier can be collected
  // again.
  ASSERT_TRUE(RestartsAtHome() && EntersTab());
  EXPECT_EQ(Balance(Keys), 0);

  ASSERT_TRUE(Player().Presses("Collect") && Shows(Bag));
  const auto backKey = Named<Common::EventChannel>("BackKey");
  Player().Types(Key::Escape);
  backKey->Raise();
  EXPECT_TRUE(Harness::Player(Engine(), 5).Reads("Gain", "Keys × 2")) << "The second tap hurries it.";
  // No step lies between these five events; still just one tier is paid, and the next stays on
  // offer.
  for (int tap = 0; tap < 5; ++tap) backKey->Raise();
  ASSERT_TRUE(Shows("500_Missions"));
  EXPECT_TRUE(Player().Sees("Collect"));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(Balance(Keys), 2);
  EXPECT_EQ(Model(TopRunMedal).CurrentTier, 1);
}

TEST_F(AchievementsScreen, ATrophySetCountsItsTrophiesAndPaysOnlyWhenWhole) {
  ASSERT_NO_FATAL_FAILURE(Open({{TrophySet1, 0, 3}}, {"trophy.headphones", "trophy.lpblack", "trophy.tapeblack"}));
  // The saved progress is 0, so the share comes from the trophies: three of four make 75%.
  EXPECT_TRUE(Player().Reads(Row(0, "Percent"), "75%"));
  EXPECT_TRUE(Player().Sees(Row(0, "Slot3/Found")) && Player().SeesNo(Row(0, "Slot4/Found")));

  Hub().AchievementsController().SaveState(true);
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_FALSE(Model(TrophySet1).IsTierCompleted());

  // The fourth trophy is added before the tab is opened, which then finds the set complete.
  // Payment uses the four up.
  Trophies().TrophiesEarned.push_back("trophy.goldchainclock");
  ASSERT_TRUE(EntersTab() && OpensBag() && Player().Reads("Tier", "Diamond"));
  ASSERT_TRUE(Player().Presses("Continue") && Shows("500_Missions"));
  EXPECT_EQ(Balance(Keys), 12);
  EXPECT_THAT(Trophies().TrophiesEarned, testing::IsEmpty());
  EXPECT_EQ(AchievementList::Sorted().back().Type, TrophySet1);
  EXPECT_TRUE(Player().SeesNo("Collect") && Player().SeesNo("MissionsNews/Ready"));
}

TEST_F(AchievementsScreen, WhatNoBagCanHoldHasItsOwnScreen) {
  using Meta::Data::RewardType;
  ASSERT_NO_FATAL_FAILURE(Open({{PickupPowerups, 9999, 0}, {PickupKeys, 9999, 0}}));
  Model(PickupPowerups).NextReward = {RewardType::LootBox, Hub().RewardsController().MysteryBoxId};
  Model(PickupKeys).NextReward = {RewardType::Character, "Lumra"};
  // Spelling out the first pair gives the list its type; the second can then be bare braces.
  for (const auto& [type, view] : {std::pair{PickupPowerups, "751_OpenLootbox"}, {PickupKeys, "753_NewCharacter"}}) {
    Hub().AchievementsController().AchievementsUpdated.Raise();
    // Both rows are ready at first, in an order that is not assumed, so the place is looked up
    // each time.
    const bool isFirst = AchievementList::Sorted().front().Type == type;
    ASSERT_TRUE(Player().Presses(Row(isFirst ? 0 : 1, "Collect")) && Shows(view));
    ASSERT_TRUE(TakesRewardsUntil("500_Missions"));
    EXPECT_EQ(Model(type).CurrentTier, 1);
  }
  EXPECT_TRUE(Hub().CharactersController().IsOwned(CharacterOutfitIdentifier("Lumra")));
  EXPECT_EQ(Profile().LootBoxesOpened[BaseRewardsMetaController::MysteryBoxId], 1);
}

TEST_F(AchievementsScreen, SecondsReadAsMinutesAndFacebookIsAskedOnlyOfThoseWhoMayUseIt) {
  ASSERT_NO_FATAL_FAILURE(Open({{CoinsFromFriends, 0, 3}, {SneakersActive, 0, 2}}));
  Model(SneakersActive).Goal = 150;
  ASSERT_TRUE(Player().Presses(Row(0, "Connect")) && Shows("706_FacebookConnect"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("500_Missions"));
  EXPECT_TRUE(Player().Sees(Row(0, "Lock")) && Player().SeesNo(Row(0, "Progress")));

  // At the age of 9 the Connect button goes, and the sneakers move up to row 0. Their 150 seconds
  // are 2.5 minutes and read as 2; the angle brackets around it keep a number such as 12 from
  // matching.
  Hub().DataProtectionController().SetUserAge(9);
  Hub().AchievementsController().AchievementsUpdated.Raise();
  EXPECT_TRUE(Player().SeesNo("Connect"));
  EXPECT_TRUE(Player().Reads(Row(0, "Text"), ">2<"));
}

}  // namespace
}  // namespace Tevo::Vaskor
