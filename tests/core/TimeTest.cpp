/*
 * Steps the engine loop by chosen frame lengths and checks what the frames bring: ticks, queued
 * work, cached time and the time scale. Ticker registers itself on construction and keeps the
 * arguments of its last tick. Work keeps the thread busy to use up the queue's budget per frame,
 * while the timer and scale tests depend on the step length or a ManualClock.
 */
#include "CoreTest.h"
#include "core/time/DateTimeCache.h"
#include "core/time/DelayedTickTimer.h"
#include "core/time/TevoTime.h"
#include "core/time/TickableScheduler.h"
#include "core/time/WorkerQueue.h"
#include "platform/loop/Application.h"
#include "platform/text/Clock.h"

namespace Tevo {
namespace {

using namespace Common;
using namespace Components::Utilities::Tickable;

struct Ticker : ITickable {
  explicit Ticker(std::function<void()> tick) : Tick(std::move(tick)) {
    TickableScheduler::Instance()->RegisterTickable(this);
  }
  // The scheduler ticks the object in spite of this answer, as the tests below show.
  bool IsTickable() const override { return false; }
  void OnTick(bool isFocused, bool isPaused, float delta, float unscaled, float whilePlaying) override {
    Given = Format("{0} {1} {2} {3} {4}", isFocused, isPaused, delta, unscaled, whilePlaying);
    Tick();
  }

  std::function<void()> Tick;
  std::string Given;
};

using Ticks = CoreTest;

TEST_F(Ticks, EachEntryIsTickedOnceWhateverItsNeighboursDo) {
  const Handle<TickableScheduler> scheduler = TickableScheduler::Instance();
  Ticker a(Note("a")), b(Note("b"));
  auto freed = std::make_unique<Ticker>(Note("freed"));
  std::optional<Ticker> late;
  Ticker top([&] {
    Heard.push_back("top");
    scheduler->UnregisterTickable(&b);
    freed.reset();
    if (!late) late.emplace(Note("late"));
  });
  // Ticks run from the newest entry to the oldest. In the first frame top removes b and freed
  // before their turn, leaving a. The entry late, added during that pass, waits for the second
  // frame and then comes first.
  Step(2);
  EXPECT_THAT(Heard, ElementsAre("top", "a", "late", "top", "a"));
}

TEST_F(Ticks, CarryFocusPauseAndThreeDeltas) {
  Step();
  const Ticker ticker([] {});
  Time::SetTimeScale(0.5f);
  Step(1, 0.25);
  EXPECT_EQ(ticker.Given, "True False 0.125 0.25 0.25");
  Application::Current().SetFocus(false);
  Application::Current().SetPaused(true);
  Time::SetTimeScale(0);
  Step(1, 0.25);
  EXPECT_EQ(ticker.Given, "False True 0 0.25 0");
}

Task<> Work(int steps, double millisecondsEach, int* stepsDone) {
  for (int step = 0; step < steps; ++step) {
    for (const TimeBudget busy(millisecondsEach); !busy.IsSpent();) {
    }
    ++*stepsDone;
    co_await NextFrame();
  }
}

Task<> Fail() {
  throw Error("broken step");
  // Makes the function a coroutine; without it the error would be thrown while the argument of
  // Enqueue is evaluated.
  co_return;
}

using Queue = CoreTest;

TEST_F(Queue, SpendsItsBudgetOnOneTaskAfterTheOtherAndAlwaysMakesAStep) {
  int quick = 0, slow = 0;
  const auto first = WorkerQueue::Instance()->Enqueue(Work(4, 1.5, &quick));
  const auto second = WorkerQueue::Instance()->Enqueue(Work(2, 10, &slow));
  // Two quick steps of 1.5 ms are made in a frame, a third is not. In the third frame the first
  // task merely finishes, and the second gets its 10 ms step although that exceeds the budget.
  // After the fourth it still awaits its last resume, hence Executing.
  for (const auto& expected : {std::pair{2, 0}, {4, 0}, {4, 1}, {4, 2}}) {
    Step();
    EXPECT_EQ(std::pair(quick, slow), expected);
  }
  EXPECT_EQ(first->State, TaskState::Done);
  EXPECT_EQ(second->State, TaskState::Executing);
  Step();
  EXPECT_FALSE(WorkerQueue::Instance()->HasQueuedWork());
}

TEST_F(Queue, AnErrorCostsTheRestOfOnePass) {
  WorkerQueue::Instance()->Enqueue(Fail());
  const auto next = WorkerQueue::Instance()->Enqueue(Work(0, 0, nullptr));
  Step();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("broken step")));
  // The error ended the pass, so the task behind it is first reached in the next frame.
  EXPECT_EQ(next->State, TaskState::Queued);
  Step();
  EXPECT_EQ(next->State, TaskState::Done);
}

TEST_F(Queue, ACancelledTaskTakesNoFurtherStep) {
  int begun = 0, next = 0;
  const auto task = WorkerQueue::Instance()->Enqueue(Work(4, 10, &begun));
  WorkerQueue::Instance()->Enqueue(Work(1, 10, &next));
  Step();
  WorkerQueue::Instance()->Cancel(task);
  EXPECT_EQ(task->State, TaskState::Done);
  Step(2);
  EXPECT_EQ(std::pair(begun, next), std::pair(1, 1));
}

