#pragma once

#include <atomic>
#include <memory>

#include "platform/base/Errors.h"
#include "platform/tasks/Wait.h"

namespace Platform {

/// Lets work ask whether it is still wanted, on any thread. The default one is never cancelled.
class CancellationToken {
 public:
  bool IsCancelled() const { return _isCancelled && *_isCancelled; }
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw CancelledError("The operation was cancelled.");
  }

 private:
  friend class CancellationSource;
  std::shared_ptr<std::atomic<bool>> _isCancelled;
};

class CancellationSource {
 public:
  CancellationSource() { _token._isCancelled = std::make_shared<std::atomic<bool>>(false); }
  const CancellationToken& Token() const { return _token; }
  void Cancel() { *_token._isCancelled = true; }

 private:
  CancellationToken _token;
};

/// Real seconds, whatever the time scale; at least one frame. Throws CancelledError when the token is cancelled.
class Delay final : public Wait {
 public:
  explicit Delay(double seconds, CancellationToken token = {})
      : _end(Time::RealTime() + seconds - Seconds::Tolerance), _token(std::move(token)) {}
  bool await_ready() const { return _token.IsCancelled(); }
  bool IsOver() override { return _token.IsCancelled() || (_nextFrame.IsOver() && Time::RealTime() >= _end); }
  void await_resume() const { _token.ThrowIfCancelled(); }

 private:
  NextFrame _nextFrame;
  double _end;
  CancellationToken _token;
};

}  // namespace Platform
