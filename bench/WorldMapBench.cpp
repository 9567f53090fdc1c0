// A frame of the world map while a finger turns the globe, beside a frame of the home screen: without pixels, and
// drawn in software.
#include <benchmark/benchmark.h>

#include <cmath>

#include "harness/game/GameTest.h"
#include "platform/input/Input.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"

namespace {

using namespace Platform;

class MapVisit : public Harness::GameTest {
 public:
  void Measure(benchmark::State& state, bool isOnTheMap) {
    if (!StartsAtHome({.Save = Harness::Save::Veteran, .DrawsPixels = state.range(0) != 0}))
      return state.SkipWithError("The game does not start.");
    // For the home screen the first operand is false, so nothing is opened or pressed.
    if (isOnTheMap && !(Opens("400_WorldMap") && Player().Presses("ListToggle")))
      return state.SkipWithError("The map does not open.");
    StepSeconds(1);

    const Vector2 grip(150, 640);
    // The finger goes down once and stays down; the moves below carry the same id, 0, and so
    // continue one drag.
    if (isOnTheMap) Input::Inject::TouchDown(0, grip);
    float angle = 0;
    for (auto _ : state) {
      angle += .05f;
      // A circle of radius 120 around (150, 520). The -1 makes the offset zero at angle 0, so the
      // drag starts at the grip without a jump. Each frame moves the finger about 6 units, and 200
      // frames make some 1.6 turns.
      if (isOnTheMap) Input::Inject::TouchMove(0, grip + 120.f * Vector2(std::sin(angle), std::cos(angle) - 1));
      Step();
    }
    state.counters["draw calls"] = ModuleOf<Graphics>().LastFrame().DrawCallCount();
    state.counters["triangles"] = ModuleOf<Graphics>().LastFrame().TriangleCount();
  }

 private:
  // Empty, as the fixture demands a body but Measure is called directly.
  void TestBody() override {}
};

void GlobeFrame(benchmark::State& state) { MapVisit().Measure(state, true); }
void HomeFrame(benchmark::State& state) { MapVisit().Measure(state, false); }

void WithAndWithoutPixels(benchmark::internal::Benchmark* benchmark) {
  benchmark->ArgName("pixels")->Arg(0)->Arg(1)->Iterations(200)->Unit(benchmark::kMillisecond);
}
BENCHMARK(GlobeFrame)->Apply(WithAndWithoutPixels);
BENCHMARK(HomeFrame)->Apply(WithAndWithoutPixels);

}  // namespace
