// The real game with a bot at the controls: the steps and frames of a long run, a frame drawn in software, the way into
// another city, and the start. The main thread's time, unless a benchmark says otherwise.
#include <benchmark/benchmark.h>

#include <chrono>

#include "FrameLaps.h"
#include "device/rating/DeviceRatingSystem.h"
#include "harness/AllocationCounter.h"
#include "harness/game/RunTest.h"
#include "platform/loop/Module.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/Screen.h"

namespace Tevo::Vaskor {
namespace {

using Harness::Percentile;

/// The tests' fixture, outside a test.
struct Game : Harness::RunTest {
  void TestBody() override {}
  using RunTest::Bot, RunTest::BotStep, RunTest::Motor, RunTest::State, RunTest::Step;
  using RunTest::Launch, RunTest::ReachesHome, RunTest::Relaunch, RunTest::StartsRunning, RunTest::StartsAtHome,
      RunTest::TravelsTo;
  using RunTest::Profile, RunTest::Named;
};

/// The main thread's time and allocations between each Begin and End.
class Meter {
 public:
  void Begin() {
    _counter.emplace();
    _start = Harness::ThreadMilliseconds();
  }
  void End() {
    const double milliseconds = Harness::ThreadMilliseconds() - _start;
    Allocations.push_back(static_cast<double>(_counter->Count()));
    Milliseconds.push_back(milliseconds);
  }

  void MoveLastTo(Meter& other) {
    other.Milliseconds.push_back(Milliseconds.back());
    other.Allocations.push_back(Allocations.back());
    Milliseconds.pop_back();
    Allocations.pop_back();
  }

  std::vector<double> Milliseconds, Allocations;

 private:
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
/// animation, interface and all of drawing but the pixels. Steps in which a box, a letter or a mission saves the
/// profile are no steady ones, and are counted apart.
void TenMinutesOfRunning(benchmark::State& state) {
  Game game;
  if (!game.StartsRunning({.Save = Harness::Save::Veteran})) return state.SkipWithError("The run has not started.");
  Meter& steps = ModuleOf<StepMeter>();
  Meter frames, savingSteps;
  std::vector<double> drawCalls, triangles;

  for (auto _ : state) {
    const DateTime lastSaved = game.Profile().LastSaved;
    frames.Begin();
    game.Step();
    frames.End();
    if (game.Profile().LastSaved != lastSaved) steps.MoveLastTo(savingSteps);
    drawCalls.push_back(ModuleOf<Graphics>().LastFrame().DrawCallCount());
    triangles.push_back(ModuleOf<Graphics>().LastFrame().TriangleCount());
    game.Bot.Play(game.Motor());
    while (game.State() == "Dead") game.BotStep();
  }
  if (game.State() != "Playing") return state.SkipWithError("The bot has run out of revives.");

  state.counters["step ms 50%"] = Percentile(steps.Milliseconds, 50);
  state.counters["step ms 99.9%"] = Percentile(steps.Milliseconds, 99.9);
  state.counters["step allocations 50%"] = Percentile(steps.Allocations, 50);
  state.counters["step allocations 99.9%"] = Percentile(steps.Allocations, 99.9);
  state.counters["saving steps"] = savingSteps.Milliseconds.size();
  state.counters["saving step ms most"] = Percentile(savingSteps.Milliseconds, 100);
  state.counters["frame ms most"] = Percentile(frames.Milliseconds, 100);
  state.counters["frame ms 50%"] = Percentile(frames.Milliseconds, 50);
  state.counters["frame ms 99%"] = Percentile(frames.Milliseconds, 99);
  state.counters["frame ms 99.9%"] = Percentile(frames.Milliseconds, 99.9);
  state.counters["frame allocations 50%"] = Percentile(frames.Allocations, 50);
  state.counters["draw calls 50%"] = Percentile(drawCalls, 50);
  state.counters["draw calls most"] = Percentile(drawCalls, 100);
  state.counters["triangles 50%"] = Percentile(triangles, 50);
  state.counters["triangles most"] = Percentile(triangles, 100);
}
BENCHMARK(TenMinutesOfRunning)->Iterations(30000)->Unit(benchmark::kMillisecond);

/// Moments of a run, each drawn at 540 by 960 and read back: at the level that a software renderer gets, and at full
/// detail without smooth edges. By the wall clock, as the driver has threads of its own; the best of a few tries.
void RunFrameInSoftware(benchmark::State& state) {
  using namespace Common::DeviceRating;
  constexpr int FramesBetweenMoments = 250, Tries = 20;
  Game game;
  if (!game.StartsRunning({.Save = Harness::Save::Veteran})) return state.SkipWithError("The run has not started.");
  RenderSettings& settings = RenderSettings::Current();
  const auto timeAt = [&](RenderQuality quality) {
    settings.Quality = quality;
    std::vector<double> tries;
    while (tries.size() < Tries) {
      const auto start = std::chrono::steady_clock::now();
      benchmark::DoNotOptimize(Screen::Capture());
      tries.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    return Percentile(tries, 0);
  };
  game.Named<DeviceRatingSystem>("DeviceRatingSystem")->SetDevicePerformanceRating(DeviceLevels::Low);
  const RenderQuality chosen = settings.Quality;

  std::vector<double> low, full;
  for (auto _ : state) {
    for (int frame = 0; frame < FramesBetweenMoments; ++frame) game.BotStep();
    low.push_back(timeAt(chosen));
    full.push_back(timeAt({}));
  }
  state.counters["chosen level ms"] = Percentile(low, 50);
  state.counters["full detail ms"] = Percentile(full, 50);
  state.counters["share"] = Percentile(low, 50) / Percentile(full, 50);
}
BENCHMARK(RunFrameInSoftware)->Iterations(15)->Unit(benchmark::kMillisecond);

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
  state.counters["frame ms 99%"] = Percentile(frames.Milliseconds, 99);
  state.counters["frame ms most"] = Percentile(frames.Milliseconds, 100);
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
  state.counters["frames"] = Time::FrameNumber();
}
BENCHMARK(StartToHome)->ArgName("pixels")->DenseRange(0, 1)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Tevo::Vaskor
