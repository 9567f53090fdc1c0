#pragma once

#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// What the revive offer may offer.
struct RunReviveStateInfo : Components::UI::StateInfo {
  bool ReviveForKeys = false;
  bool ReviveForAds = false;
  /// With those picked up in this run.
  int CurrentKeys = 0;
  int KeyCost = 0;
};

}  // namespace Tevo::Vaskor
