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

/// What a failed request says, unless it knows better. Callers tell failures apart by these too, so they never change.
constexpr const char* UsualTextOf(NetworkFailure failure) {
  switch (failure) {
    case NetworkFailure::NameLookup: return "Cannot resolve destination host";
    case NetworkFailure::Connect: return "Cannot connect to destination host";
    case NetworkFailure::Tls: return "Unable to complete SSL connection";
    case NetworkFailure::Timeout: return "Request timeout";
    case NetworkFailure::Cancelled: return "Request cancelled";
    default: return "Request failed";
  }
}

/// What a TcpConnection throws. HTTP never does: its failures are values.
struct SocketError : IoError {
  SocketError(NetworkFailure failure, const std::string& message) : IoError(message), Failure(failure) {}
  NetworkFailure Failure;
};

}  // namespace Platform
