#pragma once

#include <string>

#include "assets/bundles/ErrorTypes.h"

/// Sorts the failures of downloads into the system's error kinds.
namespace Tevo::Vaskor::EngineWebRequestHelper {

struct FinishedRequest {
  bool IsNetworkError = false;
  std::string Error;
  /// From 400 on it is a failure.
  int Status = 0;
};

enum class Errors {
  NoError,
  Forbidden,
  NotFound,
  UnhandledHttpError,
  CannotResolveDestination,
  CannotConnectToDestination,
  UnableToCompleteSSLConnection,
  UnhandledNetworkError,
  EngineWebRequestTimeout,
};

Errors ParseError(const FinishedRequest& request);
ErrorTypes GetErrorType(const FinishedRequest& request);

}  // namespace Tevo::Vaskor::EngineWebRequestHelper
