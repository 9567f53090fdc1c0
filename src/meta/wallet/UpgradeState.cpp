/*
 * Raises powerup levels and gives the state's two fields their stored names.
 */
#include "meta/wallet/UpgradeState.h"

#include "meta/Describing.h"

namespace Tevo::Vaskor {

void UpgradeState::UpgradePowerupLevel(std::string_view powerupId, int targetLevel) {
  // From level 3, targets 2 and 3 change nothing, while 5 is stored.
  if (targetLevel <= MaxPowerupUpgradeLevel && targetLevel > GetPowerupLevel(powerupId))
    PowerupLevels[powerupId] = targetLevel;
}

void UpgradeState::Describe(TypeBuilder<UpgradeState>& type) {
  type.Field("doubleCoinsActive", &UpgradeState::DoubleCoinsActive);
  type.Field("powerupLevels", &UpgradeState::PowerupLevels, MinimumValue{0});
}

}  // namespace Tevo::Vaskor
