#include <gmock/gmock.h>

#include <cstdlib>
#include <set>

#include "harness/game/RunTest.h"
#include "platform/input/Input.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Files.h"
#include "run/goals/MissionTargetHelper.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/VaskorChunk.h"
#include "track/route/QuickPlayManager.h"
#include "track/route/RouteGenerationSystem.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

constexpr int StepsPerSecond = 50;

class JourneyTest : public Harness::RunTest {
 protected:
  /// The kind of scenery around the runner.
  std::string Place() const {
    const auto& builder = *Named<RouteGenerationSystem>("RouteGenerationSystem")->Context().ChunkBuilder;
    const auto* chunk = dynamic_cast<VaskorChunk*>(builder.FindCurrentChunk(Feet()));
    return chunk && chunk->LastBoundaryType() ? chunk->LastBoundaryType()->Name() : "";
  }

  /// For contact sheets: only when SCREENSHOTS names a folder.
  static void Photograph(const std::string& name) {
    if (const char* folder = std::getenv("SCREENSHOTS"))
      Files::Write(Format("{0}/{1}.png", folder, name), Screen::Capture().EncodePng(), {.CreateFolders = true});
  }
};

/// On a route of nothing but rails.
class TrackPieceTest : public Harness::RunTest {
 protected:
  void SetUp() override {
    const auto layOnlyRails = [] {
      const Handle plain = Resources::LoadTemplate("track/chunks/plain/Plain");
      RunnerCore::BuildingBlocks::QuickPlayChunkManager::SetAsset(plain->GetComponent<Chunk>());
    };
    ASSERT_TRUE(StartsRunning({.BeforeFirstFrame = layOnlyRails}));
    Named<MissionTargetHelper>("MissionTargetHelper")->TargetUpdate.Add([this](MissionTarget target, int) {
      Counted.insert(target);
    });
    RunFor(4);  // A run begins with a stumble.
  }

  void Put(const std::string& piece, Vector3 ahead) {
    Instantiate(Resources::LoadTemplate("track/pieces/" + piece), {ahead + Axis::Forward * Feet().z, {}});
  }
  void RunFor(float seconds) { Step(int(seconds * StepsPerSecond)); }

  std::multiset<MissionTarget> Counted;
};

TEST_F(TrackPieceTest, BushesAndSignalsOnlyTripHimAndCountForMissions) {
  Put("Bush", {0, 0, 30});
  RunFor(4);
  EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoBushes), 1u);

  Put("Signal", {10, 0, 20});
  RunFor(1);
  EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoLights), 0u) << "It stands clear of the lane.";
  // Wherever in a change of lane he meets one.
  for (const float ahead : {12.f, 15.f, 18.f, 21.f}) {
    SCOPED_TRACE(ahead);
    Counted.clear();
    const bool goesRight = Feet().x < 10;
    Put("Signal", {10, 0, ahead});
    Input::Inject::KeyPress(goesRight ? Key::Right : Key::Left);
    RunFor(3.5f);
    EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoLights), 1u);
    ASSERT_TRUE(Stumble().IsAlive());
    ASSERT_GT(Motor().Velocity.z, 100);
  }
}

TEST_F(TrackPieceTest, ATumblerTripsWhoeverBrushesItButNobodyWhoPasses) {
  int stumbles = 0;
  Stumble().OnStumble.Add([&](const DeathCause& cause) {
    ++stumbles;
    EXPECT_EQ(cause.EntityType->Name(), "TumblerEntity");
  });
  Put("Tumbler", {10, 0, 20});
  RunFor(1);
  EXPECT_EQ(stumbles, 0);
  Put("Tumbler", {10, 0, 16});
  Input::Inject::KeyPress(Key::Right);
  RunFor(1);
  EXPECT_EQ(stumbles, 1);
  EXPECT_TRUE(Stumble().IsAlive());
  EXPECT_GT(Motor().Velocity.z, 100);
}

TEST_F(TrackPieceTest, ATapPadHoldsHimThroughSwipesAndThenThrowsHimOverATrain) {
  Put("TapPadToGround", {0, 0, 30});
  Put("Train2", {0, 0, 110});
  RunFor(1);
  const Vector3 held = Feet();
  for (const auto key : {Key::Up, Key::Left, Key::Down}) {
    Input::Inject::KeyPress(key);
    RunFor(1);
    EXPECT_LT(glm::distance(Feet(), held), 4);
  }
  Input::Inject::KeyPress(Key::Space);
  RunFor(2);
  EXPECT_GT(Feet().z, held.z + 300);
  EXPECT_NEAR(Feet().x, 0, .1f);
  EXPECT_TRUE(Stumble().IsAlive());
  EXPECT_EQ(Counted.count(MissionTarget::JumpTrains), 1u);
}

TEST_F(TrackPieceTest, AHoopShootsHimFarOffTheEndOfARoof) {
  const float roofEnd = Feet().z + 115;
  Put("Train2", {0, 0, -20});
  Put("SpeedHoop", {0, 28, 115});
  Motor().Teleport(Feet() + Axis::Up * 28.5f);
  ASSERT_TRUE(StepUntil([&] { return Feet().z > roofEnd && Feet().y < 1; }));
  EXPECT_NEAR(Feet().z - roofEnd, 135, 15);
}

class CityJourneyTest : public JourneyTest, public WithParamInterface<std::string> {};

std::vector<std::string> ThemesOfCities() {
  std::vector<std::string> themes;
  for (const auto& folder : std::filesystem::directory_iterator(Harness::SourceFolder() / "content/bundles/theme"))
    if (folder.path().filename() != "each") themes.push_back(folder.path().filename());
  std::ranges::sort(themes);
  return themes;
}

TEST_P(CityJourneyTest, FiveMinutesLeadThroughManyPlacesWithinTheBudgetAtFullDetail) {
  const std::string& theme = GetParam();
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran, .Seed = 100}));
  ASSERT_TRUE(TravelsTo(theme));
  RenderSettings& settings = RenderSettings::Current();
  EXPECT_EQ(ToHexRgb(settings.FogColor), ToHexRgb(settings.Skybox->GetColor("_Horizon")));
  settings.Quality = {};
  Photograph(theme + "-home");

  ASSERT_TRUE(RunsAgain());
  std::set<std::string> places;
  int mostTriangles = 0, mostDrawCalls = 0;
  for (int step = 0; step < 300 * StepsPerSecond; ++step) {
    BotStep();
    ASSERT_NE(State(), "Idle");
    mostTriangles = std::max(mostTriangles, ModuleOf<Graphics>().LastFrame().TriangleCount());
    mostDrawCalls = std::max(mostDrawCalls, ModuleOf<Graphics>().LastFrame().DrawCallCount());
    if (step % (15 * StepsPerSecond) != 4 * StepsPerSecond) continue;
    places.insert(Place());
    Photograph(Format("{0}-{1:000}", theme, step / StepsPerSecond));
  }
  EXPECT_THAT(places, SizeIs(Ge(5)));
  EXPECT_LE(mostTriangles, 150'000);
  EXPECT_LE(mostDrawCalls, 150);
  RecordProperty("triangles", mostTriangles);
  RecordProperty("drawCalls", mostDrawCalls);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(City, CityJourneyTest, ValuesIn(ThemesOfCities()),
                         [](const auto& city) { return city.param; });

}  // namespace
}  // namespace Tevo::Vaskor
