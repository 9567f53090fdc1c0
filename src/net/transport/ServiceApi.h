#pragma once

#include "core/singletons/SingletonComponent.h"
#include "net/transport/StandardHttpRequestor.h"

namespace Tevo::Components::TevoNetServiceTransport {

/// The scene's one requestor, for requests that call back and are retried:
/// `ServiceApi::Instance()->Get(url)->Then(Parse::String().Into(use)).Catch(complain);`
class ServiceApi final : public Utilities::SingletonComponent<ServiceApi>, public StandardHttpRequestor {
 public:
  ServiceApi() : StandardHttpRequestor(MakeHttpClientRequestController) {}

 private:
  void HandleFrame() override { Update(); }
};

}  // namespace Tevo::Components::TevoNetServiceTransport
