/*
 * Times the building of an endless track around a runner who moves through it. BuildFirstTrack
 * loads the theme, prepares the route and steps the engine until the first stretch stands; only
 * then is the runner started. From there each iteration is one step of motor and route followed by
 * one engine frame, and two Samples keep the cost of these halves apart until they are reported.
 */
#include <benchmark/benchmark.h>

#include <ctime>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/pooling/PoolManager.h"
#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "platform/content/Resources.h"
#include "platform/loop/Engine.h"
#include "platform/objects/Instantiate.h"
#include "run/RunTypes.h"
#include "runner/character/CharacterMotor.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

constexpr double StepSeconds = 0.02;

/// The cost of each of many pieces of work.
class Samples {
 public:
  template <class Work>
  void Measure(const Work& work) {
    const Harness::AllocationCounter allocations;
    const double start = CpuMilliseconds();
    work();
    // The time is taken before either vector grows, and Count() is evaluated before push_back
    // runs, so the bookkeeping does not show up in the sample.
    const double milliseconds = CpuMilliseconds() - start;
    _allocations.push_back(static_cast<double>(allocations.Count()));
    _milliseconds.push_back(milliseconds);
  }

  void Report(benchmark::State& state, const std::string& name) {
    state.counters[name + " ms median"] = Percentile(_milliseconds, 0.5);
    state.counters[name + " ms 99.9%"] = Percentile(_milliseconds, 0.999);
    state.counters[name + " allocations 99%"] = Percentile(_allocations, 0.99);
    state.counters[name + " allocations most"] = Percentile(_allocations, 1);
  }

 private:
  // CPU time of the calling thread alone: jobs on other threads and time spent waiting are not in
  // it.
  static double CpuMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
  }
  // Sorts in place, so the samples lose their order, and needs at least one of them. The share
  // runs from 0 to 1 and the index is rounded down: of 30,000 samples, 0.999 picks index 29,969
  // and 1 the largest.
  static double Percentile(std::vector<double>& values, double share) {
    std::sort(values.begin(), values.end());
    return values[static_cast<std::size_t>(share * (values.size() - 1))];
  }

  std::vector<double> _milliseconds;
  std::vector<double> _allocations;
};

Handle<RouteGenerationSystem> BuildFirstTrack(Engine& engine) {
  Components::Pooling::PoolManager::SetBalancingEnabled(true);
  AssetBundleSystem::Instance()->Initialize();
  const Handle themes = Resources::Load<ThemeSystem>("track/ThemeSystem");
  // Selecting a theme only begins the work; frames have to pass until it is no longer busy, and
  // PrepareTheme below needs the result.
  for (themes->SelectDefault(); themes->IsBusy();) engine.StepFrame(StepSeconds);

  const Handle route = Resources::Load<RouteGenerationSystem>("track/RouteGenerationSystem");
  route->Initialize();
  route->PrepareTheme(themes->Theme());
  route->Prepare(1, Resources::Load<RouteConfig>("track/RouteConfig"));
  // The route is worked on in turns with the engine's frames, from the default position, as no
  // runner has started yet.
  for (; route->IsWorking(); engine.StepFrame(StepSeconds)) route->Process({});
  return route;
}

/// Ten minutes of a runner who passes through everything, with no camera. "step" is the motor and the route, "rest" the
/// rest of the frame: physics and the jobs that build the track.
void TenMinutesOfTrack(benchmark::State& state) {
  Engine engine;
  RegisterRunTypes();
  Harness::OpenGameContent();
  auto* runner = Instantiate(Resources::LoadTemplate("runner/Runner"))->GetComponent<CharacterMotor>();
  const Handle route = BuildFirstTrack(engine);
  runner->ResetMotor(false);
  runner->StartMotor(0);
  runner->SetColliderEnable(false);

  Samples steps, rest;
  for (auto _ : state) {
    steps.Measure([&] {
      runner->UpdateMovement();
      // The motor has moved by now, so the route sees this step's position. When the world is due
      // for a reset, runner and route shift by the same distance and keep their places relative to
      // each other.
      route->Process(runner->WorldBodyCenterPosition());
      if (!route->ShouldResetWorld()) return;
      runner->WorldReposition(route->WorldResetDistance());
      route->WorldReposition(route->WorldResetDistance());
    });
    rest.Measure([&] { engine.StepFrame(StepSeconds); });
  }
  steps.Report(state, "step");
  rest.Report(state, "rest");
  state.counters["distance"] = runner->WorldPlacerPosition().z - route->StartPos().z;
}
// 30,000 steps of 0.02 seconds make the 600 seconds of the run.
BENCHMARK(TenMinutesOfTrack)->Iterations(30000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Tevo::Vaskor
