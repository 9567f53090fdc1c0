/*
 * Completes a request before it goes out: its own headers are laid over the client's defaults, a
 * missing time-out is filled in, and the shared Transfers module starts it. The mutex guards the
 * time-out and the default headers, and Send reads both through locking getters, so it holds no
 * lock while starting.
 */
#include "platform/network/HttpClient.h"

#include "platform/network/Transfers.h"

namespace Platform {

HttpCall HttpClient::Send(HttpRequest request) const {
  HttpHeaders headers = DefaultHeaders();
  // All names are removed before the first is added, so a name that the request holds twice keeps
  // both values.
  for (const HttpHeader& header : request.Headers) headers.Remove(header.Name);
  for (const HttpHeader& header : request.Headers) headers.Add(header.Name, header.Value);
  request.Headers = std::move(headers);
  if (!request.Timeout) request.Timeout = Timeout();
  return ModuleOf<Transfers>().Start(std::move(request));
}

TimeSpan HttpClient::Timeout() const {
  const std::lock_guard lock(_mutex);
  return _timeout;
}

void HttpClient::SetTimeout(TimeSpan timeout) {
  const std::lock_guard lock(_mutex);
  _timeout = timeout;
}

HttpHeaders HttpClient::DefaultHeaders() const {
  const std::lock_guard lock(_mutex);
  return _defaultHeaders;
}

void HttpClient::ReplaceDefaultHeader(std::string name, std::string value) {
  const std::lock_guard lock(_mutex);
  _defaultHeaders.Replace(std::move(name), std::move(value));
}

}  // namespace Platform
