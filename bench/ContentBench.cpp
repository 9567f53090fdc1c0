// Opening the game's content, and loading a city's theme: at once, and over frames as the game does it. The latter
// also makes the models, on other threads; at once they are left until something needs them.
#include <benchmark/benchmark.h>

#include <chrono>

#include "FrameLaps.h"
#include "app/GameTypes.h"
#include "harness/Content.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/loop/Engine.h"
#include "platform/storage/Path.h"

namespace {

using namespace Platform;

const std::string Theme = Path::Join(BundleFile::BundlesFolder, "theme/newyork");

/// Times `load` alone, which may step frames, and the longest of them on the main thread.
void Measure(benchmark::State& state, void (*load)(Engine&)) {
  double longest = 0;
  for (auto _ : state) {
    Engine engine({.IsStepped = false});
    Tevo::RegisterGameTypes();
    Harness::OpenGameContent();
    const auto start = std::chrono::steady_clock::now();
    longest += Harness::Percentile(Harness::FrameLaps::Of([&] { load(engine); }), 100);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  state.counters["longest_frame_ms"] = benchmark::Counter(longest, benchmark::Counter::kAvgIterations);
}

void OpeningTheResources(benchmark::State& state) {
  for (auto _ : state) {
    const Engine engine;
    Harness::OpenGameContent();
  }
}

void AThemeAtOnce(benchmark::State& state) {
  Measure(state, [](Engine&) { AssetBundle::Open(Theme)->LoadAllAssets(); });
}

void AThemeOverFrames(benchmark::State& state) {
  Measure(state, [](Engine& engine) {
    BundleRequest opening(Theme);
    while (!opening.IsDone()) engine.StepFrame(0.02);
    const AssetBundle::Request request = opening.Bundle()->LoadAllAssetsAsync();
    while (!request->IsDone) engine.StepFrame(0.02);
  });
}

BENCHMARK(OpeningTheResources)->Unit(benchmark::kMillisecond);
BENCHMARK(AThemeAtOnce)->Unit(benchmark::kMillisecond)->UseManualTime();
BENCHMARK(AThemeOverFrames)->Unit(benchmark::kMillisecond)->UseManualTime();

}  // namespace
