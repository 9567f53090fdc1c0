/*
 * Drives coroutines, worker jobs and posted calls through frames that the tests step by hand.
 * Start runs a task up to its first wait at once, and Step resumes it, so the step counters are
 * one ahead of the frames. The shared counters also record when a coroutine's locals are
 * destroyed, which is how cancellation is seen. Most cases turn on who owns a task, who hears of
 * its end and in which frame that happens.
 */
#include <gmock/gmock.h>

#include <thread>

#include "harness/EngineTest.h"
#include "platform/base/ScopeExit.h"
#include "platform/objects/Component.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Wait.h"
#include "platform/tasks/Workers.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Host : Component {};

struct Progress {
  int Steps = 0;
  bool WasUnwound = false;
  std::function<void()> OnStep;
};

Task<> CountForever(Progress* progress) {
  // Runs when the coroutine's frame is destroyed; the endless loop never gets there by itself.
  const ScopeExit leave([progress] { progress->WasUnwound = true; });
  while (true) {
    ++progress->Steps;
    if (progress->OnStep) progress->OnStep();
    co_await NextFrame();
  }
}

// Waits the given number of frames before it fails or returns; a negative value picks the failure.
Task<int> After(int frames, int value) {
  for (int frame = 0; frame < frames; ++frame) co_await NextFrame();
  if (value < 0) throw ArgumentError("negative");
  co_return value;
}

template <class T>
Task<T> Awaiting(Future<T> future) {
  co_return co_await future;
}

template <class W>
Task<> Waiting(W wait) {
  co_await wait;
}

class Tasks : public Harness::EngineTest {
 protected:
  Host* _host = SceneObject::Create("host")->AddComponent<Host>();
  Progress _routine, _task;
};

// Both count 1 on starting and 2 in the disabled frame. Deactivating the object unwinds only the
// routine, so the last frame brings the task to 3 and leaves the routine at 2.
TEST_F(Tasks, ARoutineOutlastsItsComponentsSwitchButNotItsObjects) {
  _host->StartRoutine(CountForever(&_routine));
  Start(_host, CountForever(&_task));
  EXPECT_EQ(_routine.Steps, 1);
  _host->SetEnabled(false);
  Step();
  _host->Owner()->SetActive(false);
  EXPECT_TRUE(_routine.WasUnwound);
  EXPECT_FALSE(_host->StartRoutine(CountForever(&_routine)).IsRunning());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("'host' is inactive")));
  _host->Owner()->SetActive(true);
  Step();
  EXPECT_EQ(_routine.Steps, 2);
  EXPECT_EQ(_task.Steps, 3);
}

TEST_F(Tasks, ADestroyedOwnerCancelsItsTaskEvenFromInsideAndTheAwaiterHearsOfIt) {
  const Future<> awaiter = Start(Awaiting(Start(_host, CountForever(&_task))));
  // Set after the first count, so the owner is destroyed during the second, while the task itself
  // is running. The second of the two frames must find nothing to resume.
  _task.OnStep = [this] { Destroy(_host->Owner()); };
  Step(2);
  EXPECT_TRUE(_task.WasUnwound);
  EXPECT_EQ(_task.Steps, 2);
  EXPECT_THROW(awaiter.Result(), CancelledError);
}

// Destroying the host cancels both tasks while this one is still running. It goes on to its
// co_await, and there ends as cancelled, without an error being logged.
TEST_F(Tasks, ATaskThatDestroysItsOwnerMayStillAwaitWhatEndedWithIt) {
  const auto leave = [](Host* host, Future<> ending) -> Task<> {
    Destroy(host);
    co_await ending;
  };
  EXPECT_TRUE(Start(_host, leave(_host, Start(_host, CountForever(&_task)))).IsCancelled());
  EXPECT_THAT(Lines.TakeErrors(), testing::IsEmpty());
}

TEST_F(Tasks, AConditionMayDestroyTheOwnerOfTheTaskThatWaitsForIt) {
  const auto isOver = [this, answers = std::vector<bool>{false, true}] {
    // Frame 0 is left alone, so a check made on starting cannot destroy the host.
    if (Time::FrameNumber() > 0) Destroy(_host);
    // The bool is the index: false while the host exists, true once it is missing. The call that
    // destroys the host thus also says the wait is over, and cancellation must still win.
    return answers[_host->IsMissing()];
  };
  const Future<void> waiting = Start(_host, Waiting(Until(isOver)));
  Step();
  EXPECT_TRUE(waiting.IsCancelled());
}

TEST_F(Tasks, ATaskStartedOnWhatIsBeingDestroyedDoesNotOutliveIt) {
  const auto mourn = [](Host* host, Progress* progress) -> Task<> {
    // Runs while the object is being destroyed and starts a new task on its component, which has
    // to be unwound by the same Destroy.
    const ScopeExit leave([=] { Start(host, CountForever(progress)); });
    co_await Seconds(100);
  };
  Start(_host->Owner(), mourn(_host, &_task));
  Destroy(_host->Owner());
  EXPECT_TRUE(_task.WasUnwound);
}

TEST_F(Tasks, LettingGoOfAResultMayStartTasks) {
  const auto produce = [](Progress* progress) -> Task<std::shared_ptr<void>> {
    co_await NextFrame();
    // A shared_ptr calls its deleter even for a null pointer. Nobody keeps the result, so the
    // first frame releases it and starts ten tasks that count 1 each; the second frame makes it
    // 20.
    co_return std::shared_ptr<void>(nullptr, [progress](void*) {
      for (int count = 0; count < 10; ++count) Start(CountForever(progress));
    });
  };
  Start(produce(&_task));
  Start(CountForever(&_routine));
  Step(2);
  EXPECT_EQ(_task.Steps, 20);
  EXPECT_EQ(_routine.Steps, 3);
}

