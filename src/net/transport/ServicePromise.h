#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <vector>

#include "log/fwd.h"
#include "net/transport/IHttpRequest.h"
#include "platform/events/Event.h"

namespace Tevo::Components::TevoNetServiceTransport {

/// What is done with the attempt that succeeded; the response parsers make them.
struct SuccessHandler {
  /// For the reason of the failure, should it throw.
  std::string Name;
  std::function<void(const IHttpRequest&)> Handle;
};

struct ServiceFailure {
  std::string Reason;
  /// -1 after the time-out; 200 when a success handler threw.
  std::int64_t Status = 0;
  std::string Body;
  std::shared_ptr<const IHttpRequest> Request;
  /// What a success handler threw.
  std::exception_ptr Exception;
};

using FailureHandler = Action<ServiceFailure>;
using NotifyHandler = Action<float>;

/// How a request will end, as its caller sees it. A handler that comes late is called at once with what it has missed.
class IServicePromise {
 public:
  virtual ~IServicePromise() = default;

  virtual bool IsInProgress() const = 0;
  /// Nothing more is sent, and no handler is called. False when it had ended already.
  virtual bool Abort() = 0;
  /// One that throws stops the later ones, and turns the success into a failure.
  virtual IServicePromise& Then(SuccessHandler handler) = 0;
  virtual IServicePromise& Catch(FailureHandler handler) = 0;
  /// With the progress, from 0 to 1.
  virtual IServicePromise& Notify(NotifyHandler handler) = 0;
};

/// The side that the request's controller settles. The first ending wins.
class ServicePromise final : public IServicePromise {
 public:
  /// Throws ArgumentError without a request.
  ServicePromise(std::shared_ptr<IHttpRequest> request, Logging::IWriteLog& log);

  bool IsInProgress() const override { return _status == Status::Unfinished; }
  bool Abort() override;
  IServicePromise& Then(SuccessHandler handler) override;
  IServicePromise& Catch(FailureHandler handler) override;
  IServicePromise& Notify(NotifyHandler handler) override;

  IHttpRequest& Request() const { return *_request; }
  /// A retry takes the place of the attempt before it.
  void SetRequest(std::shared_ptr<IHttpRequest> request) { _request = std::move(request); }
  void Resolve();
  void Reject(std::string reason, std::int64_t status, std::string body);
  /// Throws OutOfRangeError outside 0 to 1.
  void SendNotify(float progress);

 private:
  enum class Status { Unfinished, Resolved, Rejected, Aborted };

  void RunHandler(const SuccessHandler& handler);
  void Fail(ServiceFailure failure);

  Status _status = Status::Unfinished;
  std::shared_ptr<IHttpRequest> _request;
  Logging::IWriteLog& _log;
  ServiceFailure _failure;
  std::optional<float> _latestProgressValue;
  std::vector<SuccessHandler> _successHandlers;
  Event<ServiceFailure> _onFailure;
  Event<float> _onNotify;
};

}  // namespace Tevo::Components::TevoNetServiceTransport
