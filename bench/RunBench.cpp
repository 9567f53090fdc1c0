#include <benchmark/benchmark.h>

#include <ctime>

#include "harness/AllocationCounter.h"
#include "harness/game/RunTest.h"
#include "platform/loop/Module.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"

namespace Tevo::Vaskor {
namespace {

/// The tests' fixture, outside a test.
struct Game : Harness::RunTest {
  void TestBody() override {}
  using RunTest::Bot, RunTest::BotStep, RunTest::Motor, RunTest::State, RunTest::Step;
  using RunTest::Launch, RunTest::ReachesHome, RunTest::Relaunch, RunTest::StartsRunning, RunTest::StartsAtHome,
      RunTest::TravelsTo;
};

class Samples {
 public:
  void Add(double value) { _values.push_back(value); }
  double Percentile(double percent) {
    std::sort(_values.begin(), _values.end());
    return _values[static_cast<std::size_t>(percent / 100 * (_values.size() - 1))];
  }

 private:
  std::vector<double> _values;
};

/// The main thread's time and allocations between each Begin and End.
class Meter {
 public:
  void Begin() {
    _counter.emplace();
    _start = CpuMilliseconds();
  }
  void End() {
    const double milliseconds = CpuMilliseconds() - _start;
    Allocations.Add(static_cast<double>(_counter->Count()));
    Milliseconds.Add(milliseconds);
  }

  Samples Milliseconds, Allocations;

 private:
  static double CpuMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
  }

  std::optional<Harness::AllocationCounter> _counter;
  double _start = 0;
};

/// Measures the part of a frame that lies between two phases: its fixed step, with the physics.
struct StepMeter : Module, Meter {
  void RunPhase(FramePhase phase) override {
    if (phase == FramePhase::Input) Begin();
    if (phase == FramePhase::Pointers) End();
  }
};

/// The bot thinks between the frames, where it is not measured. A frame holds one step, the building of the track,
/// animation, interface and all of drawing but the pixels.
void TenMinutesOfRunning(benchmark::State& state) {
  Game game;
  if (!game.StartsRunning({.Save = Harness::Save::Veteran})) return state.SkipWithError("The run has not started.");
  Meter& steps = ModuleOf<StepMeter>();
  Meter frames;
  Samples drawCalls, triangles;

  for (auto _ : state) {
    frames.Begin();
    game.Step();
    frames.End();
    drawCalls.Add(ModuleOf<Graphics>().LastFrame().DrawCallCount());
    triangles.Add(ModuleOf<Graphics>().LastFrame().TriangleCount());
    game.Bot.Play(game.Motor());
    while (game.State() == "Dead") game.BotStep();
  }
  if (game.State() != "Playing") return state.SkipWithError("The bot has run out of revives.");

  state.counters["step ms 50%"] = steps.Milliseconds.Percentile(50);
  state.counters["step ms 99.9%"] = steps.Milliseconds.Percentile(99.9);
  state.counters["step allocations 50%"] = steps.Allocations.Percentile(50);
  state.counters["step allocations 99.9%"] = steps.Allocations.Percentile(99.9);
  state.counters["frame ms 50%"] = frames.Milliseconds.Percentile(50);
  state.counters["frame ms 99%"] = frames.Milliseconds.Percentile(99);
  state.counters["frame ms 99.9%"] = frames.Milliseconds.Percentile(99.9);
  state.counters["frame allocations 50%"] = frames.Allocations.Percentile(50);
  state.counters["draw calls 50%"] = drawCalls.Percentile(50);
  state.counters["draw calls most"] = drawCalls.Percentile(100);
  state.counters["triangles 50%"] = triangles.Percentile(50);
  state.counters["triangles most"] = triangles.Percentile(100);
}
BENCHMARK(TenMinutesOfRunning)->Iterations(30000)->Unit(benchmark::kMillisecond);

/// From the choice of a city until its street stands.
void ChangingTheCity(benchmark::State& state) {
  Game game;
  if (!game.StartsAtHome({.Save = Harness::Save::Veteran})) return state.SkipWithError("The start-up has stopped.");
  Meter frames;
  int frameCount = 0, cityCount = 0;
  const auto lap = [&] {
    frames.End();
    ++frameCount;
    frames.Begin();
  };
  const char* const themes[] = {"tokyo", "rio", "london", "mumbai", "sanfrancisco", "newyork"};
  for (auto _ : state) {
    frames.Begin();
    if (!game.TravelsTo(themes[cityCount++ % std::size(themes)], lap)) state.SkipWithError("The city has not come.");
  }
  state.counters["frames"] = frameCount / cityCount;
  state.counters["frame ms 99%"] = frames.Milliseconds.Percentile(99);
  state.counters["frame ms most"] = frames.Milliseconds.Percentile(100);
}
BENCHMARK(ChangingTheCity)->Iterations(6)->Unit(benchmark::kMillisecond);

/// From nothing to the home screen, with a save on disk; without pixels or with.
void StartToHome(benchmark::State& state) {
  Game game;
  game.Launch({.DrawsPixels = state.range(0) != 0});
  for (auto _ : state) {
    game.Relaunch();
    if (!game.ReachesHome()) state.SkipWithError("The start-up has stopped.");
  }
}
BENCHMARK(StartToHome)->ArgName("pixels")->DenseRange(0, 1)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Tevo::Vaskor
