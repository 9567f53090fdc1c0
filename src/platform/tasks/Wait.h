#pragma once

#include <coroutine>
#include <cstdint>
#include <functional>

#include "platform/loop/Time.h"

namespace Platform {

class Wait;

/// A task with all the tasks that it is awaiting. Only the innermost runs.
struct TaskChain {
  std::coroutine_handle<> Innermost;
  Wait* Waiting = nullptr;  ///< Lives in the innermost task's frame, so unwinding the task leaves nothing behind.

  /// Runs to the next wait; false when the outermost task has ended. Tasks hand over through this loop instead of
  /// resuming each other, which would overflow the stack in long chains.
  bool Resume() {
    for (Waiting = nullptr; Innermost && !Waiting;) Innermost.resume();
    return static_cast<bool>(Innermost);
  }
};

/// Base of everything that a task can wait for. It is asked once a frame whether it is over.
class Wait {
 public:
  enum class Moment { AfterFrameCallbacks, EndOfFrame };

  virtual bool IsOver() = 0;
  /// For a routine that is stepped by hand, to which a frame is one step.
  virtual bool IsOverByHand() { return IsOver(); }
  virtual Moment AskedAt() const { return Moment::AfterFrameCallbacks; }

  bool await_ready() const { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> task) {
    task.promise().Chain->Waiting = this;
  }
  void await_resume() const {}

 protected:
  ~Wait() = default;
};

/// `co_await NextFrame();` resumes in a later frame.
class NextFrame final : public Wait {
 public:
  bool IsOver() override { return Time::FrameNumber() > _frame; }
  bool IsOverByHand() override { return true; }

 private:
  std::int64_t _frame = Time::FrameNumber();
};
/// Its name in a routine that somebody steps by hand, where it ends the step and not the frame.
using Yield = NextFrame;

/// Resumes after this frame has been drawn.
class EndOfFrame final : public Wait {
 public:
  bool IsOver() override { return true; }
  Moment AskedAt() const override { return Moment::EndOfFrame; }
};

/// Scaled seconds, so held at time scale 0; at least one frame.
class Seconds final : public Wait {
 public:
  explicit Seconds(double seconds) : _end(Time::Now() + seconds - Tolerance) {}
  bool IsOver() override { return _nextFrame.IsOver() && Time::Now() >= _end; }

  /// Fifty frames of 0.02 s are a second, however they round.
  static constexpr double Tolerance = 1e-6;

 private:
  NextFrame _nextFrame;
  double _end;
};

/// Real seconds, whatever the time scale; at least one frame.
class RealSeconds final : public Wait {
 public:
  explicit RealSeconds(double seconds) : _end(Time::RealTime() + seconds - Seconds::Tolerance) {}
  bool IsOver() override { return _nextFrame.IsOver() && Time::RealTime() >= _end; }

 private:
  NextFrame _nextFrame;
  double _end;
};

/// Goes on at once when the condition holds, else in the first frame in which it does. The condition must not throw.
class Until final : public Wait {
 public:
  explicit Until(std::function<bool()> condition) : _condition(std::move(condition)) {}
  bool await_ready() const { return _condition(); }
  bool IsOver() override { return _condition(); }

 private:
  std::function<bool()> _condition;
};

}  // namespace Platform
