#pragma once

#include <coroutine>
#include <utility>
#include <vector>

#include "platform/objects/Handle.h"
#include "platform/tasks/Future.h"

// g++ 12 miscompiles some awaits without a warning. So an await stands in a statement of its own and has only named
// arguments: `const Reply reply = co_await Send(request);`. And as a task runs after the call that made it has
// returned, it takes its parameters by value and is never a capturing lambda.

namespace Platform {

namespace Detail {

struct TaskPromiseBase {
  /// Hands over to the awaiting task through the chain's loop.
  struct Final : std::suspend_always {
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> task) noexcept {
      task.promise().Chain->Innermost = task.promise().Awaiter;
    }
  };

  std::suspend_always initial_suspend() noexcept { return {}; }
  Final final_suspend() noexcept { return {}; }
  void unhandled_exception() { Error = std::current_exception(); }

  TaskChain* Chain = nullptr;
  std::coroutine_handle<> Awaiter;
  std::exception_ptr Error;
};

template <class T>
struct TaskPromise : TaskPromiseBase {
  template <class U = T>
  void return_value(U&& result) {
    Value.emplace(std::forward<U>(result));
  }
  T Take() { return std::move(*Value); }

  std::optional<T> Value;
};

template <>
struct TaskPromise<void> : TaskPromiseBase {
  void return_void() {}
  void Take() {}
};

}  // namespace Detail

/// A coroutine of the main thread; routines are tasks too. It does nothing until it is awaited, started or stepped,
/// and destroying it unwinds it.
template <class T>
class [[nodiscard]] Task {
 public:
  struct promise_type : Detail::TaskPromise<T> {
    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
  };

  Task() = default;
  Task(Task&& other) noexcept : _frame(std::exchange(other._frame, {})) {}
  Task& operator=(Task&& other) noexcept {
    const Task replaced(std::exchange(_frame, std::exchange(other._frame, {})));
    return *this;
  }
  ~Task() {
    if (_frame) _frame.destroy();
  }
  explicit operator bool() const { return static_cast<bool>(_frame); }

  /// Makes the task the next to run in a chain.
  void Enter(TaskChain& chain) {
    _frame.promise().Chain = &chain;
    chain.Innermost = _frame;
  }
  /// Of a task that has ended: its value, or its error thrown.
  T TakeResult() {
    if (_frame.promise().Error) std::rethrow_exception(_frame.promise().Error);
    return _frame.promise().Take();
  }

  bool await_ready() const { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> awaiter) {
    _frame.promise().Awaiter = awaiter;
    Enter(*awaiter.promise().Chain);
  }
  T await_resume() { return TakeResult(); }

 private:
  explicit Task(std::coroutine_handle<promise_type> frame) : _frame(frame) {}

  std::coroutine_handle<promise_type> _frame;
};

/// A routine that its holder steps by hand; each `co_await Yield()` ends one step.
class SteppedRoutine {
 public:
  SteppedRoutine() = default;
  explicit SteppedRoutine(Task<> routine);

  /// Runs to the next wait, unless the last one (for time, a condition or a future) is not over.
  /// False once the routine has ended; the step in which it throws passes the error on.
  /// The routine may replace or drop its own SteppedRoutine.
  bool Step();
  bool IsDone() const;

 private:
  struct State;
  std::shared_ptr<State> _state;
};

namespace Detail {

enum class TaskKind { Task, Routine };

/// What the scheduler keeps of a task that it steps.
struct StartedTask {
  virtual ~StartedTask() = default;
  virtual Outcome& Result() = 0;
  /// Takes the value or error of a task that has ended.
  virtual void Conclude() = 0;
  virtual void Unwind() = 0;
  void Stop();

  TaskChain Chain;
  Handle<Object> Owner;
  TaskKind Kind = TaskKind::Task;
  bool IsResuming = false;
};

template <class T>
struct StartedTaskOf final : OutcomeOf<T>, StartedTask {
  explicit StartedTaskOf(Task<T> task) : Work(std::move(task)) { Work.Enter(Chain); }
  Outcome& Result() override { return *this; }
  void Cancel() override { Stop(); }
  void Unwind() override { Work = {}; }
  void Conclude() override {
    if constexpr (std::is_void_v<T>)
      Work.TakeResult();
    else
      this->Value.emplace(Work.TakeResult());
  }

  Task<T> Work;
};

void Schedule(std::shared_ptr<StartedTask> task, Object* owner, TaskKind kind);

template <class T>
Future<T> StartTask(Object* owner, TaskKind kind, Task<T> task, int awaiterCount = 0) {
  auto started = std::make_shared<StartedTaskOf<T>>(std::move(task));
  started->AwaiterCount = awaiterCount;
  Schedule(started, owner, kind);
  return Future<T>(std::move(started));
}

}  // namespace Detail

/// Runs a task to its first wait, then once a frame. It is cancelled and unwound when its owner is destroyed.
/// An error that nobody is awaiting is written to the console.
template <class T>
Future<T> Start(Object* owner, Task<T> task) {
  return Detail::StartTask(owner, Detail::TaskKind::Task, std::move(task));
}

/// The same without an owner: it runs to its end, as a save must.
template <class T>
Future<T> Start(Task<T> task) {
  return Start(nullptr, std::move(task));
}

/// For a caller who will surely await the future, though later: an error is kept for him and never written.
template <class T>
Future<T> StartAwaited(Task<T> task) {
  return Detail::StartTask(nullptr, Detail::TaskKind::Task, std::move(task), 1);
}

/// Waits until all are done, then throws the first one's error, if any failed.
Task<> WaitAll(std::vector<FutureBase> futures);
/// Starts the tasks side by side and waits likewise. Unwinding the wait cancels those that are still running.
Task<> WaitAll(std::vector<Task<>> tasks);
/// The index of the first that is done, in whichever way. The others go on.
Task<int> WaitAny(std::vector<FutureBase> futures);

}  // namespace Platform
