#pragma once

#include "json/settings/SettingsRecords.h"
#include "net/transport/HttpRequestBuilders.h"
#include "net/transport/ServicePromise.h"

namespace Tevo::Components::TevoNetServiceTransport {

using Settings::TevoNetServiceTransportSettings;

/// Sees one request through. An attempt that fails, by the network or by its status, is followed by the next at once.
/// The time-out counts from the first attempt, and only while nothing has been received.
class HttpRequestController {
 public:
  /// Seconds.
  using TimeGetter = std::function<double()>;

  HttpRequestController(std::unique_ptr<HttpRequestBuilder> builder, Logging::IWriteLog& log, TimeGetter getTime,
                        TevoNetServiceTransportSettings settings = {});

  /// Each takes the place of an earlier header of just that name.
  void AddHeadersFrom(const HttpRequestHeaders& headers);
  /// Sends the first attempt; throws what the builder throws.
  std::shared_ptr<IServicePromise> Send(HttpMethod method, std::string url, std::optional<HttpBody> body = {});

  bool IsActive() const { return _promise && _promise->IsInProgress(); }
  /// Once a frame.
  void EvaluateRequestState();

 private:
  void HandleFinished(const IHttpRequest& request);
  void RetryOrReject(std::string reason);
  void WatchProgress(IHttpRequest& request);

  std::unique_ptr<HttpRequestBuilder> _builder;
  Logging::IWriteLog& _log;
  TimeGetter _getTime;
  TevoNetServiceTransportSettings _settings;
  std::shared_ptr<ServicePromise> _promise;
  std::optional<float> _previousProgress;
  int _remainingRetries;
  double _timeStarted = 0;
};

}  // namespace Tevo::Components::TevoNetServiceTransport
