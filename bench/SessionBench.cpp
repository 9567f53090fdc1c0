// A whole sitting: the start in real time, an idle menu's frames, and the memory after every screen and many runs.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

#include "harness/game/ScreenTable.h"
#include "platform/device/Memory.h"
#include "platform/loop/Application.h"
#include "platform/loop/Module.h"
#include "platform/loop/Time.h"
#include "ui/navigation/UIManager.h"

namespace {

using namespace Platform;
using namespace Tevo;

double HeapMegabytes() { return Memory::BytesInUse() / 1e6; }

/// All that the process holds, with its code and libraries.
double ResidentMegabytes() {
  double allPages = 0, residentPages = 0;
  std::ifstream("/proc/self/statm") >> allPages >> residentPages;
  return residentPages * sysconf(_SC_PAGESIZE) / 1e6;
}

struct EveryFrame : Module {
  void RunPhase(FramePhase phase) override {
    if (phase == FramePhase::Audio) Call();
  }
  std::function<void()> Call;
};

class Sitting : public Harness::ScreenVisit {
 public:
  void VisitAndRun(benchmark::State& state) {
    constexpr int Runs = 50;
    if (!StartsAtHome({.Save = Harness::Save::Veteran})) return state.SkipWithError("The game does not start.");
    state.counters["resident MB at home"] = ResidentMegabytes();
    state.counters["screens"] = VisitTheMenus();
    state.counters["resident MB after the screens"] = ResidentMegabytes();
    state.counters["heap MB after the screens"] = HeapMegabytes();
    for (int run = 1; run <= Runs; ++run) {
      if (!RunsAndComesHome()) return state.SkipWithError(("The way home ends at " + CurrentView()).c_str());
      if (run % 10 == 0) state.counters["heap MB after run " + std::to_string(run)] = HeapMegabytes();
    }
    state.counters["resident MB after the runs"] = ResidentMegabytes();
  }

  void StartAndIdle(benchmark::State& state) {
    constexpr double SecondsToSettle = 1, IdleSeconds = 3, MostSeconds = 30;
    Launch({.DrawsPixels = state.range(0) != 0});
    const auto begin = std::chrono::steady_clock::now();
    Relaunch();
    FrameClock::Reset(false);

    double home = MostSeconds;
    int idleFrames = 0;
    ModuleOf<EveryFrame>().Call = [&] {
      const double now = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
      if (now < home && UI::UIManager::Instance() && CurrentView() == "100_Home") {
        home = now;
        state.counters["frames to home"] = Time::FrameNumber();
      }
      if (now > home + SecondsToSettle) ++idleFrames;
      if (now > home + SecondsToSettle + IdleSeconds) Application::Current().Quit();
    };
    Engine().Run();
    state.SetIterationTime(home);
    state.counters["idle frames a second"] = idleFrames / IdleSeconds;
  }

 private:
  void TestBody() override {}

  /// Every row that needs no other save or date, and is no part of the start-up. The runs show the screens of a run.
  int VisitTheMenus() {
    int visits = 0;
    for (const Harness::ScreenRow& row : Harness::AllScreens()) {
      if (row.ChangeStart || row.Back != Harness::BackKey::Leaves || row.View.starts_with('0') ||
          row.View.starts_with('8') || row.State == "InARun")
        continue;
      SetOutFor(row);
      if (Shows(row.View)) ++visits;
      StepSeconds(row.SecondsToSettle);
      if (!GoesHome()) break;
    }
    return visits;
  }

  bool RunsAndComesHome() {
    constexpr int FramesOfARun = 1000;
    if (!RunsAgain()) return false;
    for (int frame = 0; frame < FramesOfARun && State() == "Playing"; ++frame) BotStep();
    if (State() == "Playing") Raise("PlayerQuitRun");
    return GoesHome();
  }
};

void MemoryOfALongSitting(benchmark::State& state) {
  for (auto _ : state) Sitting().VisitAndRun(state);
}
BENCHMARK(MemoryOfALongSitting)->Iterations(1)->Unit(benchmark::kSecond);

/// By the wall clock, paced as in a window. The time is that to the home screen.
void StartAndIdle(benchmark::State& state) {
  for (auto _ : state) Sitting().StartAndIdle(state);
}
BENCHMARK(StartAndIdle)
    ->ArgName("pixels")
    ->DenseRange(0, 1)
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
