/*
 * Checks that saves written during purchases and rewards never hold just one half of a deed. The
 * first test performs a chain of deeds and asks SaveWatch after each whether a save was
 * incomplete. The second takes each text saved while a box is bought, starts the game from it as
 * if it had been killed there, and compares the outcomes. Both rely on steps that return whether
 * they succeeded, so a chain stops at the first that fails.
 */
#include <functional>
#include <set>

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "harness/game/OnlineGameTest.h"
#include "harness/game/SaveWatch.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/ui/widgets/TextField.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre, testing::Pair;

class WholeDeed : public OnlineGameTest {
 protected:
  using Deed = std::function<bool()>;

  [[nodiscard]] bool GoesHome() { return Opens("100_Home"); }
  [[nodiscard]] bool Buys(const std::string& product) {
    return EntersShop() && Browses(product) && Presses({product + "/Buy"}) && TakesRewardsUntil("200_Shop");
  }
  // The finds are raised only once the run is being played, and quitting then leads to its end
  // screen. The caller has to take the rewards.
  [[nodiscard]] bool EndsARunWith(const std::function<void()>& finds) {
    if (!Presses({"Play"}) || !Enters("Playing")) return false;
    finds();
    Raise("PlayerQuitRun");
    return true;
  }
  static void LeaveOneMissionOf(int set) {
    // Two of the three missions are complete, so finishing the first one finishes the set.
    Profile().MissionInfo = {.CurrentMissionSet = set,
                             .ActiveMissions = {{}, {.Completed = true}, {.Completed = true}},
                             .CurrentCompleteWithAdsMissionSetAt = Clock::Now()};  // No advert for it.
  }
  static int BoxesOpened() { return Profile().GetLootBoxesOpened("mystery_box"); }

  Harness::SaveWatch Saves;
};

TEST_F(WholeDeed, NoSaveHoldsAPriceWithoutItsGoodsOrAPrizeThatIsOnlyNoted) {
  constexpr int PastTheStory = 30;  // Its prize is a box.
  ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran, .EditSave = [] {
                              LeaveOneMissionOf(PastTheStory);
                              Profile().Wallet.AddCurrency(CurrencyType::Keys, 500);
                              Profile().Wallet.AddCurrency(CurrencyType::Boombox, 14);
                            }}));
  // Clears what the start itself has saved, so the first deed is judged alone.
  EXPECT_EQ(Saves.TakeHalfDeed(), "");

  // The order matters, since each deed begins in the view where the last one ended. The free token
  // box, for instance, does not enter the shop itself, and the daily video needs the home screen
  // that the boards return to.
  const std::pair<const char*, Deed> deeds[] = {
      {"a box", [this] { return Buys("mystery_box"); }},
      {"coins for keys", [this] { return Buys("coinPack_2"); }},
      {"a bundle", [this] { return Buys("valuePack_1"); }},
      {"the free token box",
       [this] { return Browses("token_box") && Presses({"token_box/Take"}) && TakesRewardsUntil("200_Shop"); }},
      {"the free box",
       [this] {
         return Browses("FreeLootBoxShopWidget") && Presses({"FreeLootBoxShopWidget/Take"}) &&
                TakesRewardsUntil("200_Shop");
       }},
      {"a boost and an upgrade",
       [this] {
         return bool(Presses({"BoostsTab", "SingleUse/Buy", "Upgrades/Buy"}));
       }},
      {"boards for an advert",
       [this] {
         return Presses({"FreeTab", "Hoverboards/Watch", "CloseAdvert"}) && TakesRewardsUntil("200_Shop") && GoesHome();
       }},
      {"the daily video",
       [this] {
         return Presses({"WatchDaily", "CloseAdvert"}) && TakesRewardsUntil("100_Home");
       }},
      {"a mission and the prize of its set",
       [this] {
         // Sets are counted from 0 but shown from 1. Set 30 reads as 31, and skipping its last
         // mission moves on to 32.
         return Presses({"Stations/Missions", "Mission1/Skip"}) && Player().Reads("SetName", "Set 32");
       }},
      {"an achievement",
       [this] {
         const auto achievement = Hub().AchievementsController().GetAchievement(AchievementType::PickupKeys);
         // Raises the progress to the goal directly, so there is a prize to collect.
         achievement->Progress = achievement->Goal;
         return Presses({"AchievementsTab", "Collect", "Continue"}) && TakesRewardsUntil("500_Missions") && GoesHome();
       }},
      {"a mail",
       [this] {
         return Presses({"Mail", "Claim"}) && TakesRewardsUntil("610_Mailbox") && GoesHome();
       }},
      {"a code",
       [this] {
         if (!Presses({"Settings", "PromoCode"}) || !Shows("130_PromoCodes")) return false;
         FindFirstComponent<TextField>()->SetText("WELCOME");
         return Presses({"Send"}) && TakesRewardsUntil("130_PromoCodes") && GoesHome();
       }},
      {"a season's prizes, a word and boxes of a run",
       [this] {
         return EndsARunWith([] {
                  BaseHuntsMetaController& hunts = Hub().HuntsController();
                  // One pickup for each letter completes the current word.
                  for (std::size_t letter = 0; letter < hunts.WordHuntState().CurrentWord->size(); ++letter)
                    Raise("WordHuntLetterPickedUp");
                  for (int token = 0; token < 60; ++token) Raise("SeasonTokenPickedUp");
                  Raise("MysteryBoxPickedUp");
                }) &&
                TakesRewardsUntil("810_EndRun") && GoesHome();
       }},
      {"doubled coins", [this] {
         return EndsARunWith([] {
                  for (int coin = 0; coin < 20; ++coin) Raise("CoinPickedUp");
                }) &&
                Presses({"Watch", "CloseAdvert"});
       }}};
  for (const auto& [name, play] : deeds) {
    ASSERT_TRUE(play()) << name << ", in " << CurrentView();
    // Saves that follow within three more frames are judged with the deed.
    Step(3);
    EXPECT_EQ(Saves.TakeHalfDeed(), "") << name;
  }
}

