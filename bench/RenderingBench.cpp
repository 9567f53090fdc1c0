// A frame of a full street: without pixels, where "unbatched" counts the draw calls that it would take without batches,
// and drawn at each quality level, where -1 is full detail without smooth edges. And making all the models of a city.
#include <benchmark/benchmark.h>

#include "art/ArtTypes.h"
#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "harness/Street.h"
#include "platform/loop/Engine.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/Screen.h"

namespace {

using namespace Platform;

void OpenContent() {
  Tevo::RegisterArtTypes();
  Harness::OpenGameContent();
}

/// Culling, sorting and batching a full street. The rival is a draw call for each thing seen.
void StreetFrameWithoutPixels(benchmark::State& state) {
  Engine engine;
  OpenContent();
  Harness::Street().AddTraffic();
  engine.StepFrame(.02);
  std::int64_t allocations = 0;
  for (auto _ : state) {
    const Harness::AllocationCounter counter;
    engine.StepFrame(.02);
    allocations += counter.Count();
  }
  const FramePlan& plan = ModuleOf<Graphics>().LastFrame();
  state.counters["allocations"] = benchmark::Counter(allocations, benchmark::Counter::kAvgIterations);
  state.counters["draw calls"] = plan.DrawCallCount();
  state.counters["unbatched"] = plan.Instances.size();
  state.counters["triangles"] = plan.TriangleCount();
}
BENCHMARK(StreetFrameWithoutPixels)->Unit(benchmark::kMillisecond);

/// Drawn at 540 by 960 and read back; the argument is the quality level. The rival, -1, is full detail without
/// smooth edges.
void StreetFrameWithPixels(benchmark::State& state) {
  Engine engine;
  OpenContent();
  Harness::Street().AddTraffic();
  RenderSettings::Current().SetQualityLevel(int(state.range()));
  if (state.range() < 0) RenderSettings::Current().Quality = {};
  Screen::Capture();
  for (auto _ : state) benchmark::DoNotOptimize(Screen::Capture());
  state.counters["triangles"] = ModuleOf<Graphics>().LastFrame().TriangleCount();
  state.SetLabel(ModuleOf<Graphics>().Card().Name);
}
BENCHMARK(StreetFrameWithPixels)->ArgName("quality")->DenseRange(-1, 4)->Unit(benchmark::kMillisecond)->UseRealTime();

/// From nothing to every model of the street, at all levels of detail.
void ModellingACity(benchmark::State& state) {
  for (auto _ : state) {
    Engine engine;
    OpenContent();
    Harness::Street().AddTraffic();
  }
}
BENCHMARK(ModellingACity)->Unit(benchmark::kMillisecond);

}  // namespace