// Fifty default steps make one real second, so a step is 0.02 s. At scale 2 each counts as 0.04 s,
// and the scaled second, which stood still at scale 0, needs 25.
TEST_F(Tasks, SecondsAreScaledUnlessTheyAreAskedToBeReal) {
  Time::SetTimeScale(0);
  const Future<> scaled = Start(Waiting(Seconds(1)));
  const Future<> real = Start(Waiting(RealSeconds(1)));
  Step(49);
  EXPECT_TRUE(real.IsRunning());
  Step();
  EXPECT_TRUE(real.IsDone());

  Time::SetTimeScale(2);
  Step(24);
  EXPECT_TRUE(scaled.IsRunning());
  Step();
  EXPECT_TRUE(scaled.IsDone());
}

// The first error travels through the awaiting task to Await and is caught there. The next two
// belong to futures that were dropped, so the frame reports them.
TEST_F(Tasks, OnlyErrorsThatNobodyAwaitsReachTheHandler) {
  EXPECT_THROW(Await(Awaiting(Start(After(2, -1)))), ArgumentError);
  EXPECT_THAT(Lines.TakeErrors(), testing::IsEmpty());
  Start(After(1, -1));
  RunOnWorker([] { throw IoError("disk"); });
  Step();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("ArgumentError: negative", "IoError: disk"));
}

TEST_F(Tasks, WaitAllLetsTheOthersFinishAndWaitAnyNamesTheFirst) {
  const Future<int> slow = Start(After(5, 1));
  // The result 1 is the position in the list, not the value 2 of the task that ended first.
  EXPECT_EQ(Await(WaitAny({slow, Start(After(1, 2))})), 1);
  // The failure comes after one frame, but WaitAll throws only when slow has ended too, so its
  // result can be read below.
  EXPECT_THROW(Await(WaitAll({Start(After(1, -1)), slow})), ArgumentError);
  EXPECT_EQ(slow.Result(), 1);
}

TEST_F(Tasks, ACompletionSourcesFirstValueWins) {
  const CompletionSource<std::string> source;
  const Future<std::string> reader = Start(Awaiting(source.GetFuture()));
  Step(3);
  EXPECT_TRUE(source.TrySetResult("first"));
  EXPECT_FALSE(source.TrySetResult("second"));
  EXPECT_EQ(Await(reader), "first");
}

// Never waits for a frame, so the whole chain unwinds in one go and each level adds 1 to the one
// below.
Task<int> Nested(int depth) {
  if (depth == 0) co_return 0;
  const int below = co_await Nested(depth - 1);
  co_return below + 1;
}

TEST_F(Tasks, ALongChainOfAwaitsDoesNotOverflowTheStack) { EXPECT_EQ(Await(Nested(100'000)), 100'000); }

Task<> TwoStepsThenFail(int* steps) {
  *steps = co_await After(1, 1);
  co_await NextFrame();
  throw ArgumentError("late");
}

// The first step stops inside After, the second stores its 1 and stops at NextFrame, and the third
// throws. After that the routine is over and Step returns false.
TEST_F(Tasks, ARoutineCanBeSteppedByHandWithinOneFrame) {
  int steps = 0;
  SteppedRoutine routine(TwoStepsThenFail(&steps));
  EXPECT_TRUE(routine.Step());
  EXPECT_TRUE(routine.Step());
  EXPECT_EQ(steps, 1);
  EXPECT_THROW(routine.Step(), ArgumentError);
  EXPECT_FALSE(routine.Step());
}

using Threads = Harness::EngineTest;

TEST_F(Threads, ASteppedFrameTakesResultsInStartingOrderOnAnyNumberOfWorkers) {
  for (const int workers : {1, 8}) {
    RestartEngine({.WorkerCount = workers});
    std::string order;
    std::vector<Future<int>> jobs;
    for (int job = 0; job < 8; ++job)
      jobs.push_back(RunOnWorker([job, &order] {
        // Later jobs sleep less, so eight workers tend to finish in reverse; the order must come
        // from starting, not finishing.
        std::this_thread::sleep_for(std::chrono::milliseconds(8 - job));
        MainThread::Post([job, &order] { order += MainThread::IsCurrent() ? std::to_string(job) : "?"; });
        return job;
      }));
    // A job counts as running until a frame takes its result, even if its work is already done.
    EXPECT_TRUE(jobs[7].IsRunning());
    Step();
    EXPECT_EQ(order, "01234567");
    EXPECT_EQ(jobs[7].Result(), 7);
  }
}

// The job ends only after mayEnd is set, so Step would hang if it waited for threads of this kind.
// Join also keeps the locals alive for as long as the thread reads them.
TEST_F(Threads, FramesGoOnBesideALongJobAndJoinRaisesItsError) {
  std::atomic<bool> mayEnd = false;
  const Future<> job = RunOnOwnThread([&] {
    while (!mayEnd) std::this_thread::yield();
    throw IoError("lost");
  });
  Step(3);
  EXPECT_TRUE(job.IsRunning());
  mayEnd = true;
  EXPECT_THROW(Join(job), IoError);
}

TEST_F(Threads, ACallPostedDuringAFrameRunsInALaterOne) {
  std::vector<std::int64_t> frames;
  // Runs in frame 1; the call it posts is held for frame 2, and frame 3 adds nothing.
  MainThread::Post([&] {
    frames.push_back(Time::FrameNumber());
    MainThread::Post([&] { frames.push_back(Time::FrameNumber()); });
  });
  Step(3);
  EXPECT_THAT(frames, ElementsAre(1, 2));
}

}  // namespace
}  // namespace Platform
