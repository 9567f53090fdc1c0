#pragma once

#include <openssl/types.h>

#include <memory>
#include <optional>
#include <string_view>

#include "backend/Exchange.h"

namespace Backend {

/// The server's end of a connection, which carries requests and their answers in turn.
class Connection {
 public:
  /// Speaks TLS when it gets a context. Does not close the socket.
  explicit Connection(int socket, SSL_CTX* security = nullptr);

  /// Nothing when the client leaves, falls silent for half a minute, sends too much, or speaks no HTTP.
  std::optional<Request> Receive();
  /// False when the connection is to be closed.
  bool Send(const Answer& answer);

 private:
  bool ReceiveMore(std::string& bytes);
  bool SendAll(std::string_view bytes);

  int _socket;
  std::shared_ptr<SSL> _session;
};

}  // namespace Backend
