#pragma once

#include <memory>

#include "net/transport/IHttpRequest.h"
#include "net/transport/RequestDescriptors.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::TevoNetServiceTransport {

struct HttpRequestBuildException : Error {
  using Error::Error;
  HttpRequestBuildException() : Error("Failed to build HTTP request.") {}
};

/// Holds one request, and makes an attempt of it each time it is asked.
class HttpRequestBuilder {
 public:
  virtual ~HttpRequestBuilder() = default;

  /// Throws HttpRequestBuildException without an address or a method.
  std::shared_ptr<IHttpRequest> Build() const;

  std::optional<HttpMethod> Method;
  std::string Url;
  std::optional<HttpBody> Body;
  HttpRequestHeaders Headers;
  std::optional<int> RedirectLimit;

 protected:
  virtual std::shared_ptr<IHttpRequest> Wrap(HttpRequest request) const = 0;
};

/// Its attempts count a status outside 2xx as an error, whose text is the body, and hide the headers about the body.
/// They report no progress and one byte received from the start, so only the HTTP client's own time-out ends them.
/// The redirect limit is ignored.
class HttpClientRequestBuilder final : public HttpRequestBuilder {
  std::shared_ptr<IHttpRequest> Wrap(HttpRequest request) const override;
};

/// Its attempts report their real progress, and count only a failure of the network as an error.
class EngineWebRequestBuilder final : public HttpRequestBuilder {
  std::shared_ptr<IHttpRequest> Wrap(HttpRequest request) const override;
};

}  // namespace Tevo::Components::TevoNetServiceTransport
