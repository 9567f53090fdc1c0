#pragma once

#include <functional>
#include <memory>
#include <string>

#include "backend/Exchange.h"

namespace Backend {

/// Listens on two free ports of 127.0.0.1 for as long as it lives, one for HTTP and one for HTTPS.
class HttpFront {
 public:
  /// Runs on the server's threads, several at once.
  using Responder = std::function<Answer(const Request&)>;

  /// Throws IoError when it cannot listen.
  explicit HttpFront(const Responder& responder);
  ~HttpFront();

  int HttpPort() const;
  int HttpsPort() const;
  /// PEM. It is made for this run, and its key never leaves the memory.
  const std::string& Certificate() const { return _certificate; }

 private:
  class Port;

  std::string _certificate;
  std::unique_ptr<Port> _http;
  std::unique_ptr<Port> _https;
};

}  // namespace Backend
