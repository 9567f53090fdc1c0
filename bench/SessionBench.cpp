// What a long sitting costs, without pixels: memory after every screen and over many runs, and an idle menu's frames.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

#include "harness/ThreadTime.h"
#include "harness/game/ScreenTable.h"
#include "platform/device/Memory.h"
#include "platform/loop/Application.h"
#include "platform/loop/Module.h"
#include "platform/loop/Time.h"

namespace {

using namespace Platform;

double HeapMegabytes() { return Memory::BytesInUse() / 1e6; }

/// All that the process holds, with its code and libraries.
double ResidentMegabytes() {
  double allPages = 0, residentPages = 0;
  std::ifstream("/proc/self/statm") >> allPages >> residentPages;
  return residentPages * sysconf(_SC_PAGESIZE) / 1e6;
}

struct Deadline : Module {
  void RunPhase(FramePhase) override {
    if (Time::RealTime() > At) Application::Current().Quit();
  }
  double At = 0;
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
      if (!RunsAndComesHome()) return state.SkipWithError("The way home is blocked.");
      if (run % 10 == 0) state.counters["heap MB after run " + std::to_string(run)] = HeapMegabytes();
    }
    state.counters["resident MB after the runs"] = ResidentMegabytes();
  }

  void Idle(benchmark::State& state) {
    constexpr double Seconds = 3;
    if (!StartsAtHome()) return state.SkipWithError("The game does not start.");
    const std::int64_t frameBefore = Time::FrameNumber();
    ModuleOf<Deadline>().At = Time::RealTime() + Seconds;
    state.counters["% of a core"] = Harness::MillisecondsOf([&] { Engine().Run(); }) / Seconds / 10;
    state.counters["frames a second"] = (Time::FrameNumber() - frameBefore) / Seconds;
  }

 private:
  void TestBody() override {}

  /// Every row that needs no other save or date. The runs show the screens of a run.
  int VisitTheMenus() {
    int visits = 0;
    for (const Harness::ScreenRow& row : Harness::AllScreens()) {
      if (row.ChangeStart || row.Back != Harness::BackKey::Leaves || row.View.starts_with('8') || row.State == "InARun")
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
    if (State() == "Playing") Stumble().Kill({});
    return GoesHome();
  }
};

void MemoryOfALongSitting(benchmark::State& state) {
  for (auto _ : state) Sitting().VisitAndRun(state);
}
BENCHMARK(MemoryOfALongSitting)->Iterations(1)->Unit(benchmark::kSecond);

/// In real time, paced as in a window.
void AnIdleMenu(benchmark::State& state) {
  for (auto _ : state) Sitting().Idle(state);
}
BENCHMARK(AnIdleMenu)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
