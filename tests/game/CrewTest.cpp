/*
 * Plays through the pages for characters and boards: looking, buying, selecting, and then running
 * with the choice. Cards load their pictures in the background and exist only while in sight, so
 * the helpers wait for loading and scroll before they press. Most tests open the page with
 * OpenCrew, bring a card up with LookAt, pay with Buy, and compare the wallet, the marks on the
 * cards and the assets used in the run. Others slip in while cards are still loading, or make a
 * bundle impossible to load, to see that the selection holds.
 */
#include <gmock/gmock.h>

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "harness/Fields.h"
#include "harness/game/RunTest.h"
#include "platform/content/bundles/AssetBundle.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/widgets/ScrollView.h"
#include "run/boards/HoverboardSystem.h"
#include "run/figure/CharacterGraphicsController.h"
#include "screens/menus/crew/CrewPage.h"
#include "screens/menus/crew/CrewStateInfos.h"
#include "screens/menus/crew/characters/CharacterGridCell.h"
#include "ui/navigation/ViewConfig.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {
namespace {

using Harness::Save;
using testing::ElementsAre;

// The helpers that press buttons stop at the first failed step but do not end the test that called
// them. They expect the crew page to be open, apart from OpenCrew, which gets there from a fresh
// start.
class Crew : public Harness::RunTest {
 protected:
  template <class Cell = CrewGridCell>
  static std::vector<Handle<Cell>> Cards() {
    // Finds the cards below the open page. A narrower Cell type picks the cards of one tab.
    return FindFirstComponent<CrewPage>()->Owner()->GetComponentsInChildren<Cell>();
  }

  /// Without markers, so that the pages open on what is selected.
  void OpenCrew(Save save = Save::Veteran) {
    ASSERT_TRUE(StartsAtHome({.Save = save}));
    Profile().NotificationsState.CurrentNotifications.clear();
    ASSERT_TRUE(Player().Presses("Crew"));
    ASSERT_TRUE(Shows("300_Characters"));
  }

  void WaitForThumbnails() {
    // Cards start to load a little after they appear. Without these steps the wait could end
    // before any of them is marked as loading.
    Step(2);
    ASSERT_TRUE(StepUntil([] { return std::ranges::none_of(Cards(), &CrewGridCell::IsLoading); }));
  }

  static ScrollView& List() { return *FindFirstComponent<CrewPage>()->Owner()->GetComponentInChildren<ScrollView>(); }

  /// Only the cards in sight exist.
  void ScrollTo(const std::string& card) {
    // A card that is not running does not count, even if it still carries the wanted id.
    const auto isThere = [&] {
      return std::ranges::any_of(Cards(),
                                 [&](const auto& cell) { return cell->IsRunning() && cell->ItemId() == card; });
    };
    // Tries the positions 1, .75, .5, .25 and 0 and stops at the first that shows the card. If
    // none does, nothing is reported here; the press on the card fails instead.
    for (int step = 4; step >= 0 && !isThere(); --step) {
      List().SetVerticalPosition(step / 4.f);
      WaitForThumbnails();
    }
  }

  void LookAt(const std::string& card, const std::string& name) {
    WaitForThumbnails();
    ScrollTo(card);
    ASSERT_TRUE(Player().Presses(card));
    ASSERT_TRUE(Player().Reads("Words/Name", name));
  }

  /// Twice, as an impatient player does, and out of the reward's screen by the back key.
  void Buy(const std::string& button, const std::string& rewardView) {
    ASSERT_TRUE(Player().Presses(button));
    (void)Harness::Player(Engine(), 3).Presses(button);
    ASSERT_TRUE(Shows(rewardView));
    // Lets the reward's screen play before Escape is typed.
    StepSeconds(2);
    Player().Types(Key::Escape);
    ASSERT_TRUE(Shows("300_Characters"));
  }

  static std::vector<std::string> HighlightedCards() {
    std::vector<std::string> ids;
    // Reads the frame of each running card and returns all that are lit, so a check with
    // ElementsAre also finds a second card left highlighted.
    for (const Handle<CrewGridCell>& cell : Cards())
      if (cell->IsRunning() && Harness::Field<Handle<Image>>(*cell, "_selectedCellFrame")->IsEnabled())
        ids.push_back(cell->ItemId());
    return ids;
  }

