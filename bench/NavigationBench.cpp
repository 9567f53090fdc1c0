// The longest frame on the way from home to each screen and back, without pixels, beside the frames of that screen at
// rest. Every visit is a first one in a game that has just started, because that one has to build the screen.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>
#include <optional>

#include "FrameLaps.h"
#include "harness/game/ScreenTable.h"

namespace {

using Harness::FrameLaps;
using Harness::Percentile;
using Harness::ScreenRow;

/// In milliseconds.
struct FrameTimes {
  double Longest = INFINITY, MedianAtRest = INFINITY, RareAtRest = INFINITY;
};

class TimedVisit : public Harness::ScreenVisit {
 public:
  /// Nothing when the screen does not open.
  std::optional<FrameTimes> Measure(const ScreenRow& row) {
    constexpr int FramesAtRest = 200;
    if (!StartsFor(row, {.Save = Harness::Save::Veteran})) return {};
    if (Setup.Save != Harness::Save::None && !ReachesHome()) return {};
    StepSeconds(2);  // What the start-up has left for later is not part of the way.

    bool hasArrived = false;
    const std::vector<double> way = FrameLaps::Of([&] {
      SetOutFor(row);
      hasArrived = Shows(row.View);
      StepSeconds(row.SecondsToSettle);
    });
    if (!hasArrived) return {};
    const std::vector<double> rest = FrameLaps::Of([&] { Step(FramesAtRest); });
    const std::vector<double> back = FrameLaps::Of([&] {
      Player().Types(Platform::Key::Escape);
      StepSeconds(2);
    });
    return FrameTimes{std::max(Percentile(way, 100), Percentile(back, 100)), Percentile(rest, 50),
                      Percentile(rest, 99)};
  }

 private:
  void TestBody() override {}
};

/// The best of a few visits, as whatever else the machine does only ever adds time.
void LongestFrameOfAVisit(benchmark::State& state, const ScreenRow& row) {
  constexpr int Visits = 2;
  FrameTimes best;
  for (auto _ : state) {
    for (int visit = 0; visit < Visits; ++visit) {
      const std::optional<FrameTimes> times = TimedVisit().Measure(row);
      if (!times) return state.SkipWithError("The screen does not open.");
      for (const auto time : {&FrameTimes::Longest, &FrameTimes::MedianAtRest, &FrameTimes::RareAtRest})
        best.*time = std::min(best.*time, *times.*time);
    }
    state.SetIterationTime(best.Longest / 1000);
  }
  state.counters["rest ms 50%"] = best.MedianAtRest;
  state.counters["rest ms 99%"] = best.RareAtRest;
}

}  // namespace

int main(int count, char** arguments) {
  for (const ScreenRow& row : Harness::AllScreens()) {
    benchmark::RegisterBenchmark(row.Name().c_str(), LongestFrameOfAVisit, row)
        ->Iterations(1)
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond);
  }
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