using Timers = CoreTest;

TEST_F(Timers, TheCachedTimeLagsByASecondAlsoAfterWeeks) {
  const DateTime start(2024, 5, 1, 12, 0, 0, DateTimeKind::Utc);
  ManualClock clock(start);
  EXPECT_EQ(Vaskor::DateTimeCache::Now(), start);
  clock.Advance(TimeSpan::FromMilliseconds(1000));
  EXPECT_EQ(Vaskor::DateTimeCache::Now(), start);
  // Exactly 1000 ms still count as fresh; one more refreshes the time. The last span takes the
  // total beyond 2^31 ms, about 24.9 days, where a signed 32-bit count of milliseconds would wrap.
  for (const TimeSpan span : {TimeSpan::FromMilliseconds(1), TimeSpan::FromDays(24), TimeSpan::FromDays(1)}) {
    clock.Advance(span);
    EXPECT_EQ(Vaskor::DateTimeCache::Now(), Clock::Now());
  }
}

TEST_F(Timers, TheLimiterCountsFromItsLastDueFrame) {
  Components::Utilities::Data::DelayedTickTimer timer(20);
  // Twenty ticks a second lie 0.05 s apart, which the third frame passes at 0.06. The excess is
  // not carried over, or the fifth frame, at 0.10, would be due.
  for (const bool isDue : {false, false, true, false, false, true}) {
    Step(1, 0.02);
    EXPECT_EQ(timer.Tick(), isDue);
  }
}

class TimeScale : public CoreTest {
 protected:
  std::vector<float> ScalesOver(int quarterSeconds) {
    std::vector<float> scales;
    for (int frame = 0; frame < quarterSeconds; ++frame) {
      Step(1, 0.25);
      scales.push_back(Time::TimeScale());
    }
    return scales;
  }

  Handle<TevoTime> _time = TevoTime::Instance();
};

TEST_F(TimeScale, BulletTimeEasesInAndOutOneFrameLate) {
  _time->UseBulletTime(2, 0.25f, 0, 0.5f, 0.5f);
  // The first frame counts as 0 s elapsed. The second is at 0.25 s, half the ease, so the scale is
  // 1 - 0.75 / 2 = 0.625. The ease out begins at 1.5 s and mirrors this.
  EXPECT_THAT(ScalesOver(9), ElementsAre(1, 0.625, 0.25, 0.25, 0.25, 0.25, 0.25, 0.625, 1));
}

TEST_F(TimeScale, TheSlowestModifierCountsAndTheFixedStepFollows) {
  _time->UseBulletTime(0.5f, 0.5f);
  _time->UseBulletTime(9, 4);
  _time->BulletTimeModifier = 0.5f;
  // The first frame has no modifier yet: 1 * 0.5. Then the slower one gives 0.5 * 0.5, and once it
  // has expired the other gives 4 * 0.5.
  EXPECT_THAT(ScalesOver(3), ElementsAre(0.5, 0.25, 2));
  EXPECT_FLOAT_EQ(Time::FixedStep(), 0.04f);
  _time->BulletTimeModifier = 0;
  EXPECT_THAT(ScalesOver(2), ElementsAre(0, 0));
  // At scale 0 the fixed step keeps the value that scale 2 gave it instead of dropping to 0.
  EXPECT_FLOAT_EQ(Time::FixedStep(), 0.04f);
}

TEST_F(TimeScale, EasesThatDoNotFitLengthenTheModifier) {
  // The eases need 0.5 + 0.5 s, more than the 0.25 s asked for, so the duration becomes 1.
  _time->UseBulletTime(0.25f, 0.5f, 0, 0.5f, 0.5f);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(testing::EndsWith("Setting new duration to 1")));
  EXPECT_THAT(ScalesOver(5), ElementsAre(1, 0.75, 0.5, 0.75, 1));
}

TEST_F(TimeScale, APauseHoldsTimeAndResumingDropsTheModifiers) {
  _time->OnPause.Add([&](bool isPaused) { Heard.push_back(TextOf(isPaused)); });
  _time->UseBulletTime(9, 0.5f);
  ScalesOver(2);
  _time->SetIsPaused(true);
  // Pausing twice raises OnPause once. The elapsed time stands at the two frames that ran before
  // the pause, 2 * 0.25 s.
  _time->SetIsPaused(true);
  EXPECT_THAT(ScalesOver(2), ElementsAre(0, 0));
  EXPECT_EQ(_time->ElapsedGameRealTime(), 0.5f);
  _time->SetIsPaused(false);
  EXPECT_THAT(ScalesOver(2), ElementsAre(0.5, 1));
  EXPECT_EQ(_time->ElapsedGameRealTime(), 1.5f);
  EXPECT_THAT(Heard, ElementsAre("True", "False"));
}

}  // namespace
}  // namespace Tevo
