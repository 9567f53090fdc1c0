/*
 * Tests the interface kit through sample screens built on its bases. The fixture adds the panels
 * and the view configurations that stack them, then loads a language; Open navigates to a view and
 * Settle steps the engine until the navigation manager is ready again. From there the tests
 * compare pictures, audit the layout, or press, type and scroll as a player would. The navigation
 * manager and the texts are singletons, so the views opened and the language loaded carry over
 * from one step of a test to the next.
 */
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "harness/Fields.h"
#include "harness/Pictures.h"
#include "platform/content/Scenes.h"
#include "platform/input/Input.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/CanvasTest.h"
#include "ui/checks/ScreenAudit.h"
#include "ui/kit/ButtonKey.h"
#include "ui/kit/ModelStage.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/panels/TabbedSlice.h"
#include "ui/panels/UIDialogWindow.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/ToggleButton.h"
#include "visuals/VisualsTypes.h"

namespace Tevo::Components::UI {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A screen on each of the bases, as a screen's author would write it.
constexpr const char* SamplePanels = R"({"type": "Template", "assets": [
  {"name": "SampleShop", "extends": "PageBase", "root": {
    "set": {"#Title/Label.key": "ui.tabs.shop", "#Tabs.active": true, "#Tabs.initializeOnAwake": true},
    "children": [
      {"name": "Offers", "into": "Tabs", "use": "PageTab", "set": {"#Label.key": "shop.coinPacks.name"}},
      {"name": "Boosts", "into": "Tabs", "use": "PageTab", "set": {"#Label.key": "shop.boosts.name", "#Badge.active": true}},
      {"name": "List", "into": "Body", "use": "ScrollList", "children": [
        {"name": "Heading", "into": "Content", "use": "SectionHeading", "set": {"#.key": "shop.boosts.name"}},
        {"name": "Grid", "into": "Content", "use": "CardGrid", "children": [
          {"name": "Box", "use": "SampleProduct", "set": {"#Well/Icon.sprite": "@MysteryBoxIcon", "#Name.key": "ui.rewards.superMysteryBox"}},
          {"name": "Boards", "use": "SampleProduct", "set": {"#Well/Icon.sprite": "@HoverboardIcon", "#Amount.active": true, "#Amount/Caption.text": "x5", "#Buy.isSecondChoice": true}},
          {"name": "Keys", "use": "SampleProduct", "set": {"#Buy/Label.text": "1250000"}},
          {"name": "More", "use": "SampleProduct"}]},
        {"name": "Mission", "into": "Content", "use": "Ticket", "set": {"#Text.key": "shop.boosts.name", "#Count.text": "340/500", "#Progress.value": 0.68}},
        {"name": "Finished", "into": "Content", "use": "Ticket", "set": {"#Done.active": true, "#Open.active": false}}]}]}},
  {"name": "SampleProduct", "extends": "PriceCard", "root": {
    "set": {"#Name.key": "products.hoverboards.name", "#Buy/Label.text": "1200"},
    "children": [{"amend": "Buy", "components": [{"type": "ButtonKey", "key": "Enter", "enabled": false}]}]}},

