#pragma once

#include <mutex>

#include "platform/network/HttpCall.h"
#include "platform/network/HttpRequest.h"

namespace Platform {

/// Sends requests, never through a proxy. Many threads may share one. Making one costs nothing, for all clients use
/// the same connections; a request outlives the client that sent it.
class HttpClient {
 public:
  explicit HttpClient(TimeSpan timeout = TimeSpan::FromSeconds(100)) : _timeout(timeout) {}

  /// Returns at once, and never throws: even a bad address is a response that has failed.
  HttpCall Send(HttpRequest request) const;

  /// For requests without a time-out of their own.
  TimeSpan Timeout() const;
  void SetTimeout(TimeSpan timeout);

  /// They go with every request that is sent from now on.
  HttpHeaders DefaultHeaders() const;
  void ReplaceDefaultHeader(std::string name, std::string value);

 private:
  mutable std::mutex _mutex;
  TimeSpan _timeout;
  HttpHeaders _defaultHeaders;
};

}  // namespace Platform
