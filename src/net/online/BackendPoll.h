#pragma once

#include <memory>
#include <optional>
#include <string>

#include "net/fwd.h"
#include "platform/network/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Common {

/// What one GET of the backend's root address has shown.
struct BackendPoll {
  /// An empty address is not asked, and counts as unavailable without a failure.
  static Task<BackendPoll> Send(std::shared_ptr<HttpClient> client, std::string pollSite);

  /// The status was 2xx.
  bool IsAvailable = false;
  bool WasAnswered = false;
  /// Why there was no answer.
  std::string Failure;
  /// The answer's Date header, in local time.
  std::optional<DateTime> ServerTime;
};

}  // namespace Tevo::Common