  {"name": "StillFigure", "extends": "DexlinFigure", "root": {"rotation": [0, 172, 0], "set": {"#:Animator.enabled": false}}},
  {"name": "SampleCrew", "extends": "PageBase", "root": {
    "set": {"#Title/Label.key": "ui.tabs.crew", "#Tint.color": "@VioletPale", "#Title/Line.color": "@Violet", "#Title/Ring.color": "@Violet"},
    "children": [
      {"name": "Figure", "into": "Body", "use": "FigureStage", "set": {"#.anchors": "TopLeft", "#.offset": [36, 0]},
       "children": [{"name": "Dexlin", "into": "Model", "use": "StillFigure"}]},
      {"name": "Buy", "into": "Body", "use": "PriceButton",
       "set": {"#.anchors": "TopRight", "#.offset": [-36, -440], "#.size": [484, 132], "#.style": "@SunStyle", "#Label.text": "45000"}},
      {"name": "Grid", "into": "Body", "use": "ScrollGrid", "set": {"#.offset": [0, -310], "#.size": [0, -620]}, "children": [
        {"name": "Bust", "into": "Content", "use": "PictureCard", "set": {"#Picture.active": false, "#InUse.active": true}, "children": [
          {"name": "Portrait", "into": "Plate", "use": "PortraitStage", "children": [{"name": "Bust", "into": "Model", "use": "StillFigure"}]}]},
        {"name": "Coin", "into": "Content", "use": "PictureCard", "set": {"#Picture.active": false, "#Chosen.active": true}, "children": [
          {"name": "Stage", "into": "Plate", "use": "ModelStage", "children": [{"name": "Coin", "into": "Model", "use": "CoinToy"}]}]},
        {"name": "Unknown", "into": "Content", "use": "PictureCard", "set": {"#Picture.sprite": "@CrewIcon", "#Locked.active": true}}]}]}},

  {"name": "SampleSettings", "extends": "SubPageBase", "root": {
    "set": {"#Title/Label.key": "ui.tabs.ranks"},
    "children": [
      {"name": "Rows", "into": "Body", "use": "RowCard", "set": {"#.anchors": "Top", "#.offset": [0, -18]}, "children": [
        {"name": "Music", "use": "SwitchRow", "set": {"#Icon.sprite": "@MusicSign", "#Label.key": "ui.common.enabled"}},
        {"name": "Language", "use": "LinkRow", "set": {"#Icon.sprite": "@LanguageSign", "#Label.key": "ui.common.me", "#Value.text": "English"}}]},
      {"name": "Offline", "into": "Body", "use": "EmptyState",
       "set": {"#.offset": [0, -160], "#Heading.key": "ui.dropdown.connectionError", "#Text.key": "loadingTips.tip_03.tip"}},
      {"name": "Save", "into": "Footer", "use": "PrimaryButton", "set": {"#.anchors": "Fill", "#.size": [0, 0], "#Label.key": "ui.common.ok"}}]}},

  {"name": "SampleReward", "extends": "RewardBase", "root": {"set": {
    "#Title.key": "ui.common.complete", "#Stops.active": true, "#Stops.value": 0.34, "#Picture.active": true, "#Picture.sprite": "@MysteryBoxIcon",
    "#Name/Label.key": "products.coins.name", "#Name/Icon.active": true, "#Name/Icon.sprite": "@CoinIcon", "#Amount.text": "+2500",
    "#Advert.active": true, "#Advert/Label.key": "ui.common.yes"}}},

  {"name": "SampleTabBar", "extends": "TabBarPanel", "root": {
    "set": {"#.stations.0.View": "200_SampleShop", "#.stations.1.View": "300_SampleCrew"}}}]})";

// "200_SampleShop" and "300_SampleCrew" list the same top bar and tab bar and differ in their
// first slice alone, which is what lets a test move between pages under one bar.
constexpr const char* SampleViews = R"({"type": "ViewConfig", "assets": [
  {"name": "200_SampleShop", "showTransitionConfig": "@PageTransition", "hideTransitionConfig": "@PageTransition",
   "sliceConfigList": [["@SampleShop"], ["@TopBarBase"], ["@SampleTabBar"]]},
  {"name": "300_SampleCrew", "showTransitionConfig": "@PageTransition", "hideTransitionConfig": "@PageTransition",
   "sliceConfigList": [["@SampleCrew"], ["@TopBarBase"], ["@SampleTabBar"]]},
  {"name": "700_SampleSettings", "showTransitionConfig": "@SubPageTransition", "hideTransitionConfig": "@SubPageTransition",
   "sliceConfigList": [["@SampleSettings"]]},
  {"name": "750_SampleReward", "showTransitionConfig": "@RewardTransition", "hideTransitionConfig": "@RewardTransition",
   "sliceConfigList": [["@SampleReward"]]}]})";

