/*
 * Follows rewards from where they are won, bought or found to the screens that show them and the
 * balances they leave. A reward is credited through the controller or kept in a box queue, and
 * RewardViewSystem then shows one screen after another until none is left. OpensTheBox, GoesOn and
 * HammerBackUntil drive those screens. The rule behind most checks is that a box is opened once
 * however its screen is left: closed, hammered with the back key or cut off by a restart.
 */
#include <gmock/gmock.h>

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "harness/game/RunTest.h"
#include "offers/rewards/BaseRewardSlice.h"
#include "offers/rewards/RewardViewQueue.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/loop/Time.h"
#include "screens/common/adverts/DailyVideoAdWatchingControl.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Save;
using Meta::Data::RewardItemData, Meta::Data::RewardOrigin, Meta::Data::RewardType;

// A player's first mystery box holds 500 coins, and his second the three tokens that unlock a character.
const RewardItemData MysteryBox{RewardType::LootBox, "mystery_box"};

class RewardScreens : public Harness::RunTest {
 protected:
  static RewardViewSystem& Views() { return *Named<RewardViewSystem>("RewardViewSystem"); }
  static int BoxesOpened() { return Profile().GetLootBoxesOpened("mystery_box"); }
  /// How far the line of stops is filled; 0 without one.
  static float ShareOfStops() {
    // Needs a reward screen to be open, since the line is looked for below its slice.
    const auto* line = FindFirstComponent<BaseRewardSlice>()->Owner()->GetComponentInChildren<UI::ProgressBar>();
    return line ? line->Value() : 0;
  }
  static void Give(const RewardItemData& reward) {
    // Credited first and shown second, so the screen comes up with the reward already in the
    // wallet.
    Hub().RewardsController().AddRewardToWallet(reward, RewardOrigin::Shop);
    Views().ShowRewardView(reward, RewardPlacement::Store);
  }

  void RunAndFindBoxes(int count) {
    ASSERT_TRUE(Player().Presses("Play"));
    ASSERT_TRUE(Enters("Playing"));
    // Boxes go straight into the wallet of the run, after it has begun and before it is quit; a
    // count of 0 just ends a run.
    for (int box = 0; box < count; ++box)
      Profile().TemporaryRunWallet.LootBoxQueue.AddPendingLootBox("mystery_box", RewardOrigin::Pickup, 1);
    Raise("PlayerQuitRun");
  }
  AssertionResult OpensTheBox() {
    // One button both opens the box and goes on, so its label is read first; a press in the wrong
    // state would skip the prize.
    if (!Player().Reads("Continue", "Tap to open") || !Player().Presses("Continue"))
      return AssertionFailure() << "No box waits in " << CurrentView();
    return Player().Reads("Continue", "Tap to continue");
  }
  AssertionResult GoesOn() {
    // The wait sets this press apart from the one that opened the box.
    StepSeconds(.4);
    return Player().Presses("Continue");
  }
  /// Presses the back key in every other frame, and gives the views that came by.
  std::vector<std::string> HammerBackUntil(const std::string& view) {
    std::vector<std::string> views;
    // The limit turns a view that is stuck into a failed Shows instead of an endless loop. `view`
    // itself is not among the results, and a view that stays for many presses is listed once per
    // visit.
    for (int press = 0; press < 1500 && CurrentView() != view; ++press) {
      if (views.empty() || views.back() != CurrentView()) views.push_back(CurrentView());
      Player().Types(Key::Escape);
    }
    EXPECT_TRUE(Shows(view));
    return views;
  }
};

