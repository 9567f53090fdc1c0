/*
 * Lets the bot run for five minutes through each city theme found in the content folder and holds
 * the worst frame against a budget for triangles and draw calls. The folder listing supplies the
 * test parameters, so a new theme folder becomes a new case without a change here. On the way,
 * samples of the scenery are gathered to show variety, and can be photographed at the same
 * moments.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <set>

#include "harness/game/RunTest.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Files.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/VaskorChunk.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

constexpr int StepsPerSecond = 50;

/// The parameter is a city's theme.
class JourneyTest : public Harness::RunTest, public WithParamInterface<std::string> {
 protected:
  /// The kind of scenery around the runner.
  std::string Place() const {
    const auto& builder = *Named<RouteGenerationSystem>("RouteGenerationSystem")->Context().ChunkBuilder;
    // The cast yields null both for no chunk and for a chunk of another kind, and either reads as
    // an empty name, as does a chunk without a boundary type.
    const auto* chunk = dynamic_cast<VaskorChunk*>(builder.FindCurrentChunk(Feet()));
    return chunk && chunk->LastBoundaryType() ? chunk->LastBoundaryType()->Name() : "";
  }

  /// For contact sheets: only when SCREENSHOTS names a folder.
  static void Photograph(const std::string& name) {
    if (const char* folder = std::getenv("SCREENSHOTS"))
      Files::Write(Format("{0}/{1}.png", folder, name), Screen::Capture().EncodePng(), {.CreateFolders = true});
  }
};

std::vector<std::string> ThemesOfCities() {
  std::vector<std::string> themes;
  for (const auto& folder : std::filesystem::directory_iterator(Harness::SourceFolder() / "content/bundles/theme"))
    if (folder.path().filename() != "each") themes.push_back(folder.path().filename());
  // Directory order is unspecified, and sorting keeps the cases in the same order on every
  // machine.
  std::ranges::sort(themes);
  return themes;
}

TEST_P(JourneyTest, FiveMinutesLeadThroughManyPlacesWithinTheBudgetAtFullDetail) {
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
    // Samples come every 750 steps, first at step 200: seconds 4, 19, 34 and so on up to 289,
    // twenty in all.
    if (step % (15 * StepsPerSecond) != 4 * StepsPerSecond) continue;
    places.insert(Place());
    Photograph(Format("{0}-{1:000}", theme, step / StepsPerSecond));
  }
  EXPECT_THAT(places, SizeIs(Ge(5)));
  // The peaks are checked with EXPECT, so that both figures are still recorded when one is over
  // budget.
  EXPECT_LE(mostTriangles, 150'000);
  EXPECT_LE(mostDrawCalls, 150);
  RecordProperty("triangles", mostTriangles);
  RecordProperty("drawCalls", mostDrawCalls);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(City, JourneyTest, ValuesIn(ThemesOfCities()), [](const auto& city) { return city.param; });

}  // namespace
}  // namespace Tevo::Vaskor