// Each test starts in English with no sample view open; it has to call Open, or load a scene,
// before it looks for parts.
class KitTest : public CanvasTest {
 protected:
  // The base constructor has already opened the game's content, which holds the bases that the
  // samples extend. The loader must be set before Speak, which goes through it.
  KitTest() {
    RegisterVisualsTypes();
    Harness::AddResource("screens/Samples", SamplePanels);
    Harness::AddResource("views/Samples", SampleViews);
    Texts().SetLoader(std::make_shared<Localization::LatestTranslationLoader>(Texts()));
    Speak("en");
    // Four fifths of the base fixture's 540 by 960, so the proportions stay 9 to 16.
    Screen::SetSize(432, 768);
  }

  static Localization::Localization& Texts() { return Localization::Localization::Instance(); }
  static void Speak(std::string_view language) { Texts().Loader().LoadIetfLanguage(language); }
  static NavigationManager& Navigator() { return *UIManager::Instance()->NavigationManager(); }

  // Takes the first object on screen that matches, and from it the first T at or below it. The
  // name may be a path, as in "Box/Buy". Without a match, at(0) throws, which ends the test. The
  // reference is good for as long as the view it came from.
  template <class T>
  static T& Shown(std::string_view name) {
    return *ScreenState().Find(name).at(0)->GetComponentInChildren<T>();
  }

  /// Every view gets the dialog's payload; the others pass it over.
  void Open(const std::string& view) {
    // The texts are fetched here as plain strings, in the language of the moment, so a test that
    // wants another language in the dialog calls Speak before Open.
    const auto question = std::make_shared<Common::UIDialogWindowStateInfo>();
    question->DialogWindowType = Common::UIDialogWindowType::Choice;
    question->ShowCornerCloseButton = true;
    question->HeaderText = Texts().GetString("ui.dropdown.connectionError");
    question->ContentText = Texts().GetString("loadingTips.tip_03.tip");
    question->PositiveButtonText = Common::UIDialogWindowHelper::DefaultStayText();
    question->NegativeButtonText = Common::UIDialogWindowHelper::DefaultLeaveText();
    Resources::Load<ViewConfig>("views/" + view)->NavigateToHere(question);
    Settle();
  }

  // Makes at most 20 steps of 0.1, thus 2 seconds, and none if the manager is ready at once. The
  // assertion after the loop tells a finished transition from one that ran out of steps; it leaves
  // just this method, and the test itself goes on.
  void Settle() {
    for (int steps = 0; steps < 20 && !Navigator().IsReadyForNavigation(); ++steps) Step(1, 0.1);
    ASSERT_TRUE(Navigator().IsReadyForNavigation());
  }
};

TEST_F(KitTest, ThePartsLookAsTheyDid) {
  // The size is set before the scene loads, so the parts are laid out for the size of the stored
  // picture.
  Screen::SetSize(640, 1480);
  Scenes::Load("InterfaceParts");
  Step(2);
  EXPECT_TRUE(Harness::MatchesStoredPicture(Screen::Capture(), "tests/ui/pictures/InterfaceParts.png"));
}

TEST_F(KitTest, TheBasesLookAsTheyDid) {
  // The views open one after another in the same engine, each on top of the history of those
  // before. The languages are spread over them, with Arabic for text from right to left.
  const std::pair<const char*, const char*> cases[] = {{"200_SampleShop", "en"},
                                                       {"300_SampleCrew", "pt-BR"},
                                                       {"090_Dialog", "de"},
                                                       {"700_SampleSettings", "ar"},
                                                       {"750_SampleReward", "en"}};
  for (const auto& [view, language] : cases) {
    // The language comes first because Open copies the dialog's texts.
    Speak(language);
    Open(view);
    EXPECT_TRUE(Harness::MatchesStoredPicture(Screen::Capture(), Format("tests/ui/pictures/{0}.png", view)));
  }
}