TEST_F(RewardScreens, BoxesFromARunAreOpenedAfterItAndTheSecondWinsACharacter) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  ASSERT_NO_FATAL_FAILURE(RunAndFindBoxes(3));
  ASSERT_TRUE(Player().Presses("Prizes"));
  EXPECT_TRUE(Player().Reads("List", "46%"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("751_OpenLootbox"));
  EXPECT_EQ(BoxesOpened(), 0);

  const int coins = Balance(CurrencyType::Coins);
  ASSERT_TRUE(Player().Presses("TapArea"));
  EXPECT_EQ(Balance(CurrencyType::Coins), coins + 500);
  EXPECT_TRUE(Player().Reads("CoinCount", std::to_string(coins))) << "The counter must not give the prize away.";
  EXPECT_TRUE(Player().Reads("Plain/Gain", "500 coins"));
  EXPECT_TRUE(Player().Reads("CoinCount", std::to_string(coins + 500)));
  // The advert doubles the 500 coins, so 500 more come on top of those credited at the opening.
  ASSERT_TRUE(Player().Presses("Watch"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Reads("Multiplied/Gain", "1000 coins"));
  EXPECT_TRUE(Player().SeesNo("Watch"));
  EXPECT_EQ(Balance(CurrencyType::Coins), coins + 1000);
  ASSERT_TRUE(GoesOn());

  ASSERT_TRUE(OpensTheBox());
  EXPECT_TRUE(Player().Reads("TokenCount", "3/3"));
  EXPECT_FLOAT_EQ(ShareOfStops(), 2.f / 3);
  ASSERT_TRUE(GoesOn());
  ASSERT_TRUE(Shows("756_CharacterFromBox"));
  EXPECT_TRUE(Player().Reads("Name", "Wren"));
  // The back key alone opens the third box, which the count of 3 after the restart confirms.
  EXPECT_THAT(HammerBackUntil("810_EndRun"), Contains("751_OpenLootbox"));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(BoxesOpened(), 3);
  EXPECT_NE(Hub().CharactersController().SelectedCharacter().Character, "Dexlin");
  EXPECT_FALSE(Hub().RewardsController().GetNextLootBoxInQueue(RewardOrigin::Default));
}

TEST_F(RewardScreens, OnlyTheBoxOfACollectedNameIsShownWithIt) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .UtcNow = DateTime(2027, 1, 9, 12, 0, 0, DateTimeKind::Utc)}));
  BaseHuntsMetaController& hunts = Hub().HuntsController();
  const std::string name = LocalizationHelper::GetCharacterName(hunts.GetCharacterSet().at(0));
  ASSERT_TRUE(Player().Presses("Play") && Enters("Playing"));
  // Two prizes are due after this run: the box found here and the one for the name, whose letters
  // are picked up until the hunt moves past its first word.
  Profile().TemporaryRunWallet.LootBoxQueue.AddPendingLootBox("mystery_box", RewardOrigin::Pickup, 0);
  while (hunts.CharacterHuntState().CurrentWordIndex == 0) hunts.CharacterHuntLetterPickedUp();
  Raise("PlayerQuitRun");

  EXPECT_TRUE(Player().Reads("HuntedName", name));
  ASSERT_TRUE(Player().Presses("Close"));
  EXPECT_EQ(Profile().GetLootBoxesOpened("super_mystery_box"), 1);
  ASSERT_TRUE(Player().Reads("BoxName", "Mystery box"));
  EXPECT_TRUE(Player().SeesNo("NameEvent"));
  HammerBackUntil("810_EndRun");
  EXPECT_EQ(BoxesOpened(), 1);
  EXPECT_EQ(Profile().GetLootBoxesOpened("super_mystery_box"), 1);
  EXPECT_THAT(hunts.CharacterHuntState().PendingCharacterRewards, IsEmpty());
}

TEST_F(RewardScreens, ABoughtBoxIsCreditedOnceHoweverItsScreenIsLeft) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  Give(MysteryBox);
  ASSERT_TRUE(Player().Presses("Close"));
  ASSERT_TRUE(Shows("100_Home"));
  // The box was closed unopened, and its 500 coins are there all the same.
  EXPECT_EQ(Balance(CurrencyType::Coins), 500'500);

  // The history keeps a screen that has led on to another.
  Profile().LootBoxesOpened["mystery_box"] = 10;
  // Passes a view to follow the box. Going back from it leads through the box screen again, which
  // must not credit a second time: 10 becomes 11.
  Views().ShowRewardView(MysteryBox, RewardPlacement::Store, Resources::Load<UI::ViewConfig>("views/754_NewBoard"));
  ASSERT_TRUE(OpensTheBox() && GoesOn());
  ASSERT_TRUE(Shows("754_NewBoard"));
  EXPECT_THAT(HammerBackUntil("100_Home"), Contains("751_OpenLootbox"));
  EXPECT_EQ(BoxesOpened(), 11);

  // The game is left with one box opened and two to come.
  Views().ShowMultipleRewardViews({MysteryBox, MysteryBox, MysteryBox}, RewardPlacement::Store);
  ASSERT_TRUE(OpensTheBox());
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(BoxesOpened(), 12);
  ASSERT_TRUE(Shows("751_OpenLootbox"));
  // The two boxes that were left bring the count from 12 to 14.
  for (int press = 0; press < 1500 && BoxesOpened() < 14; ++press) Player().Types(Key::Escape);
  HammerBackUntil("100_Home");
}

