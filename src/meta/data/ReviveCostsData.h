#pragma once

#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

struct ReviveCostsData {
  static void Describe(TypeBuilder<ReviveCostsData>& type);

  /// Seconds for which the offer stands, and before it can be dismissed.
  float ReviveTime = 0;
  float MinTimeToDismiss = 0;
  int BaseKeyCost = 0;
  int KeyCostMultiplier = 0;
  /// No dearer revive is offered.
  int KeyCostCap = 0;
  int ReviveWithAdsPerRunCap = 3;
  int FirstAllowedRunForAdsRevive = 1;
  int FirstAllowedRunForKeysRevive = 5;
};

}  // namespace Tevo::Vaskor::Meta::Data
