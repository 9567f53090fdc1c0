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
  state.counters["allocations"] = allocations;
  state.counters["draw calls"] = plan.DrawCallCount();
  state.counters["unbatched"] = plan.Instances.size();
  state.counters["triangles"] = plan.TriangleCount();
}
BENCHMARK(StreetFrameWithoutPixels)->Unit(benchmark::kMillisecond);

/// Drawn at 540 by 960 and read back; the argument is the quality level.
void StreetFrameWithPixels(benchmark::State& state) {
  Engine engine;
  OpenContent();
  Harness::Street().AddTraffic();
  RenderSettings::Current().QualityLevel = int(state.range());
  Screen::Capture();
  for (auto _ : state) benchmark::DoNotOptimize(Screen::Capture());
  state.SetLabel(ModuleOf<Graphics>().Card().Name);
}
BENCHMARK(StreetFrameWithPixels)->Arg(0)->Arg(2)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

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
