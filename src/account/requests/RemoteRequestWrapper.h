#pragma once

#include <memory>
#include <string>

#include "account/fwd.h"
#include "net/transport/RequestDescriptors.h"
#include "net/transport/ServicePromise.h"

namespace Tevo::Vaskor {

namespace Transport = Components::TevoNetServiceTransport;

class RemoteRequestWrapper;

/// Decides what the failure of a request means, once the transport has given up on it.
class IFailureHandlingStrategy {
 public:
  virtual ~IFailureHandlingStrategy() = default;
  virtual void OnRequestFailed(RemoteRequestWrapper& request, const Transport::ServiceFailure& failure) const = 0;
};

/// A request through ServiceApi that ends in exactly one of two callbacks. Make it with `std::make_shared`; it lives on
/// until it has ended.
class RemoteRequestWrapper : public std::enable_shared_from_this<RemoteRequestWrapper> {
 public:
  virtual ~RemoteRequestWrapper() = default;

  /// It must outlast the request. Without one, every failure is final.
  void SetFailureStrategy(const IFailureHandlingStrategy& failureStrategy) { _failureStrategy = &failureStrategy; }
  void SendRequest();
  /// A request that carries an "Authorization" header goes out with the identity token of this moment.
  void RetryRequest();
  void SendFailure(const Transport::ServiceFailure& failure) const { _failureCallback(failure); }
  std::string ToString() const;

 protected:
  RemoteRequestWrapper(std::string url, Transport::HttpRequestDescriptor request)
      : _url(std::move(url)), _request(std::move(request)) {}

  void SendWithCallbacks(Transport::SuccessHandler onSuccess, Transport::FailureHandler onFailure);
  virtual std::shared_ptr<Transport::IServicePromise> Send() const = 0;

  const std::string _url;
  Transport::HttpRequestDescriptor _request;

 private:
  const IFailureHandlingStrategy* _failureStrategy = nullptr;
  Transport::SuccessHandler _successCallback;
  Transport::FailureHandler _failureCallback;
};

class GetRequestWrapper final : public RemoteRequestWrapper {
 public:
  GetRequestWrapper(std::string url, Transport::HttpRequestHeaders headers)
      : RemoteRequestWrapper(std::move(url), Transport::EmptyHttpRequestDescriptor(std::move(headers))) {}

  void Get(Transport::SuccessHandler onSuccess, Transport::FailureHandler onFailure) {
    SendWithCallbacks(std::move(onSuccess), std::move(onFailure));
  }

 private:
  std::shared_ptr<Transport::IServicePromise> Send() const override;
};

class PostRequestWrapper final : public RemoteRequestWrapper {
 public:
  PostRequestWrapper(std::string url, Transport::HttpRequestDescriptor request)
      : RemoteRequestWrapper(std::move(url), std::move(request)) {}

  void Post(Transport::SuccessHandler onSuccess, Transport::FailureHandler onFailure) {
    SendWithCallbacks(std::move(onSuccess), std::move(onFailure));
  }

 private:
  std::shared_ptr<Transport::IServicePromise> Send() const override;
};

}  // namespace Tevo::Vaskor
