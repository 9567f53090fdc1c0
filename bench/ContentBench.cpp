#include <benchmark/benchmark.h>

#include <chrono>

#include "app/GameTypes.h"
#include "harness/Content.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/loop/Engine.h"

namespace {

using namespace Platform;
using Milliseconds = std::chrono::duration<double, std::milli>;

constexpr const char* Theme = "AssetBundles/android/theme/newyork";

/// `load` gives the longest time for which it held the main thread.
void Measure(benchmark::State& state, double (*load)(Engine&)) {
  double longest = 0;
  for (auto _ : state) {
    Engine engine({.IsStepped = false});
    Tevo::RegisterGameTypes();
    Harness::OpenGameContent();
    longest += load(engine);
  }
  state.counters["longest_frame_ms"] = benchmark::Counter(longest, benchmark::Counter::kAvgIterations);
}

template <class Work>
double TimeOf(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return Milliseconds(std::chrono::steady_clock::now() - start).count();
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
BENCHMARK(AThemeAtOnce)->Unit(benchmark::kMillisecond);
BENCHMARK(AThemeOverFrames)->Unit(benchmark::kMillisecond);

}  // namespace
