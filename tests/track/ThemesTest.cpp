/*
 * Checks the loading, sharing and clearing of themes, and the scenery that a theme puts around the
 * runner. The loading tests select a theme, step until ThemeSystem is no longer busy, and then
 * compare the callbacks gathered in Heard with the current theme. The background and effect tests
 * skip loading: they hand a theme straight to the route's UpdateTheme, and controllers in the
 * scene take it from there.
 */
#include "assets/bundles/AssetBundleSystem.h"
#include "core/channels/EventChannel.h"
#include "harness/Content.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/TrackTest.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

class ThemeSystemTest : public TrackTest {
 protected:
  // Kept out of the fixture's construction so that a test can also select a theme while no bundles
  // are open.
  void OpenBundles() { AssetBundleSystem::Instance()->Initialize(CreateAsset<AbsConfig>()); }
  void Select(const std::string& id) {
    Themes->SelectTheme(
        id, [this](const Handle<ThemeConfig>& theme) { Heard.push_back(theme->Name()); },
        [this] { Heard.push_back("error"); });
  }
  void Finish() {
    ASSERT_TRUE(StepUntil([this] { return !Themes->IsBusy(); }));
  }

  // Declared before Themes, so the files are in place when the theme system is created and outlive
  // it at the end.
  Harness::TestPackage Package{
      {{"resources/AssetBundleSystem.json", R"({"type": "Template", "root": {"components": ["AssetBundleSystem"]}})"},
       {"bundles/theme/newyork/newyork_Config.json", R"({"type": "ThemeConfig"})"},
       {"bundles/theme/seoul/Seoul_Config.json", R"({"type": "ThemeConfig"})"}}};
  ThemeSystem* Themes = CreateAsset<ThemeSystem>();
  std::vector<std::string> Heard;
};

TEST_F(ThemeSystemTest, CallersShareALoadAndTheReplacedThemeGoesAtCleanup) {
  OpenBundles();
  int loads = 0;
  Themes->OnRequestResolved.Add([&] { ++loads; });
  Select("Seoul");
  // Asks again before the first load has finished. Both callers must be answered by that one load.
  Select("Seoul");
  EXPECT_TRUE(Themes->IsBeingDownloaded("Seoul"));
  Finish();
  EXPECT_THAT(Heard, ElementsAre("Seoul_Config", "Seoul_Config"));
  EXPECT_EQ(loads, 1);

  const Handle seoul = Themes->Theme();
  Themes->SelectDefault();
  Finish();
  // The replaced theme is still alive after the switch; Cleanup is what lets it go.
  EXPECT_TRUE(seoul);
  Themes->Cleanup();
  EXPECT_FALSE(seoul);
  EXPECT_EQ(KindOf(Themes->Theme()), "newyork_Config");
}

TEST_F(ThemeSystemTest, CachingNeverCostsTheSelectedTheme) {
  OpenBundles();
  Themes->CacheTheme("Seoul");
  Select("Seoul");
  Finish();
  Handle<ThemeConfig> cached;
  // Caching the selected theme must not mark it for removal, while newyork is cached without being
  // selected and is dropped by Cleanup.
  Themes->CacheTheme("Seoul");
  Themes->CacheTheme("newyork", [&](const Handle<ThemeConfig>& theme) { cached = theme; });
  Finish();
  Themes->Cleanup();
  EXPECT_EQ(KindOf(Themes->Theme()), "Seoul_Config");
  // A plain check for an empty handle would also pass if the callback had never run.
  EXPECT_TRUE(cached.WasDestroyed());
}

TEST_F(ThemeSystemTest, AFailingThemeFallsBackOnce) {
  // Without open bundles the error arrives within the call, and nothing is left loading or
  // selected.
  Select("Seoul");
  EXPECT_THAT(Heard, ElementsAre("error"));
  EXPECT_FALSE(Themes->IsBusy() || Themes->Theme());

  OpenBundles();
  Select("atlantis");
  Finish();
  // The caller hears one error and not the name of the fallback, though the default theme is in
  // place afterwards.
  EXPECT_THAT(Heard, ElementsAre("error", "error"));
  EXPECT_EQ(KindOf(Themes->Theme()), "newyork_Config");
}

/// As wide as its object's scale.
struct Panel : Renderer {
  // Takes the size from the scale, so the Hill's scale of 200 makes it 200 wide and a scale of 0
  // gives a piece without width.
  Bounds WorldBounds() const override { return {Owner()->Position(), Owner()->LocalScale()}; }
  void Draw(DrawList&, int, Material&) override {}
};

class BackgroundTest : public TrackTest {
 protected:
  BackgroundTest() {
    // Panel must be registered before the assets below can name it as a component.
    RegisterDerived<Panel, Renderer>();
    Author(R"(
      {"name": "Hill", "root": {"scale": 200, "components": ["Panel", {"type": "BackgroundLayerObject", "renderer": "#"}]}},
      {"name": "Dune", "extends": "Hill"}, {"name": "Pole", "extends": "Hill", "root": {"scale": [0, 1, 1]}},
      {"name": "Route", "type": "RouteGenerationSystem"},
      {"name": "Horizon", "root": {"components": [{"type": "BackgroundController", "routeGenerationSystem": "@Route",
        "mainCharacterSystem": "@Main", "baseMaterial": {"type": "Material"}}]}})");
    Runner = AddRunner();
    Horizon = Make("Horizon");
  }