  void Run() {
    ASSERT_TRUE(Player().Presses("Stations/Home"));
    ASSERT_TRUE(Player().Presses("Play"));
    ASSERT_TRUE(Enters("Playing"));
  }
};

TEST_F(Crew, LeavesNoBundleOpenThatNobodyUses) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  const auto openBundles = [] {
    // A set of names, so two open bundles of the same name count as one.
    std::set<std::string> names;
    for (const Handle<AssetBundle>& bundle : FindAssets<AssetBundle>()) names.insert(bundle->Name());
    return names;
  };
  const std::set<std::string> before = openBundles();
  // The second visit finds what is left behind only when a page opens again.
  for (int visit = 0; visit < 2; ++visit) {
    for (const char* view : {"300_Characters", "310_Boards"}) {
      ASSERT_TRUE(Opens(view));
      WaitForThumbnails();
      // Moving the list brings other cards into being and makes the earlier ones let go of their
      // pictures.
      List().SetVerticalPosition(0);
      WaitForThumbnails();
      // Proves that the page has opened bundles at all; otherwise the comparison after leaving
      // would hold for nothing.
      EXPECT_GT(openBundles().size(), before.size() + 3);
      ASSERT_TRUE(Opens("100_Home"));
      EXPECT_EQ(openBundles(), before) << view;
    }
  }
}

TEST_F(Crew, ACharacterAndHerOutfitArePaidOnceAndThenRunWith) {
  OpenCrew();
  EXPECT_TRUE(Player().Sees("Action/Selected"));
  LookAt("odalie", "Odalie");
  ASSERT_TRUE(Player().Presses("Outfit2"));
  // The second outfit cannot be bought before the character herself, and its button names her.
  EXPECT_TRUE(Player().Reads("Action/Locked", "Odalie"));
  ASSERT_TRUE(Player().Presses("Outfit1"));
  const auto& outfits = Hub().CharactersController().GetCharacter("odalie")->Data->Outfits;
  // The first outfit's price in coins is the price of the character; the second is paid in keys.
  const int coins = outfits[0]->UnlockProduct->Cost.Value, keys = outfits[1]->UnlockProduct->Cost.Value;
  EXPECT_TRUE(Player().Reads("Action/Buy", std::to_string(coins)));
  Buy("Action/Buy", "753_NewCharacter");
  // Buy presses twice, so the exact balance shows that the second press cost nothing.
  EXPECT_EQ(Balance(CurrencyType::Coins), 500'000 - coins);
  EXPECT_TRUE(Player().Sees("odalie/InUse"));

  ASSERT_TRUE(Player().Presses("Outfit2"));
  Buy("Action/Buy", "753_NewCharacter");
  EXPECT_EQ(Balance(CurrencyType::Keys), 100 - keys);
  EXPECT_TRUE(Player().Reads("Words/Outfit", "Cocoa Dusted"));

  // Goes to another character and back, to select by the button what the purchase had selected by
  // itself.
  LookAt("Dexlin", "Dexlin");
  ASSERT_TRUE(Player().Presses("Action/Select"));
  ASSERT_TRUE(Player().Sees("Dexlin/InUse"));
  LookAt("odalie", "Odalie");
  ASSERT_TRUE(Player().Presses("Action/Select"));
  ASSERT_TRUE(Player().Sees("odalie/InUse"));
  EXPECT_THAT(HighlightedCards(), ElementsAre("odalie"));

  const CharacterGraphics* shown = FindFirstComponent<CrewPage>()->Owner()->GetComponentInChildren<CharacterGraphics>();
  // Kept to recognise the very same mesh in the run. If her bundle were unloaded and loaded again,
  // the runner would have a different one.
  const Handle<Mesh> body = shown->GetComponent<SkinnedMeshRenderer>()->SharedMesh();
  ASSERT_TRUE(body);
  // Changing the tab unloads the characters' bundles, but not hers.
  ASSERT_TRUE(Player().Presses("BoardsTab"));
  Run();
  const auto worn = Named<CharacterSelectionSystem>("CharacterSelectionSystem")->SelectedRunOutfit();
  EXPECT_EQ(worn.As<Asset>()->Name(), "Odalie_cocoa_Run");
  const auto* runner =
      FindFirstComponent<CharacterGraphicsController>()->Owner()->GetComponentInChildren<CharacterGraphics>();
  // The handle is tested as well, because two empty handles would be equal too.
  EXPECT_TRUE(body && runner->GetComponent<SkinnedMeshRenderer>()->SharedMesh() == body);
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Hub().CharactersController().IsSelected("odalie", "cocoa"));
}

