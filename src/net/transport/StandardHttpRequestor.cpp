/*
 * Gives each request a controller of its own and keeps that controller until it is no longer
 * active. Get, Post and Put all go through Send, which merges the headers, starts the request and
 * returns its promise. Update has to be called regularly: it lets the kept controllers evaluate
 * their requests and then drops the inactive ones.
 */
#include "net/transport/StandardHttpRequestor.h"

#include "json/settings/StaticSettings.h"
#include "log/Log.h"
#include "platform/loop/Time.h"

namespace Tevo::Components::TevoNetServiceTransport {
namespace {

// The two public factories differ in the builder type alone. Settings of the caller replace the
// static ones as a whole; they are not merged field by field.
template <class Builder>
std::unique_ptr<HttpRequestController> MakeControllerOver(const StandardHttpRequestor::OwnSettings& settings) {
  return std::make_unique<HttpRequestController>(std::make_unique<Builder>(), Log::TevoNetServiceTransport, Time::Now,
                                                 settings ? *settings : StaticSettings::TevoNetServiceTransport());
}

}  // namespace

std::unique_ptr<HttpRequestController> StandardHttpRequestor::MakeHttpClientRequestController(
    const OwnSettings& settings) {
  return MakeControllerOver<HttpClientRequestBuilder>(settings);
}

std::unique_ptr<HttpRequestController> StandardHttpRequestor::MakeEngineWebRequestController(
    const OwnSettings& settings) {
  return MakeControllerOver<EngineWebRequestBuilder>(settings);
}

void StandardHttpRequestor::SetGlobalHeader(const std::string& name, std::optional<std::string> value) {
  // Keeps one entry for each name, compared exactly, so "Accept" and "accept" would be two. An
  // empty value is stored as an entry as well, since it means that the header is not sent.
  std::erase_if(_headerStore, [&](const HttpRequestHeader& header) { return header.Name == name; });
  _headerStore.push_back({name, std::move(value)});
}

StandardHttpRequestor::Promise StandardHttpRequestor::Get(std::string url, const HttpRequestHeaders& headerOverrides,
                                                          const OwnSettings& settings) {
  return Send(HttpMethod::Get, std::move(url), EmptyHttpRequestDescriptor(headerOverrides), settings);
}

StandardHttpRequestor::Promise StandardHttpRequestor::Post(std::string url, const HttpRequestDescriptor& request,
                                                           const OwnSettings& settings) {
  return Send(HttpMethod::Post, std::move(url), request, settings);
}

StandardHttpRequestor::Promise StandardHttpRequestor::Put(std::string url, const HttpRequestDescriptor& request,
                                                          const OwnSettings& settings) {
  return Send(HttpMethod::Put, std::move(url), request, settings);
}

void StandardHttpRequestor::Update() {
  // A handler may start a request in here. Appending to a list leaves the iterator valid, and the
  // new controller is still reached in this same walk. Removal waits for the end of the walk, so
  // no controller is destroyed during its own call.
  for (const auto& controller : _activeControllers) controller->EvaluateRequestState();
  _activeControllers.remove_if([](const auto& controller) { return !controller->IsActive(); });
}

StandardHttpRequestor::Promise StandardHttpRequestor::Send(HttpMethod method, std::string url,
                                                           const HttpRequestDescriptor& request,
                                                           const OwnSettings& settings) {
  std::unique_ptr<HttpRequestController> controller = _controllerFactory(settings);
  controller->AddHeadersFrom(_headerStore);
  // Added after the global headers, so that those of the request can take their place.
  controller->AddHeadersFrom(request.Headers);
  const Promise promise = controller->Send(method, std::move(url), request.Body);
  // Reached only when Send has not thrown; otherwise the controller is destroyed here and the list
  // stays as it was.
  _activeControllers.push_back(std::move(controller));
  return promise;
}

}  // namespace Tevo::Components::TevoNetServiceTransport
