/*
 * Asks the route generator for landings along 48,000 units of track and measures how far each lies
 * from the place wanted. The theme has to be loaded before the route is prepared with it, and the
 * route must be idle before a landing is scheduled. Single misses may be large, but their average
 * must stay near zero.
 */
#include <gmock/gmock.h>

#include <numeric>

#include "assets/bundles/AssetBundleSystem.h"
#include "core/channels/EventChannel.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "run/RunTypes.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

using LandingsTest = Harness::EngineTest;

TEST_F(LandingsTest, OnTheRealTrackTheyComeSoonAndOnAverageWhereTheyAreWanted) {
  RegisterRunTypes();
  Harness::OpenGameContent();
  AssetBundleSystem::Instance()->Initialize();
  const Handle themes = Resources::Load<ThemeSystem>("track/ThemeSystem");
  themes->SelectDefault();
  ASSERT_TRUE(StepUntil([&] { return !themes->IsBusy(); }));
  const Handle route = Resources::Load<RouteGenerationSystem>("track/RouteGenerationSystem");
  route->Initialize();
  route->PrepareTheme(themes->Theme());
  route->Prepare(11, Resources::Load<RouteConfig>("track/RouteConfig"));

  std::optional<float> landing;
  Resources::Load<Common::EventChannelFloat>("track/LandingPlaced")->AddListener(route, [&](float z) { landing = z; });
  std::vector<float> misses;
  for (float z = 0; z < 48'000; z += 2400) {
    // The generator works on when Process is called, so the predicate calls it in each step and
    // then asks whether it is done.
    ASSERT_TRUE(StepUntil([&] { return route->Process({0, 0, z}), !route->IsWorking(); }));
    // The shortest flight of a jetpack.
    const float wanted = z + 1540;
    // Forgets the landing of the round before, which would otherwise end the wait below at once.
    landing.reset();
    Resources::Load<Common::EventChannelFloat>("track/ScheduleLanding")->Raise(wanted);
    ASSERT_TRUE(StepUntil([&] { return route->Process({0, 0, z}), landing.has_value(); }, 100));
    // Positive means too far: at z 2400 the landing is wanted at 3940, and one placed at 4000
    // misses by 60.
    misses.push_back(*landing - wanted);
  }
  EXPECT_THAT(misses, Each(AllOf(Gt(-350), Lt(600))));
  EXPECT_NEAR(std::accumulate(misses.begin(), misses.end(), 0.f) / misses.size(), 0, 100);
}

}  // namespace
}  // namespace Tevo::Vaskor