// Five views, two sizes and four languages make 40 audits. A view is opened once and stays while
// size and language change under it, so this also proves that an open screen adapts.
TEST_F(KitTest, EveryBasePassesTheAuditInEveryLanguageTallAndWide) {
  for (const char* view :
       {"200_SampleShop", "300_SampleCrew", "700_SampleSettings", "090_Dialog", "750_SampleReward"}) {
    Open(view);
    for (const auto& [width, height] : {std::pair(540, 1200), std::pair(720, 960)}) {
      Screen::SetSize(width, height);
      for (const char* language : {"en", "de", "pt-BR", "ar"}) {
        Speak(language);
        // The audit reads the layout, which needs a step to take in the new texts and size.
        Step();
        EXPECT_THAT(AuditScreen(), IsEmpty()) << view << ' ' << language << ' ' << width;
      }
    }
  }
}

// The stations lie in the order shop, crew. Going to the crew must bring its page in from the
// right, and going back to the shop must bring that page in from the left.
TEST_F(KitTest, TheTabBarFollowsTheViewAndPagesComeFromTheSideOfTheirStation) {
  // Six steps catch the page while it still moves; after Settle it would stand in the middle and
  // tell nothing of its side.
  const auto pageMiddle = [&](const char* page) {
    Step(6);
    return ScreenState::AreaOf(*Shown<Rectangle>(Format("{0}/Column", page)).Owner()).Center().x;
  };
  const auto marks = [] {
    return std::vector{Shown<ToggleButton>("Stations/Shop").ToggleState(),
                       Shown<ToggleButton>("Stations/Crew").ToggleState()};
  };
  // Settings goes first so that the history has an entry below the tab pages for GoBack to reach.
  Open("700_SampleSettings");
  Open("200_SampleShop");
  // Pressing the station of the page already shown must leave its mark on, not toggle it off.
  ASSERT_TRUE(Player.Presses("Stations/Shop"));
  EXPECT_THAT(marks(), ElementsAre(true, false));

  ASSERT_TRUE(Player.Presses("Stations/Crew"));
  // On a screen 432 wide the middle is 216, so the page has to be beyond 217 here, and short of
  // 215 on the way back. The spare pixel keeps rounding from deciding the test.
  EXPECT_GT(pageMiddle("SampleCrew"), Screen::Width() / 2 + 1);
  EXPECT_THAT(marks(), ElementsAre(false, true));
  Settle();

  ASSERT_TRUE(Player.Presses("Stations/Shop"));
  EXPECT_LT(pageMiddle("SampleShop"), Screen::Width() / 2 - 1);
  Settle();

  // One step back from the shop lands on settings, although shop, crew and shop were visited:
  // moves between stations don't pile up in the history.
  Navigator().GoBack();
  Settle();
  EXPECT_EQ(Navigator().CurrentView()->Name(), "700_SampleSettings");
}

