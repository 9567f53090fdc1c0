#pragma once

#include <string>
#include <string_view>

#include "meta/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

struct UpgradeState {
  static constexpr int MaxPowerupUpgradeLevel = 6;

  int GetPowerupLevel(std::string_view powerupId) const { return PowerupLevels.ValueOr(powerupId); }
  /// Does nothing for a level that is no higher, or beyond the highest.
  void UpgradePowerupLevel(std::string_view powerupId, int targetLevel);
  static void Describe(TypeBuilder<UpgradeState>& type);

  bool DoubleCoinsActive = false;
  Dictionary<std::string, int> PowerupLevels;
};

}  // namespace Tevo::Vaskor
