/*
 * Runs a call on a worker and shares its outcome through a Call that wrapper and worker both hold,
 * so the wrapper may be destroyed first. A further Begin replaces the Call, and the wrapper then
 * reports on the newer one alone.
 */
#include "core/promises/AsyncWrapper.h"

#include <atomic>

#include "platform/tasks/Workers.h"

namespace Tevo::Components::Utilities {

struct AsyncWrapperBase::Call {
  std::exception_ptr Error;
  std::atomic<bool> IsFinished = false;
};

void AsyncWrapperBase::Begin(std::function<void()> method, std::function<void()> callback) {
  _call = std::make_shared<Call>();
  RunOnWorker([call = _call, method = std::move(method), callback = std::move(callback)] {
    try {
      method();
    } catch (...) {
      call->Error = std::current_exception();
    }
    // Set after Error is written, because readers touch Error only once they see this flag.
    call->IsFinished = true;
    call->IsFinished.notify_all();
    if (callback) callback();
  });
}

void AsyncWrapperBase::EndInvoke() const {
  if (!_call) throw InvalidOperationError("EndInvoke needs a BeginInvoke before it.");
  _call->IsFinished.wait(false);
  if (_call->Error) std::rethrow_exception(_call->Error);
}

std::exception_ptr AsyncWrapperBase::Error() const { return _call && _call->IsFinished ? _call->Error : nullptr; }

}  // namespace Tevo::Components::Utilities
