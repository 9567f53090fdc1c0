#pragma once

#include <optional>
#include <string>
#include <vector>

#include "account/records/ServiceResponse.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor {

struct PromoCodeRedeemRequest {
  static void Describe(TypeBuilder<PromoCodeRedeemRequest>& type);

  std::string Code;
  /// The backend repeats its answer for the id that it has paid.
  std::string ClaimId = {};
};

struct PromoCodeRedeemResponse : ServiceResponse {
  static void Describe(TypeBuilder<PromoCodeRedeemResponse>& type);

  /// An empty list is a code that was accepted; a missing one is not.
  std::optional<std::vector<Meta::Data::RewardItemData>> Attachments;
};

}  // namespace Tevo::Vaskor
