/*
 * Settles one request and tells its handlers how it ended. The status leaves Unfinished once,
 * through Resolve, Reject or Abort; the one move after that is from Resolved to Rejected, when a
 * success handler throws. Success handlers wait in a queue for the ending, while a late Catch or
 * Notify is answered from the stored failure or progress.
 */
#include "net/transport/ServicePromise.h"

#include <utility>

#include "core/errors/VaskorException.h"
#include "log/IWriteLog.h"
#include "platform/console/CrashReports.h"

namespace Tevo::Components::TevoNetServiceTransport {

ServicePromise::ServicePromise(std::shared_ptr<IHttpRequest> request, Logging::IWriteLog& log)
    : _request(std::move(request)), _log(log) {
  if (!_request) throw ArgumentError("Request must not be null.");
}

bool ServicePromise::Abort() {
  if (!IsInProgress()) return false;
  // Set before the request is told, so a Resolve or Reject that comes out of its Abort finds the
  // promise ended and does nothing.
  _status = Status::Aborted;
  _request->Abort();
  return true;
}

IServicePromise& ServicePromise::Then(SuccessHandler handler) {
  // After a failure or an abort the handler is dropped, because RunHandler calls it in the
  // Resolved state only.
  if (IsInProgress())
    _successHandlers.push_back(std::move(handler));
  else
    RunHandler(handler);
  return *this;
}

IServicePromise& ServicePromise::Catch(FailureHandler handler) {
  _onFailure.Add(handler);
  if (_status == Status::Rejected) handler(_failure);
  return *this;
}

IServicePromise& ServicePromise::Notify(NotifyHandler handler) {
  _onNotify.Add(handler);
  if (_latestProgressValue) handler(*_latestProgressValue);
  return *this;
}

void ServicePromise::Resolve() {
  if (!IsInProgress()) return;
  _status = Status::Resolved;
  // The queue is emptied first, and a Then from inside a handler runs at once instead of growing
  // the vector under the loop. If the second of three handlers throws, the status is Rejected and
  // RunHandler skips the third.
  for (const SuccessHandler& handler : std::exchange(_successHandlers, {})) RunHandler(handler);
}

void ServicePromise::Reject(std::string reason, std::int64_t status, std::string body) {
  if (IsInProgress()) Fail({std::move(reason), status, std::move(body), _request});
}

void ServicePromise::SendNotify(float progress) {
  // Written as a negation so that NaN, which fails both comparisons, is refused too.
  if (!(progress >= 0 && progress <= 1)) throw OutOfRangeError("The progress must lie between 0 and 1.");
  _latestProgressValue = progress;
  _onNotify.Raise(progress);
}

void ServicePromise::RunHandler(const SuccessHandler& handler) try {
  if (_status == Status::Resolved && handler.Handle) handler.Handle(*_request);
} catch (const std::exception& error) {
  CrashReports::LogException(Vaskor::VaskorException(error));
  _log.LogException(std::current_exception());
  Fail({"Response handling failed for handler: " + handler.Name, HttpStatusCode::OK, "", _request,
        std::current_exception()});
}

void ServicePromise::Fail(ServiceFailure failure) {
  _status = Status::Rejected;
  _failure = std::move(failure);
  _onFailure.Raise(_failure);
}

}  // namespace Tevo::Components::TevoNetServiceTransport
