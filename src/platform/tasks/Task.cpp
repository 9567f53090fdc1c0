/*
 * Steps routines by hand and builds waits for several futures out of single ones. SteppedRoutine
 * keeps the task and its chain in a shared state, which Step resumes until the next wait. The
 * WaitAll and WaitAny tasks poll their futures through Until, counted as awaiters meanwhile.
 */
#include "platform/tasks/Task.h"

#include <algorithm>
#include <utility>

#include "platform/base/ScopeExit.h"

namespace Platform {

struct SteppedRoutine::State {
  Task<> Work;
  TaskChain Chain;
  bool IsResuming = false;
};

SteppedRoutine::SteppedRoutine(Task<> routine) : _state(std::make_shared<State>()) {
  _state->Work = std::move(routine);
  _state->Work.Enter(_state->Chain);
}

bool SteppedRoutine::IsDone() const { return !_state || !_state->Work; }

bool SteppedRoutine::Step() {
  if (IsDone()) return false;
  // This copy keeps the state alive when the routine replaces or drops its own SteppedRoutine
  // while it runs.
  const std::shared_ptr<State> state = _state;
  // A routine that steps itself is turned away here, for a running coroutine must not be resumed.
  if (state->IsResuming || (state->Chain.Waiting && !state->Chain.Waiting->IsOverByHand())) return true;

  state->IsResuming = true;
  const bool goesOn = state->Chain.Resume();
  state->IsResuming = false;
  // Work is emptied before TakeResult can throw, so IsDone holds even after a failed step.
  if (!goesOn) std::exchange(state->Work, {}).TakeResult();
  return goesOn;
}

namespace {

/// Marks futures as awaited for as long as it lives, so that their errors wait for the awaiter.
class Awaiting {
 public:
  explicit Awaiting(const std::vector<FutureBase>& futures) : _futures(futures) { Count(+1); }
  ~Awaiting() { Count(-1); }

 private:
  void Count(int change) const {
    for (const FutureBase& future : _futures)
      if (future) future.SharedOutcome()->AwaiterCount += change;
  }
  const std::vector<FutureBase>& _futures;
};

}  // namespace

Task<> WaitAll(std::vector<FutureBase> futures) {
  const Awaiting awaiting(futures);
  const auto areAllDone = [&] { return std::all_of(futures.begin(), futures.end(), std::mem_fn(&FutureBase::IsDone)); };
  co_await Until(areAllDone);

  std::exception_ptr first;
  // Every future is asked, even after the first error is found, because asking marks an error as
  // seen and keeps it off the console.
  for (const FutureBase& future : futures)
    if (const std::exception_ptr error = future.Error(); !first) first = error;
  if (first) std::rethrow_exception(first);
}

Task<> WaitAll(std::vector<Task<>> tasks) {
  std::vector<FutureBase> futures;
  // Declared after the futures, so it is destroyed before them. It also covers a throw in the loop
  // below, when only some tasks have started.
  const ScopeExit cancelTheRest(
      [&] { std::for_each(futures.begin(), futures.end(), std::mem_fn(&FutureBase::Cancel)); });
  for (Task<>& task : tasks) futures.push_back(StartAwaited(std::move(task)));
  co_await WaitAll(futures);
}

Task<int> WaitAny(std::vector<FutureBase> futures) {
  if (futures.empty()) throw ArgumentError("There is nothing to wait for.");
  const Awaiting awaiting(futures);
  const auto firstDone = [&] { return std::find_if(futures.begin(), futures.end(), std::mem_fn(&FutureBase::IsDone)); };
  const auto isAnyDone = [&] { return firstDone() != futures.end(); };
  co_await Until(isAnyDone);
  // Searched anew after the wait: if futures 1 and 2 are both done by now and 0 is not, the answer
  // is 1.
  co_return static_cast<int>(firstDone() - futures.begin());
}

}  // namespace Platform
