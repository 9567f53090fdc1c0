// Opening the game's content, and loading a city's theme: at once, and over frames as the game does it. The latter
// also makes the models, on other threads; at once they are left until something needs them.
#include <benchmark/benchmark.h>

#include <chrono>

#include "app/GameTypes.h"
#include "harness/Content.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/loop/Engine.h"
#include "platform/storage/Path.h"

namespace {

using namespace Platform;
using Milliseconds = std::chrono::duration<double, std::milli>;

const std::string Theme = Path::Join(BundleFile::BundlesFolder, "theme/newyork");

template <class Work>
double TimeOf(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return Milliseconds(std::chrono::steady_clock::now() - start).count();
}

/// `load` gives the longest time for which it held the main thread.
void Measure(benchmark::State& state, double (*load)(Engine&)) {
  double longest = 0;
  for (auto _ : state) {
    Engine engine({.IsStepped = false});
    Tevo::RegisterGameTypes();
    Harness::OpenGameContent();
    state.SetIterationTime(TimeOf([&] { longest += load(engine); }) / 1000);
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
  Measure(state, [](Engine&) { return TimeOf([] { AssetBundle::Open(Theme)->LoadAllAssets(); }); });
}

void AThemeOverFrames(benchmark::State& state) {
  Measure(state, [](Engine& engine) {
    double longest = 0;
    const auto step = [&] { longest = std::max(longest, TimeOf([&] { engine.StepFrame(0.02); })); };
    BundleRequest opening(Theme);
    while (!opening.IsDone()) step();
    const AssetBundle::Request request = opening.Bundle()->LoadAllAssetsAsync();
    while (!request->IsDone) step();
    return longest;
  });
}

BENCHMARK(OpeningTheResources)->Unit(benchmark::kMillisecond);
BENCHMARK(AThemeAtOnce)->Unit(benchmark::kMillisecond)->UseManualTime();
BENCHMARK(AThemeOverFrames)->Unit(benchmark::kMillisecond)->UseManualTime();

}  // namespace
