#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "account/records/ServiceResponse.h"
#include "platform/network/HttpRequest.h"
#include "platform/network/fwd.h"
#include "platform/tasks/Task.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor {

/// Base of the clients that speak JSON over HTTP. A call never fails because of the network or the server: it ends with
/// a response record that says what happened, and with status 502 when no whole answer arrived. Main thread only.
class ServiceHelper : public std::enable_shared_from_this<ServiceHelper> {
 public:
  virtual ~ServiceHelper() = default;

  /// Traces every exchange, but for the bodies of calls under "auth/".
  bool ShowDebugLogs = false;

 protected:
  /// Without a client it makes its own, which waits 2 seconds for an answer.
  explicit ServiceHelper(std::shared_ptr<HttpClient> httpClient);

  // T is a registered record that derives from ServiceResponse. Addresses are absolute.
  template <class T>
  Task<T> Get(std::string url, const std::string& queryString = "") {
    return Call<T>(HttpRequest::Get(queryString.empty() ? url : url + '?' + queryString));
  }
  template <class T>
  Task<T> Post(std::string url) {
    return Call<T>(HttpRequest::Post(std::move(url)));
  }
  template <class T, class Data>
  Task<T> Post(std::string url, const Data& data) {
    return Call<T>(HttpRequest::Post(std::move(url), WriteBody(TypeOf<Data>(), &data)));
  }
  template <class T>
  Task<T> Call(HttpRequest request) {
    return ReadAnswer<T>(request.Url, SendRequest(request));
  }
  template <class T>
  Task<T> ReadAnswer(std::string url, Task<ServiceResponse> exchange);

  /// The one place where a request goes out. The body of the answer is not read yet.
  virtual Task<ServiceResponse> SendRequest(HttpRequest request);
  /// Makes of an answer's body the text of a JSON object.
  virtual std::string WrapResponse(std::string rawResponse) const { return rawResponse; }

  static HttpBody WriteBody(const TypeInfo& type, const void* record);
  /// For every request of the HTTP client, also those of its other users.
  void ReplaceHeader(std::string header, std::string value);

  /// The bearer token; empty sends none.
  std::string _authToken;

 private:
  /// False when the body is no such record, which may then be half filled.
  bool ReadBody(const std::string& url, const ServiceResponse& answer, const TypeInfo& type, void* record) const;
  void TraceRequest(const HttpRequest& request) const;
  std::string PrintHeaders() const;

  std::shared_ptr<HttpClient> _httpClient;
};

template <class T>
Task<T> ServiceHelper::ReadAnswer(std::string url, Task<ServiceResponse> exchange) {
  const auto self = weak_from_this().lock();  // A shared client may be replaced while its call is under way.
  ServiceResponse answer = co_await exchange;
  T record;
  if (!ReadBody(url, answer, TypeOf<T>(), &record)) record = T();
  static_cast<ServiceResponse&>(record) = std::move(answer);
  co_return record;
}

}  // namespace Tevo::Vaskor
