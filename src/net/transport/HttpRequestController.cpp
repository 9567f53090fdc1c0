#include "net/transport/HttpRequestController.h"

#include "log/IWriteLog.h"
#include "platform/text/Format.h"

namespace Tevo::Components::TevoNetServiceTransport {

HttpRequestController::HttpRequestController(std::unique_ptr<HttpRequestBuilder> builder, Logging::IWriteLog& log,
                                             TimeGetter getTime, TevoNetServiceTransportSettings settings)
    : _builder(std::move(builder)),
      _log(log),
      _getTime(std::move(getTime)),
      _settings(settings),
      _remainingRetries(settings.RetryLimit) {}

void HttpRequestController::AddHeadersFrom(const HttpRequestHeaders& headers) {
  for (const HttpRequestHeader& header : headers) {
    std::erase_if(_builder->Headers, [&](const HttpRequestHeader& earlier) { return earlier.Name == header.Name; });
    _builder->Headers.push_back(header);
  }
}

std::shared_ptr<IServicePromise> HttpRequestController::Send(HttpMethod method, std::string url,
                                                             std::optional<HttpBody> body) {
  _builder->Method = method;
  _builder->Url = std::move(url);
  _builder->Body = std::move(body);
  _promise = std::make_shared<ServicePromise>(_builder->Build(), _log);
  const char* word = method == HttpMethod::Get ? "GET" : method == HttpMethod::Post ? "POST" : "PUT";
  _log.LogFormat(2, "Sending service HTTP {0} request to {1}.", word, _builder->Url);
  _promise->Request().Send();
  _timeStarted = _getTime();
  return _promise;
}

void HttpRequestController::EvaluateRequestState() {
  if (!IsActive()) return;
  if (IHttpRequest& request = _promise->Request(); request.IsDone())
    HandleFinished(request);
  else
    WatchProgress(request);
}

void HttpRequestController::HandleFinished(const IHttpRequest& request) {
  const std::string& url = _builder->Url;
  if (request.IsError()) {
    _log.LogWarningFormat(0, "Service HTTP request to {0} failed due to error: {1}", url, request.Error());
    RetryOrReject(request.Error());
  } else if (HttpStatusCode::IsSuccess(request.ResponseCode()) || url.starts_with("file://")) {
    _promise->SendNotify(1);
    _log.LogFormat(2, "Service HTTP request to {0} completed.", url);
    _promise->Resolve();
  } else {
    _log.LogWarningFormat(1, "Service HTTP request to {0} failed with status {1}.", url, request.ResponseCode());
    RetryOrReject(Format("Error: HTTP Status {0} ({1})", request.ResponseCode(), request.Error()));
  }
}

void HttpRequestController::RetryOrReject(std::string reason) {
  if (const IHttpRequest& failed = _promise->Request(); _remainingRetries < 1)
    return _promise->Reject(std::move(reason), failed.ResponseCode(), failed.GetResponseText());
  _promise->SetRequest(_builder->Build());
  _log.LogFormat(2, "Retrying service HTTP request to {0}. ({1} retries remaining.)", _builder->Url,
                 --_remainingRetries);
  _promise->Request().Send();
}

void HttpRequestController::WatchProgress(IHttpRequest& request) {
  if (const float progress = request.DownloadProgress();
      progress != _previousProgress && progress >= 0 && progress <= 1) {
    _previousProgress = progress;
    _promise->SendNotify(progress);
  }
  const int limit = _settings.ConnectionTimeoutSeconds;
  if (limit < 1 || request.DownloadedBytes() != 0 || _getTime() - _timeStarted <= limit) return;
  request.Abort();
  _promise->Reject("Service Request timed out.", -1, "");
}

}  // namespace Tevo::Components::TevoNetServiceTransport
