#pragma once

#include <string>
#include <vector>

#include "backend/Server.h"
#include "harness/PromptAnswers.h"
#include "platform/network/Network.h"

namespace Harness {

using Backend::Fault;

/// The stand-in for the backend, inside the test's process for as long as this lives. It reads the test's clock, and
/// outlasts restarts of the engine, so that one test can play several starts and several devices.
///
///     LocalBackend backend;
///     backend.AddFault({Fault::Unanswered, "profile/safe"});
///     MetaServiceHelper::Instance().SetMetaServiceUrl(backend.Url());
class LocalBackend : public Backend::Server {
 public:
  using Server::Server;

  /// Lets the present engine reach the HTTPS addresses.
  void Trust() const { Platform::Network::TrustCertificate(Certificate()); }

  /// Hands out each request once, as "POST profile/safe".
  std::vector<std::string> TakeCalls() {
    std::vector<std::string> calls;
    for (const Backend::Request& request : Requests())
      calls.push_back(request.Method + ' ' + request.Path.substr(request.Path.find('/', 1) + 1));
    ForgetRequests();
    return calls;
  }

 private:
  HoldingServer _holding{[this] { return IsDelaying(); }};
};

}  // namespace Harness