TEST_F(Crew, ABoardAndItsUpgradeAreBoughtSwitchedAndThenRidden) {
  OpenCrew();
  ASSERT_TRUE(Player().Presses("BoardsTab"));
  LookAt("kipper", "Kipper");
  // A second tap selects a board only if it is owned, so the default board stays.
  ASSERT_TRUE(Player().Presses("kipper"));
  EXPECT_EQ(Hub().BoardsController().SelectedBoard(), "default");
  ASSERT_TRUE(Player().Presses("Upgrade1"));
  // The price of the upgrade is shown in advance, but it is locked until the board is bought.
  EXPECT_TRUE(Player().Reads("Locked/Price", "15"));
  ASSERT_TRUE(Player().Presses("Plain"));
  Buy("Action/Buy", "754_NewBoard");
  ASSERT_TRUE(Player().Reads("Words/Name", "Kipper"));
  ASSERT_TRUE(Player().Presses("Upgrade1"));
  Buy("Action/Buy", "754_NewBoard");
  // The board took 3,000 of 500,000 coins and the upgrade 15 of 100 keys, each once in spite of
  // the double press.
  EXPECT_EQ(Balance(CurrencyType::Coins), 497'000);
  EXPECT_EQ(Balance(CurrencyType::Keys), 85);

  const auto kipper = Hub().BoardsController().GetBoard("kipper");
  ASSERT_TRUE(Player().Presses("Upgrade1"));
  // A bought upgrade is on at first, so Switch turns it off. Pressing the upgrade again puts it
  // back in use.
  ASSERT_TRUE(Player().Presses("Action/Switch"));
  EXPECT_FALSE(kipper->IsUpgradeOn("jumper"));
  ASSERT_TRUE(Player().Presses("Upgrade1"));
  EXPECT_TRUE(Player().Sees("Upgrade1/InUse"));

  // A second tap on the card of an owned board selects it.
  LookAt("default", "Twinkle");
  ASSERT_TRUE(Player().Presses("default"));
  EXPECT_EQ(Hub().BoardsController().SelectedBoard(), "default");
  LookAt("kipper", "Kipper");
  ASSERT_TRUE(Player().Presses("Action/Select"));

  Run();
  // The name holds both the board and its upgrade, so one check covers the two choices.
  EXPECT_EQ(Named<HoverboardSystem>("HoverboardSystem")->SelectedRunHoverboard.As<Asset>()->Name(),
            "kipper_jumper_Run");
}

TEST_F(Crew, WhatThePlayerCannotPayTakesNothingAndTokensUnlockOnceTheyAreThere) {
  OpenCrew(Save::PastTutorial);
  const int coins = Balance(CurrencyType::Coins);
  LookAt("bram", "Bram");
  ASSERT_TRUE(Player().Presses("Action/Buy"));
  ASSERT_TRUE(Shows("220_NotEnoughCoinsOrKeys"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("300_Characters"));
  EXPECT_EQ(Balance(CurrencyType::Coins), coins);

  LookAt("wren", "Wren");
  EXPECT_TRUE(Player().Reads("Action/Tokens", "0/3"));
  ASSERT_TRUE(Player().Presses("Action/Tokens"));
  ASSERT_TRUE(Shows("221_NotEnoughOtherCurrency"));
  // The tokens arrive while the offer is still open. The page below must show 4/3 on return,
  // without being opened anew.
  Profile().Wallet.AddCurrency(CurrencyType::SprayCan, 4);
  Player().Types(Key::Escape);
  EXPECT_TRUE(Player().Reads("Action/Tokens", "4/3"));
  Buy("Action/Tokens", "753_NewCharacter");
  // Three of the four tokens are spent.
  EXPECT_EQ(Balance(CurrencyType::SprayCan), 1);
  EXPECT_TRUE(Hub().CharactersController().IsSelected("wren", "default"));
}

TEST_F(Crew, ThePageOpensOnItsPayloadElseOnItsBadgeAndScrollsThere) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  // Opens the page afresh with one badge and, if an id is given, a payload, and returns the
  // highlighted cards. Going home first is needed because a page that is already open would not
  // choose again.
  const auto open = [&](const std::string& markedPath, std::optional<std::string> payloadId) {
    EXPECT_TRUE(CurrentView() == "100_Home" || Opens("100_Home"));
    Profile().NotificationsState.CurrentNotifications.clear();
    Hub().BreadcrumbsController().AddOrUpdateNotification(markedPath, UINotificationType::Gift, {}, true);
    const auto payload = payloadId ? std::make_shared<CharactersPanelStateInfo>() : nullptr;
    if (payload) payload->AutoSelectCharacter = CharacterOutfitIdentifier::FromID(*payloadId);
    Resources::Load<UI::ViewConfig>("views/300_Characters")->NavigateToHere(payload);
    EXPECT_TRUE(Shows("300_Characters"));
    WaitForThumbnails();
    return HighlightedCards();
  };
  // The badge belongs to nobody on the page, so the page opens on the selected character.
  EXPECT_THAT(open("me.characters.nobody", {}), ElementsAre("Dexlin"));
  // The payload wins over the badge. As odalie has not been looked at, her badge must still be
  // there.
  EXPECT_THAT(open("me.characters.odalie.cocoa", "mabel"), ElementsAre("mabel"));
  EXPECT_TRUE(Player().Sees("CharactersTab/Gift"));

  EXPECT_THAT(open("me.characters.odalie.cocoa", {}), ElementsAre("odalie"));
  EXPECT_TRUE(Player().Reads("Words/Outfit", "Cocoa Dusted"));
  // Opening on the marked outfit counts as having seen it, which clears the mark on the tab and on
  // the station too.
  EXPECT_TRUE(Player().SeesNo("CharactersTab/Gift"));
  EXPECT_TRUE(Player().SeesNo("Stations/Crew/Gift"));
}

TEST_F(Crew, EachWayToACharacterHasItsFace) {
  OpenCrew();
  LookAt("raptorio", "Raptorio");
  EXPECT_TRUE(Player().Sees("Action/Connect"));
  EXPECT_TRUE(Player().Sees("FacebookBanner"));
  // Hands the character over as a login would, without one. The page is open and has to swap
  // Connect for Select by itself.
  Hub().CharactersController().TryGetSpecialCharacter(SpecialCharacterType::FacebookLogin);
  EXPECT_TRUE(Player().Sees("Action/Select"));
  ASSERT_TRUE(Player().Presses("Outfit2"));
  EXPECT_TRUE(Player().Reads("Action/Buy", "20"));

  LookAt("nimbo", "Nimbo");
  EXPECT_TRUE(Player().Sees("Action/Season"));
}

TEST_F(Crew, ACardThatIsStillLoadingIgnoresTapsAndLeavingMeanwhileIsSafe) {
  OpenCrew();
  // Changing tabs without waiting leaves loads unfinished whose cards are already gone.
  for (int change = 0; change < 3; ++change) {
    ASSERT_TRUE(Player().Presses("BoardsTab"));
    ASSERT_TRUE(Player().Presses("CharactersTab"));
  }
  Step(2);
  int tapped = 0;
  for (const Handle<CharacterGridCell>& cell : Cards<CharacterGridCell>()) {
    if (!cell->IsLoading()) continue;
    // Called directly instead of pressed, so that no waiting for the button gives the card time to
    // finish.
    cell->OnGridCellSelected();
    ++tapped;
  }
  // Without this the test would pass with nothing tapped if all pictures had loaded too early.
  ASSERT_GT(tapped, 0);
  WaitForThumbnails();
  EXPECT_THAT(HighlightedCards(), ElementsAre("Dexlin"));
  EXPECT_TRUE(Player().Reads("Words/Name", "Dexlin"));
}

TEST_F(Crew, AFigureThatCannotBeLoadedLeavesTheOthersUsable) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  // Must be set before the page opens, since the payload below asks for this character at once.
  Hub().CharactersController().GetCharacter("odalie")->Data->BundleID = "lost";
  const auto payload = std::make_shared<CharactersPanelStateInfo>();
  payload->AutoSelectCharacter = CharacterOutfitIdentifier("odalie");
  Resources::Load<UI::ViewConfig>("views/300_Characters")->NavigateToHere(payload);
  ASSERT_TRUE(Shows("300_Characters"));
  EXPECT_TRUE(Player().SeesNo("Words/Name"));
  // The broken card stays in its loading state for good. WaitForThumbnails waits until no card is
  // loading and could not succeed here, so the test waits for exactly one.
  ASSERT_TRUE(StepUntil([] { return std::ranges::count_if(Cards(), &CrewGridCell::IsLoading) == 1; }));
  ASSERT_TRUE(Player().Presses("raptorio"));
  ASSERT_TRUE(Player().Reads("Words/Name", "Raptorio"));
  ASSERT_TRUE(Player().Presses("odalie"));
  StepSeconds(.5);
  // Tapping the broken card neither moves the highlight nor changes the name; raptorio stays
  // chosen.
  EXPECT_THAT(HighlightedCards(), ElementsAre("raptorio"));
  EXPECT_TRUE(Player().Reads("Words/Name", "Raptorio"));
  EXPECT_THAT(Lines.TakeErrors(), testing::Contains(testing::HasSubstr("Failed to load outfit idle default")));
}

}  // namespace
}  // namespace Tevo::Vaskor