TEST_F(RewardScreens, ARewardWaitsUntilTheOneBeforeItInTheSameViewHasBeenSeen) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  for (int box = 0; box < 2; ++box) Views().ShowRewardView(MysteryBox, RewardPlacement::Store);
  Views().ShowMultipleRewardViews({MysteryBox, MysteryBox}, RewardPlacement::Store);
  ASSERT_TRUE(OpensTheBox());
  EXPECT_EQ(CurrentView(), "752_RewardDetails");
  // Asked for while a prize is on display, so it has to queue up: two single boxes, a list of two
  // and this one make five.
  Views().ShowRewardView(MysteryBox, RewardPlacement::Store);
  for (int press = 0; press < 1500 && BoxesOpened() < 5; ++press) Player().Types(Key::Escape);
  HammerBackUntil("100_Home");
  EXPECT_EQ(BoxesOpened(), 5);
}

TEST_F(RewardScreens, EveryKindFollowsInItsOrderAndWhatIsUnknownBlocksNothing) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  const RewardList rewards{{RewardType::Currency, "Gems", 5},
                           {RewardType::Trophy, "trophy.diamond"},
                           {RewardType::Character, "king.dayOff"},
                           {RewardType::Default, "unseen"},
                           {RewardType::Hoverboard, "kipper.jumper"},
                           {RewardType::City, "london"},
                           {RewardType::LootBox, "gone"}};
  int ends = 0;
  // The callback holds a reference to `ends`, which stays in scope until the queue is through; it
  // is called once for the list and not per reward.
  Views().ShowMultipleRewardViews(rewards, RewardPlacement::Default)->SetQueueEndedCallback([&] { ++ends; });
  std::vector<std::string> views;
  // Seven rewards lead to four screens, and the line of stops counts just those: 1/4, 2/4, 3/4 and
  // full.
  for (int screen = 0; screen < 4; ++screen) {
    ASSERT_TRUE(StepUntil([] { return CurrentView() != "100_Home"; }));
    views.push_back(CurrentView());
    EXPECT_FLOAT_EQ(ShareOfStops(), static_cast<float>(screen + 1) / 4);
    while (CurrentView() != "100_Home" && Time::Now() < 100) Player().Types(Key::Escape);
  }
  EXPECT_THAT(views, ElementsAre("750_Reward", "753_NewCharacter", "754_NewBoard", "750_Reward"));
  EXPECT_EQ(ends, 1);

  Hub().RewardsController().HoldLootBox("gone");  // From before the game data changed.
  ASSERT_NO_FATAL_FAILURE(RunAndFindBoxes(0));
  ASSERT_TRUE(Shows("751_OpenLootbox"));
  HammerBackUntil("810_EndRun");
  EXPECT_THAT(Lines.TakeErrors(), SizeIs(1));
  // The box that cannot be opened has to leave the queue, or it would still be waiting after the
  // next run.
  EXPECT_FALSE(Hub().RewardsController().GetNextLootBoxInQueue(BaseRewardsMetaController::HeldLootBoxes));
}

