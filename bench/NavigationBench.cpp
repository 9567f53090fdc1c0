// The longest frame on the way from home to each screen, without pixels, beside a frame of that screen at rest.
// The first visit is measured, because it has to build the screen.
#include <benchmark/benchmark.h>

#include <algorithm>

#include "harness/ThreadTime.h"
#include "harness/game/ScreenTable.h"
#include "platform/loop/Time.h"

namespace {

using Harness::MillisecondsOf;
using Harness::ScreenRow;

class TimedVisit : public Harness::ScreenVisit {
 public:
  void Measure(const ScreenRow& row, benchmark::State& state) {
    constexpr int MostFramesOfTheWay = 1000, FramesOfTheTransition = 50, FramesAtRest = 50;
    if (!StartsFor(row, {.Save = Harness::Save::Veteran})) return state.SkipWithError("The game does not start.");
    StepSeconds(2);  // What the start-up has left for later is not part of the way.
    // A click opens the view inside a frame, so both count as one.
    const std::int64_t frameBefore = Platform::Time::FrameNumber();
    const double opening = MillisecondsOf([&] { SetOutFor(row); });
    const bool hasPlayed = Platform::Time::FrameNumber() != frameBefore;  // Those frames are no navigation.
    double longest = (hasPlayed ? 0 : opening) + MillisecondsOf([&] { Step(); });
    const auto step = [&] { longest = std::max(longest, MillisecondsOf([&] { Step(); })); };
    for (int frame = 0; frame < MostFramesOfTheWay && CurrentView() != row.View; ++frame) step();
    for (int frame = 0; frame < FramesOfTheTransition; ++frame) step();
    if (CurrentView() != row.View) return state.SkipWithError("The screen does not open.");
    state.SetIterationTime(longest / 1000);
    state.counters["at_rest_ms"] = MillisecondsOf([&] { Step(FramesAtRest); }) / FramesAtRest;
  }

 private:
  void TestBody() override {}
};

void LongestFrameOfANavigation(benchmark::State& state) {
  const ScreenRow row = Harness::AllScreens().at(state.range(0));
  state.SetLabel(row.Name());
  for (auto _ : state) TimedVisit().Measure(row, state);
}

/// Without the rows whose way includes the start-up.
void AddScreens(benchmark::internal::Benchmark* benchmark) {
  const std::vector<ScreenRow> rows = Harness::AllScreens();
  for (std::size_t index = 0; index < rows.size(); ++index)
    if (!rows[index].ChangeStart) benchmark->Arg(index);
}
BENCHMARK(LongestFrameOfANavigation)->Apply(AddScreens)->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
