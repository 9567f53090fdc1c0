/*
 * Wraps a loader's runner so that callers can poll it, await it frame by frame or hear once that
 * it has completed.
 */
#include "assets/bundles/AbsRequest.h"

#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

// Takes the runner by value, so the waiting coroutine keeps it alive even after the request itself
// is gone.
Task<> WaitFor(std::shared_ptr<LoaderRunner> runner) {
  while (!runner->IsDone()) {
    co_await NextFrame();
  }
}

}  // namespace

AbsRequest::AbsRequest(std::shared_ptr<LoaderRunner> runner, const OnCompletedCallback& callback)
    : _runner(std::move(runner)) {
  _runner->OnCompleted.Add(this, &AbsRequest::HandleRunnerCompleted);
  OnCompleted.Add(callback);
}

Task<> AbsRequest::WaitForRequest() const { return WaitFor(_runner); }

void AbsRequest::HandleRunnerCompleted() {
  OnCompleted.Raise(*this);
  OnCompleted.RemoveAll();
}

}  // namespace Tevo::Vaskor
