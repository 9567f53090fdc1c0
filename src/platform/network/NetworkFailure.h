#pragma once

#include "platform/base/Errors.h"

namespace Platform {

/// Why an exchange did not reach its end.
enum class NetworkFailure {
  None,
  NameLookup,
  Connect,
  Tls,
  Timeout,
  Cancelled,  ///< By the caller, or because the application quits.
  Other,
};

/// What a TcpConnection throws. HTTP never does: its failures are values.
struct SocketError : IoError {
  SocketError(NetworkFailure failure, const std::string& message) : IoError(message), Failure(failure) {}
  NetworkFailure Failure;
};

}  // namespace Platform