// Both views show the same panel, so it isn't rebuilt between them and its tab changes just when a
// navigation asks for it.
TEST_F(KitTest, ATabbedPanelThatStaysFollowsTheTabThatAViewAsksFor) {
  // Tabs count from 0, so index 1 is "Crew".
  Harness::AddResource("SecondTab", R"({"type": "TabbedNavigationContext", "tabIndex": 1})");
  Harness::AddResource("SampleTabs", R"({"type": "Template", "extends": "PageBase", "root": {
    "components": [{"type": "TabbedSlice", "radioGroup": "#Tabs", "tabs": ["#Boards", "#Crew"]}], "set": {"#Tabs.active": true},
    "children": [{"name": "BoardsTab", "into": "Tabs", "use": "PageTab"}, {"name": "CrewTab", "into": "Tabs", "use": "PageTab"},
                 {"name": "Boards", "into": "Body", "use": "Card"}, {"name": "Crew", "into": "Body", "use": "Card"}]}})");
  // Both views carry the wish for the second tab as a default context. It takes effect when
  // NavigateToHere gets true; the plain call leaves it out, which is why "First" opens on
  // "Boards".
  for (const char* name : {"First", "Second"})
    Harness::AddResource(name, R"({"type": "ViewConfig", "showTransitionConfig": "@PageTransition",
      "hideTransitionConfig": "@PageTransition", "defaultContexts": ["@SecondTab"], "sliceConfigList": [["@SampleTabs"]]})");
  // Checks both bodies, since a panel that failed to hide the old tab would still show the wanted
  // one.
  const auto shows = [&](const char* tab, const char* other) {
    Settle();
    return Player.Sees(Format("Body/{0}", tab)) && Player.SeesNo(Format("Body/{0}", other));
  };

  Resources::Load<ViewConfig>("First")->NavigateToHere();
  EXPECT_TRUE(shows("Boards", "Crew"));
  Resources::Load<ViewConfig>("Second")->NavigateToHere(true);
  EXPECT_TRUE(shows("Crew", "Boards"));
  // Going back has to undo the tab that the second view asked for.
  Navigator().GoBack();
  EXPECT_TRUE(shows("Boards", "Crew"));
  // The tab is now chosen by hand, so the next plain navigation has something to keep.
  ASSERT_TRUE(Player.Presses("CrewTab"));
  Resources::Load<ViewConfig>("Second")->NavigateToHere();
  EXPECT_TRUE(shows("Crew", "Boards")) << "Without a wish the tab stays.";

  Navigator().GoBack();
  Settle();
  // No tab index is set on this component, and its default asks for the first tab. The target is a
  // private field, hence the harness's access.
  auto* toFirstTab = SceneObject::Create()->AddComponent<Vaskor::TabbedNavigation>();
  Harness::SetField(toFirstTab, "_navigationTarget", Resources::Load<ViewConfig>("Second"));
  toFirstTab->ExecuteNavigation();
  EXPECT_TRUE(shows("Boards", "Crew"));
}

// Walks through the choice among buttons with the same key: a first choice beats a second one, a
// covered button doesn't count, and two equals cancel each other out.
TEST_F(KitTest, AKeyPressesTheOneButtonThatHasItAndThatAFingerCouldReach) {
  std::string bought;
  int sounds = 0;
  // Counts presses apart from purchases, and has to listen before the first key is typed.
  Resources::Load<Common::EventChannel>("signals/ButtonClicked")->AddListener([&] { ++sounds; });
  Open("200_SampleShop");
  // The name is captured by value because the loop variable changes with each round.
  for (const char* name : {"Box", "Keys", "Boards"})
    Shown<TevoButton>(Format("{0}/Buy", name)).OnClick.Add([&bought, name] { bought = name; });
  // Clears the last purchase first, so an empty result means that this key press bought nothing.
  // Settle is needed because the key may close a view.
  const auto buysByKey = [&] {
    bought.clear();
    Player.Types(Key::Enter);
    Step(2);
    Settle();
    return bought;
  };
  // The sample product has its ButtonKey switched off, so a test decides which buttons take part.
  const auto giveKey = [](const char* name) { Shown<ButtonKey>(name).SetEnabled(true); };

  EXPECT_EQ(buysByKey(), "");
  giveKey("Boards/Buy");  // A second choice.
  EXPECT_EQ(buysByKey(), "Boards");
  // "Boards" still has its key, but it is marked as a second choice and gives way to "Box".
  giveKey("Box/Buy");
  EXPECT_EQ(buysByKey(), "Box");
  // Two purchases, two clicks: the first Enter, with no key switched on, gave no sound either.
  EXPECT_EQ(sounds, 2);

  Open("090_Dialog");
  // Enter closes the dialog and doesn't reach the shop behind it, where two buttons have the key.
  EXPECT_EQ(buysByKey(), "");
  EXPECT_EQ(Navigator().CurrentView()->Name(), "200_SampleShop");

  // "Keys" is a first choice like "Box", so neither wins, and "Boards" doesn't step in for them.
  giveKey("Keys/Buy");
  EXPECT_EQ(buysByKey(), "") << "Of two, none is the obvious one.";
}

