#pragma once

#include <list>

#include "net/transport/HttpRequestController.h"

namespace Tevo::Components::TevoNetServiceTransport {

/// Starts requests, and looks after them once a frame, in the order of their start. Main thread only.
class StandardHttpRequestor {
 public:
  /// Nothing stands for the game's own settings.
  using OwnSettings = std::optional<TevoNetServiceTransportSettings>;
  using ControllerFactory = std::function<std::unique_ptr<HttpRequestController>(const OwnSettings&)>;
  using Promise = std::shared_ptr<IServicePromise>;

  // Both count game time, which stands still while the time scale is 0.
  static std::unique_ptr<HttpRequestController> MakeHttpClientRequestController(const OwnSettings& settings);
  static std::unique_ptr<HttpRequestController> MakeEngineWebRequestController(const OwnSettings& settings);

  explicit StandardHttpRequestor(ControllerFactory controllerFactory)
      : _controllerFactory(std::move(controllerFactory)) {}

  /// For the requests that start from now on.
  void SetGlobalHeader(const std::string& name, std::optional<std::string> value);
  // An empty address throws HttpRequestBuildException; every other failure comes through the promise.
  Promise Get(std::string url, const HttpRequestHeaders& headerOverrides = {}, const OwnSettings& settings = {});
  Promise Post(std::string url, const HttpRequestDescriptor& request, const OwnSettings& settings = {});
  Promise Put(std::string url, const HttpRequestDescriptor& request, const OwnSettings& settings = {});
  void Update();

 private:
  Promise Send(HttpMethod method, std::string url, const HttpRequestDescriptor& request, const OwnSettings& settings);

  ControllerFactory _controllerFactory;
  HttpRequestHeaders _headerStore;
  /// A list, because handlers start requests while it is walked.
  std::list<std::unique_ptr<HttpRequestController>> _activeControllers;
};

}  // namespace Tevo::Components::TevoNetServiceTransport