TEST_F(WholeDeed, WheneverTheGameIsKilledABoxIsPaidForAndOpenedOnceOrNeither) {
  // A player's second box holds no coins.
  ASSERT_TRUE(
      StartsAtHome({.Save = Harness::Save::Veteran, .EditSave = [] { Profile().LootBoxesOpened["mystery_box"] = 1; }}));
  // Any later balance below this means that the box has been paid for.
  const int coins = Balance(Coins);
  // Forgets the saves of the start, so only those of the purchase are replayed.
  Saves.TakeTexts();
  ASSERT_TRUE(Buys("mystery_box"));
  Step(3);
  std::set<std::pair<bool, int>> ends;  // Whether it is paid for, and the boxes opened so far.
  for (const std::string& text : Saves.TakeTexts()) {
    Setup.BeforeFirstFrame = [this, text] {
      // The spare gets the same text, so the game cannot fall back on a later state.
      for (const char* file : {"Yelko/local_storage.json", "Yelko/local_storage.json.spare"})
        Files::Write(DataFolder.Path() / file, text);
    };
    ASSERT_TRUE(RestartsAtHome());
    // A box still held, or any view other than home, means the opening has yet to be finished.
    if (Profile().Wallet.LootBoxQueue.PeekNextPendingLootBox(BaseRewardsMetaController::HeldLootBoxes) ||
        CurrentView() != "100_Home") {
      ASSERT_TRUE(TakesRewardsUntil("100_Home"));
    }
    ends.insert({Balance(Coins) < coins, BoxesOpened()});
    // The next start must read what the game has saved by itself since, and not the old text
    // again.
    Setup.BeforeFirstFrame = nullptr;
    ASSERT_TRUE(RestartsAtHome());
    Step(100);
    EXPECT_EQ(CurrentView(), "100_Home") << "It has been opened.";
  }
  // He began with one opened box, so a finished purchase gives 2. A price without its box would
  // add (true, 1), and a box opened twice (true, 3).
  EXPECT_THAT(ends, ElementsAre(Pair(true, 2)));
}

}  // namespace
}  // namespace Tevo::Vaskor
