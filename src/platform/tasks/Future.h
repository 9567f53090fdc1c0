#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <variant>

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/tasks/Wait.h"

namespace Platform {

/// How something that takes time has ended.
class Outcome {
 public:
  /// An error that nobody has asked for is written to the console.
  virtual ~Outcome();

  bool IsDone() const { return _isDone; }
  bool IsCancelled() const { return _isCancelled; }
  /// Asking counts as handling the error.
  const std::exception_ptr& TakeNoteOfError();

  /// The first ending wins; false for a later one.
  bool Finish(std::exception_ptr error = nullptr);
  bool FinishAsCancelled();
  /// Stops the work, where it can be stopped.
  virtual void Cancel() { FinishAsCancelled(); }
  void ReportErrorUnlessAwaited();

  int AwaiterCount = 0;

 private:
  std::exception_ptr _error;
  bool _isDone = false;
  bool _isCancelled = false;
  bool _isErrorNoted = false;
};

template <class T>
struct OutcomeOf : Outcome {
  std::optional<std::conditional_t<std::is_void_v<T>, std::monostate, T>> Value;
};

/// Any future, whatever its result.
class FutureBase {
 public:
  /// False for a future that never had any work.
  explicit operator bool() const { return _outcome != nullptr; }
  bool IsRunning() const { return _outcome && !_outcome->IsDone(); }
  bool IsDone() const { return !IsRunning(); }
  bool IsCancelled() const { return _outcome && _outcome->IsCancelled(); }
  /// Null unless it has failed or was cancelled.
  std::exception_ptr Error() const { return _outcome ? _outcome->TakeNoteOfError() : nullptr; }

  /// Unwinds a task or routine (one that is running, at its next wait); a worker's result is dropped.
  /// Whoever awaits it gets a CancelledError.
  void Cancel() const {
    if (const auto held = _outcome; IsRunning()) held->Cancel();
  }

  const std::shared_ptr<Outcome>& SharedOutcome() const { return _outcome; }

 protected:
  void ThrowUnlessSucceeded() const;

  std::shared_ptr<Outcome> _outcome;
};

/// Work that is under way: a started task or routine, a worker's job, a completion source. Copies share it, and
/// dropping them all does not stop it. Await it, or ask it on the main thread.
template <class T>
class Future : public FutureBase {
 public:
  Future() = default;
  explicit Future(std::shared_ptr<OutcomeOf<T>> outcome) { _outcome = std::move(outcome); }

  /// Throws what the work threw. A result that cannot be copied is handed out once.
  T Result() const {
    ThrowUnlessSucceeded();
    if constexpr (!std::is_void_v<T>) {
      if (!_outcome) throw InvalidOperationError("This future never had any work.");
      T& value = *static_cast<OutcomeOf<T>&>(*_outcome).Value;
      if constexpr (std::is_copy_constructible_v<T>)
        return value;
      else
        return std::move(value);
    }
  }

  class Awaiter final : public Wait {
   public:
    explicit Awaiter(const Future& future) : _future(future) { Count(+1); }
    Awaiter(const Awaiter&) = delete;
    ~Awaiter() { Count(-1); }
    bool await_ready() const { return _future.IsDone(); }
    bool IsOver() override { return _future.IsDone(); }
    T await_resume() const { return _future.Result(); }

   private:
    void Count(int change) {
      if (_future._outcome) _future._outcome->AwaiterCount += change;
    }
    Future _future;
  };
  Awaiter operator co_await() const { return Awaiter(*this); }
};

/// A started routine: `_blink = StartRoutine(Blink()); … _blink.Cancel();`
using Routine = Future<void>;

/// A future that is ended by hand, on the main thread. The first ending wins; copies share it.
template <class T = void>
class CompletionSource {
 public:
  Future<T> GetFuture() const { return Future<T>(_outcome); }

  template <class... V>
  bool TrySetResult(V&&... value) const {
    if (_outcome->IsDone()) return false;
    _outcome->Value.emplace(std::forward<V>(value)...);
    return _outcome->Finish();
  }

 private:
  std::shared_ptr<OutcomeOf<T>> _outcome = std::make_shared<OutcomeOf<T>>();
};

}  // namespace Platform
