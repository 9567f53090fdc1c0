#pragma once

#include "controllers/BaseMetaController.h"

namespace Tevo::Vaskor {

/// Redeems the codes that players type. Whoever listens to CodeAccepted grants the rewards.
class BasePromoCodesMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// Ends once the outcome has been raised.
  virtual Task<> Redeem(std::string code) = 0;

  Event<std::vector<Meta::Data::RewardItemData>> CodeAccepted;
  /// With an HTTP status.
  Event<int> CodeDeclined;
  /// With the code, after CodeAccepted.
  Event<std::string> CodeRedeemed;
};

}  // namespace Tevo::Vaskor