TEST_F(RewardScreens, AnAdvertMultipliesOnlyWhatItMay) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  Give({RewardType::Currency, "Boombox", 4, 3});
  // The four tokens are credited already. The advert makes them 4 × 3 = 12, so eight are added and
  // not twelve.
  EXPECT_TRUE(Player().Reads("TokenCount", "4/15"));
  EXPECT_TRUE(Player().Reads("Watch", "Get 12"));
  ASSERT_TRUE(Player().Presses("Watch"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Reads("Multiplied/Gain", "12"));
  EXPECT_TRUE(Player().Reads("TokenCount", "12/15"));
  HammerBackUntil("100_Home");

  // A multiplier of 1 has nothing to offer, but a higher one is not enough either: these coins
  // with 5 and the trophy with 3 get no advert.
  for (const RewardItemData& plain : RewardList{{RewardType::Currency, "Coins", 100, 1},
                                                {RewardType::Currency, "Coins", 100, 5},
                                                {RewardType::Trophy, "trophy.diamond", 1, 3}}) {
    Give(plain);
    ASSERT_TRUE(Shows("752_RewardDetails"));
    EXPECT_TRUE(Player().SeesNo("Watch")) << plain.Multiplier;
    ASSERT_TRUE(Player().Presses("Continue"));
    ASSERT_TRUE(Shows("100_Home"));
  }
}

TEST_F(RewardScreens, SeasonRewardsAreCelebratedAndTheirBoxOpensOnce) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  std::string boxId;
  // Stops at the first step that gives a box, with just enough tokens for it and the steps before.
  // `boxId` then names that box.
  for (const auto& step : Hub().HuntsController().ActiveSeasonHunt()->GetRewards()) {
    Profile().SeasonHuntState.TokensPickedUpThisSeason = step->TokensRequired;
    boxId = step->Reward.ID;
    if (step->Reward.Type == RewardType::LootBox) break;
  }
  ASSERT_NO_FATAL_FAILURE(RunAndFindBoxes(0));
  EXPECT_TRUE(Player().Reads("Season", "Season prize"));
  EXPECT_THAT(HammerBackUntil("810_EndRun"), Not(Contains("800_Game")));
  EXPECT_EQ(Profile().GetLootBoxesOpened(boxId), 1);
  for (const auto& [origin, boxes] : Profile().Wallet.LootBoxQueue.UnopenedLootBoxes) EXPECT_TRUE(boxes.empty());
}

TEST_F(RewardScreens, TheDailyVideoClimbsItsLadderAndStartsOverTheNextDay) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  // An ASSERT in here leaves only the lambda, so each call is wrapped. The prize is seen through
  // to the home view, where the next video is offered.
  const auto watch = [this](const std::string& prize) {
    ASSERT_TRUE(Player().Sees(prize));
    ASSERT_TRUE(Player().Presses("WatchDaily"));
    ASSERT_TRUE(Player().Presses("CloseAdvert"));
    ASSERT_TRUE(StepUntil([] { return CurrentView() != "100_Home"; }));
    HammerBackUntil("100_Home");
  };
  ASSERT_NO_FATAL_FAILURE(watch("FirstPrize"));
  EXPECT_EQ(Balance(CurrencyType::Keys), 102);
  ASSERT_NO_FATAL_FAILURE(watch("SecondPrize"));
  EXPECT_EQ(Profile().GetLootBoxesOpened("super_mystery_box"), 1);
  // Together with the two before, five videos use up the day.
  for (int video = 0; video < 3; ++video) ASSERT_NO_FATAL_FAILURE(watch("LaterPrize"));
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Player().SeesNo("WatchDaily"));

  Now->Advance(TimeSpan::FromHours(24));
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Player().Sees("FirstPrize"));
}

TEST_F(RewardScreens, TheDailyVideoDrawsANewPlayersEyeOnce) {
  // The button counts as drawing the eye while it is scaled above its normal size of 1.
  const auto isLarger = [] {
    const SceneObject* tile = FindFirstComponent<DailyVideoAdWatchingControl>()->Owner();
    return tile->FindChild("WatchDaily")->LocalScale().x > 1;
  };
  ASSERT_TRUE(StartsAtHome());
  EXPECT_TRUE(StepUntil(isLarger));
  ASSERT_TRUE(RestartsAtHome());
  // This wait is meant to run out, so it gets a limit of its own.
  EXPECT_FALSE(StepUntil(isLarger, 200));
}

}  // namespace
}  // namespace Tevo::Vaskor
