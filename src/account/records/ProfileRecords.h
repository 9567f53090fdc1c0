#pragma once

#include <optional>
#include <string>

#include "account/records/ServiceResponse.h"

namespace Tevo::Vaskor {

/// Replaces whatever the backend holds.
struct StoreProfileRequest {
  static void Describe(TypeBuilder<StoreProfileRequest>& type);

  /// JSON text.
  std::string profile;
};

/// Refused with 409 when the backend holds a profile that has neither hash.
struct SafeStoreProfileRequest {
  static void Describe(TypeBuilder<SafeStoreProfileRequest>& type);

  std::optional<std::string> unacknowledged;
  std::optional<std::string> previous;
  std::string profile;
};

struct GetProfileResponse : MetaResponse {
  static void Describe(TypeBuilder<GetProfileResponse>& type);

  DateTime updated;
  std::string hash;
  std::string profile;
};

}  // namespace Tevo::Vaskor