TEST_F(KitTest, TheWheelScrollsAListAlsoOverItsButtons) {
  Open("200_SampleShop");
  // The pointer must rest on the button before the wheel turns, so that the scroll starts there
  // and has to find its way to the list.
  Input::Inject::Hover(ScreenState::AreaOf(*Shown<TevoButton>("Box/Buy").Owner()).Center());
  Input::Inject::Scroll({0, -2});
  Step(10);
  // A position of 1 is the top of the list, so a lower value means that it moved down.
  EXPECT_LT(Shown<ScrollView>("List").VerticalPosition(), 0.9f);
}

TEST_F(KitTest, StopsAreMarkedAsTheFillReachesThem) {
  Open("750_SampleReward");
  auto& line = Shown<ProgressBar>("Column/Stops");
  // The stops lie at thirds. At 1/3 the first is reached exactly and counts, at .66 the second, at
  // about .667, is still ahead, and at 1 all three are done.
  for (const auto& [value, done] : {std::pair(0.f, 0u), {1.f / 3, 1u}, {.66f, 1u}, {1.f, 3u}}) {
    line.SetValue(value);
    line.UpdateVisuals(true);
    Step();
    EXPECT_EQ(ScreenState().Find("Stops/Done").size(), done) << value;
  }
}

TEST_F(KitTest, AStageShowsModelsOfAnySizeWholeAndAsLargeAsFit) {
  // The ground is plain black, so a pixel of another colour belongs to the model.
  Harness::AddResource(
      "Bare", R"({"type": "Scene", "objects": [{"name": "Canvas", "components": ["Rectangle", "Canvas"], "children": [
    {"name": "Ground", "components": ["Rectangle", {"type": "Graphic", "color": "#000000"}]}, {"name": "Stage", "use": "ModelStage"}]}]})");
  // Size and place are both off: four times as large and far from the origin here, a fifth of the
  // size below. A stage with a fixed camera would miss one or crop it.
  Harness::AddResource(
      "Giant",
      R"({"type": "Template", "root": {"children": [{"use": "DexlinFigure", "scale": 4, "position": [9, -30, 0]}]}})");
  Harness::AddResource("Dwarf", R"({"type": "Template", "root": {"children": [{"use": "Dais", "scale": 0.2}]}})");
  // A small screen keeps the scan short, at 108 by 192 or 20736 pixels.
  Screen::SetSize(108, 192);
  Scenes::Load("Bare");
  Step();
  for (const char* model : {"Giant", "Dwarf"}) {
    Shown<ModelStage>("Stage").Show(Resources::LoadTemplate(model));
    Step();
    const Pixels picture = Screen::Capture();
    // The bounds start inside out. If nothing was drawn they stay so, and the extent becomes 0 - 1
    // = -1, which fails the size check below.
    Vector2 min(1), max(0);
    for (int y = 0; y < picture.Height; ++y) {
      for (int x = 0; x < picture.Width; ++x) {
        if (picture.At(x, y) == Color32(0, 0, 0)) continue;
        min = glm::min(min, Vector2(x, y) / Screen::Size());
        // Adds 1 to reach the pixel's far edge: column 107 of 108 gives 1, so a model that touches
        // the border leaves no margin and fails.
        max = glm::max(max, Vector2(x + 1, y + 1) / Screen::Size());
      }
    }
    // The smallest of the four margins must be above zero, so the model is whole.
    EXPECT_GT(std::min({min.x, min.y, 1 - max.x, 1 - max.y}), 0) << model;
    // Only the longer side has to fill the stage, since the model's shape decides whether width or
    // height is the limit.
    EXPECT_GT(std::max(max.x - min.x, max.y - min.y), 0.6f) << model;
  }
}

}  // namespace
}  // namespace Tevo::Components::UI