  // The limits make each layer 800 wide, from -400 to 400.
  void Show(const std::string& name, const std::string& layers) {
    Author(R"({"name": ")" + name + R"(", "type": "ThemeConfig", "Limits": [-400, 400], "BackgroundLayers": [)" +
           layers + "]}");
    Get<RouteGenerationSystem>("Route")->UpdateTheme(Get<ThemeConfig>(name));
  }
  // Gives the x of each active piece in child order, rounded to hide small float errors from the
  // movement.
  std::vector<float> Places() const {
    std::vector<float> places;
    for (const SceneObject* piece : Horizon->Children())
      if (piece->IsActive()) places.push_back(std::round(piece->LocalPosition().x));
    return places;
  }

  CharacterMotor* Runner;
  SceneObject* Horizon;
};

TEST_F(BackgroundTest, AFilledLayerStaysAheadAndWrapsWithoutAGap) {
  Show("Desert", R"({"Templates": ["@Hill", "@Dune"], "Style": "FillSequential", "Speed": 0.5, "Tint": "#F00"})");
  EXPECT_EQ(Shown(Horizon), "Hill Dune Hill Dune");
  // Four pieces of 200 fill the 800 units, with centres 200 apart.
  EXPECT_THAT(Places(), ElementsAre(-300, -100, 100, 300));
  EXPECT_EQ(Horizon->Child(3)->GetComponent<Renderer>()->SharedMaterial()->MainColor(), Colors::Red);

  Runner->Teleport({20, 0, 50});
  Runner->Velocity.z = 1000;
  Step(35);
  // The horizon stands 1000 ahead of the runner's 50 and does not follow its sideways 20.
  EXPECT_EQ(Horizon->Position(), Vector3(0, 0, 1050));
  // Each piece has moved by 350, or 10 a step, and one that leaves on the right comes back 800
  // further left: 100 + 350 = 450 becomes -350.
  EXPECT_THAT(Places(), ElementsAre(50, 250, -350, -150));
}

TEST_F(BackgroundTest, ASingleLayerShowsOnePieceAtATimeAndBadDataEnds) {
  // The first layer has a piece without width, which could never fill the limits, and the second
  // has no templates at all. The step after it shows that updating such a theme goes on without
  // further errors.
  Show("Broken", R"({"Templates": ["@Pole"]}, {"Style": "SingleRandom", "Speed": 1})");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("The background object Pole has no width"));
  Step();

  Show("Sea", R"({"Templates": ["@Hill", "@Dune"], "Style": "SingleSequential", "Speed": 1})");
  EXPECT_EQ(Shown(Horizon), "Hill");
  Runner->Velocity.z = 1500;
  Step(15);
  EXPECT_EQ(Shown(Horizon), "Dune");
  // Speed and velocity make a step 30 here, three times that of the filled layer, so Dune is one
  // step in from the left limit of -400.
  EXPECT_THAT(Places(), ElementsAre(-370));
}

TEST_F(BackgroundTest, AThemesEffectFollowsTheRunnerPlaysDuringRunsAndGoesWithTheTheme) {
  // Flakes starts inactive, and the play and stop effects just switch it, so Shown tells whether
  // the effect is playing.
  Author(R"({"name": "Started", "type": "EventChannel"}, {"name": "Ended", "type": "EventChannel"},
    {"name": "Snow", "root": {"children": [{"name": "Flakes", "active": false}], "components": [
      {"type": "ThemeEffectFollowPlayer", "gameStartedRun": "@Started", "gameEndedRun": "@Ended", "mainCharacterSystem": "@Main",
       "offset": [0, 0, 30], "playEffect": [["#Flakes", "SetActive", true]], "stopEffect": [["#Flakes", "SetActive", false]]}]}},
    {"name": "Air", "root": {"components": [{"type": "ThemeEffectsController", "routeGenerationSystem": "@Route"}]}},
    {"name": "Winter", "type": "ThemeConfig", "ThemeEffects": ["@Snow"]}, {"name": "Summer", "type": "ThemeConfig"})");
  const SceneObject* air = Make("Air");
  Get<RouteGenerationSystem>("Route")->UpdateTheme(Get<ThemeConfig>("Winter"));
  const SceneObject* snow = air->Child(0);
  Runner->Teleport({0, 0, 100});
  Get<Common::EventChannel>("Started")->Raise();
  Step();
  // The runner's 100 plus the offset of 30.
  EXPECT_EQ(snow->Position().z, 130);
  EXPECT_EQ(Shown(snow), "Flakes");
  Get<Common::EventChannel>("Ended")->Raise();
  EXPECT_EQ(Shown(snow), "");

  Get<RouteGenerationSystem>("Route")->UpdateTheme(Get<ThemeConfig>("Summer"));
  // Summer has no effects, so the snow must be removed and not merely stopped.
  EXPECT_EQ(air->ChildCount(), 0);
}

}  // namespace
}  // namespace Tevo::Vaskor
