// The longest frame on the way from home to each screen and back, without pixels, beside the frames of that screen at
// rest. Every visit is a first one in a game that has just started, because that one has to build the screen.
#include <benchmark/benchmark.h>

#include <algorithm>

#include "FrameLaps.h"
#include "harness/game/ScreenTable.h"

namespace {

using Harness::FrameLaps;
using Harness::Percentile;
using Harness::ScreenRow;

class TimedVisit : public Harness::ScreenVisit {
 public:
  void Measure(const ScreenRow& row, benchmark::State& state) {
    constexpr int FramesAtRest = 200;
    if (!StartsFor(row, {.Save = Harness::Save::Veteran}) ||
        !(Setup.Save == Harness::Save::None ? Shows(row.View) : ReachesHome()))
      return state.SkipWithError("The game does not start.");
    StepSeconds(2);  // What the start-up has left for later is not part of the way.

    bool hasArrived = false;
    const std::vector<double> way = FrameLaps::Of([&] {
      SetOutFor(row);
      hasArrived = Shows(row.View);
      StepSeconds(row.SecondsToSettle);
    });
    if (!hasArrived) return state.SkipWithError("The screen does not open.");
    const std::vector<double> rest = FrameLaps::Of([&] { Step(FramesAtRest); });
    const std::vector<double> back = FrameLaps::Of([&] {
      Player().Types(Platform::Key::Escape);
      StepSeconds(1);
    });
    state.SetIterationTime(std::max(Percentile(way, 100), Percentile(back, 100)) / 1000);
    state.counters["rest ms 50%"] = Percentile(rest, 50);
    state.counters["rest ms 99%"] = Percentile(rest, 99);
  }

 private:
  void TestBody() override {}
};

void LongestFrameOfANavigation(benchmark::State& state) {
  const ScreenRow row = Harness::AllScreens().at(state.range(0));
  state.SetLabel(row.Name());
  for (auto _ : state) TimedVisit().Measure(row, state);
}
BENCHMARK(LongestFrameOfANavigation)
    ->DenseRange(0, Harness::AllScreens().size() - 1)
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
