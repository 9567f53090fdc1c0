// The longest frame, without pixels, while all characters or boards are scrolled through, down and up again. Their
// rival is a frame of the same page at rest. NavigationBench.cpp has the way there.
#include <benchmark/benchmark.h>

#include <algorithm>

#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "harness/ThreadTime.h"
#include "harness/game/RunTest.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/lists/ScrollingGridController.h"

namespace {

using Harness::MillisecondsOf;

// Starts the game at home with a veteran's save, makes all characters and boards visible, opens
// the wanted page and steps frames there, first at rest and then while scrolling. Every iteration
// builds a new TimedScroll, so no visit profits from the page of the one before. The longest
// scrolling frame becomes the iteration's time, and the frame at rest is a counter beside it.
class TimedScroll : public Harness::RunTest {
 public:
  void Measure(const std::string& view, benchmark::State& state) {
    constexpr int FramesOneWay = 60, FramesAtRest = 50;
    if (!StartsAtHome({.Save = Harness::Save::Veteran})) return state.SkipWithError("The game does not start.");
    Hub().CharactersController().DebugAllCharactersVisible = true;
    Hub().CharactersController().ForceRefreshAvailableCharacters();
    Hub().BoardsController().DebugAllBoardsVisible = true;
    Hub().BoardsController().ForceRefreshAvailableBoards();
    Profile().NotificationsState.CurrentNotifications.clear();
    if (!Opens(view)) return state.SkipWithError("The screen does not open.");
    // Lets the opening settle, so that its work does not count as rest.
    StepSeconds(2);
    state.counters["at_rest_ms"] = MillisecondsOf([&] { Step(FramesAtRest); }) / FramesAtRest;

    auto& grid =
        *Platform::FindFirstComponent<Tevo::UI::ScrollingGridController>()->GetComponent<Platform::ScrollView>();
    double longest = 0;
    // The position is 1 at frame -60, 0.5 at -30, 0 at frame 0 and 1 again at 60. The last 50
    // frames would exceed 1 and are capped there, so work that trails the scrolling still counts.
    for (int frame = -FramesOneWay; frame <= FramesOneWay + FramesAtRest; ++frame) {
      grid.SetVerticalPosition(std::min(std::abs(static_cast<float>(frame)) / FramesOneWay, 1.f));
      longest = std::max(longest, MillisecondsOf([&] { Step(); }));
    }
    // Manual time is given in seconds.
    state.SetIterationTime(longest / 1000);
  }

 private:
  void TestBody() override {}
};

void LongestFrameOfScrolling(benchmark::State& state, const char* view) {
  for (auto _ : state) TimedScroll().Measure(view, state);
}

void ThreeVisits(benchmark::internal::Benchmark* benchmark) {
  benchmark->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(LongestFrameOfScrolling, Characters, "300_Characters")->Apply(ThreeVisits);
BENCHMARK_CAPTURE(LongestFrameOfScrolling, Boards, "310_Boards")->Apply(ThreeVisits);

}  // namespace
