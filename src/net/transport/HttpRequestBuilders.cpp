#include "net/transport/HttpRequestBuilders.h"

#include "platform/network/HttpClient.h"

namespace Tevo::Components::TevoNetServiceTransport {
namespace {

class EngineWebRequestWrapper : public IHttpRequest {
 public:
  explicit EngineWebRequestWrapper(HttpRequest request) : _request(std::move(request)) {}

  void Send() override { _call = HttpClient().Send(_request); }
  void Abort() override {
    if (_call) _call->Abort();
  }

  const std::string& Url() const override { return _request.Url; }
  bool IsDone() const override { return _call && _call->IsDone(); }
  bool IsError() const override { return Response().HasFailed(); }
  std::string Error() const override { return Response().FailureText; }
  std::int64_t ResponseCode() const override { return Response().Status; }

  std::uint64_t DownloadedBytes() const override { return _call ? _call->DownloadedBytes() : 0; }
  float DownloadProgress() const override { return _call ? _call->DownloadProgress() : 0; }
  std::uint64_t UploadedBytes() const override { return _call ? _call->UploadedBytes() : 0; }
  float UploadProgress() const override { return _call ? _call->UploadProgress() : 0; }

  std::optional<std::string> GetResponseHeader(std::string_view name) const override { return Headers().Find(name); }
  ResponseHeaders GetResponseHeaders() const override {
    ResponseHeaders headers;
    for (const HttpHeader& header : Headers()) headers.TryAdd(header.Name, header.Value);
    return headers;
  }
  std::string GetResponseText() const override { return Response().Text(); }
  std::string GetResponseBytes() const override { return Response().Bytes; }

 protected:
  virtual HttpHeaders Headers() const { return Response().Headers; }
  /// An empty one until the attempt is done.
  const HttpResponse& Response() const {
    static const HttpResponse none;
    return IsDone() ? _call->Response() : none;
  }

 private:
  HttpRequest _request;
  std::optional<HttpCall> _call;
};

class HttpClientRequestWrapper final : public EngineWebRequestWrapper {
 public:
  using EngineWebRequestWrapper::EngineWebRequestWrapper;

  bool IsError() const override { return IsDone() && !Response().IsSuccess(); }
  std::string Error() const override { return GetResponseText(); }
  std::string GetResponseText() const override {
    return Response().HasFailed() ? Response().FailureText : Response().Text();
  }

  std::uint64_t DownloadedBytes() const override { return 1; }
  float DownloadProgress() const override { return 0; }
  std::uint64_t UploadedBytes() const override { return 1; }
  float UploadProgress() const override { return 0; }

 private:
  HttpHeaders Headers() const override { return Response().Headers.WithoutContentHeaders(); }
};

}  // namespace

std::shared_ptr<IHttpRequest> HttpRequestBuilder::Build() const {
  if (Url.empty()) throw HttpRequestBuildException("EngineWebRequest must have a non-empty, non-null URL.");
  if (!Method) throw HttpRequestBuildException("EngineWebRequest must have a non-empty, non-null method.");
  HttpRequest request{*Method, Url, Body};
  for (const HttpRequestHeader& header : Headers)
    if (header.Value) request.Headers.Add(header.Name, *header.Value);
  return Wrap(std::move(request));
}

std::shared_ptr<IHttpRequest> HttpClientRequestBuilder::Wrap(HttpRequest request) const {
  return std::make_shared<HttpClientRequestWrapper>(std::move(request));
}

std::shared_ptr<IHttpRequest> EngineWebRequestBuilder::Wrap(HttpRequest request) const {
  if (RedirectLimit) request.RedirectLimit = *RedirectLimit;
  return std::make_shared<EngineWebRequestWrapper>(std::move(request));
}

}  // namespace Tevo::Components::TevoNetServiceTransport
