#pragma once

#include <string>
#include <string_view>

#include "core/systems/SystemAsset.h"
#include "runner/powers/PowerConfig.h"

namespace Tevo::Vaskor {

struct PowerupUpgradeSet {
  static void Describe(TypeBuilder<PowerupUpgradeSet>& type);

  /// As the catalogue's upgrades and the profile name it.
  std::string PowerupId;
  Handle<RunnerCore::Powers::PowerConfigSet> PowerConfigSet;
};

/// Turns the levels that the player has bought into the powers of a run. Without a profile every level is 0.
class UpgradeSystem : public Common::SystemAsset {
  using PowerConfig = RunnerCore::Powers::PowerConfig;

 public:
  static void Describe(TypeBuilder<UpgradeSystem>& type);

  PowerConfig* GetJetpackPower() const { return GetPowerAtCurrentLevel(_jetpackUpgradeSet); }
  PowerConfig* GetSuperSneakersPower() const { return GetPowerAtCurrentLevel(_superSneakersUpgradeSet); }
  PowerConfig* GetMagnetPower() const { return GetPowerAtCurrentLevel(_magnetUpgradeSet); }
  PowerConfig* GetDoubleScorePower() const { return GetPowerAtCurrentLevel(_doubleScoreUpgradeSet); }
  static PowerConfig* GetPowerAtCurrentLevel(const PowerupUpgradeSet& upgradeSet);
  /// Null for a powerup that has no levels.
  RunnerCore::Powers::PowerConfigSet* GetPowerConfigSet(std::string_view powerupId) const;

 private:
  PowerupUpgradeSet _jetpackUpgradeSet;
  PowerupUpgradeSet _superSneakersUpgradeSet;
  PowerupUpgradeSet _magnetUpgradeSet;
  PowerupUpgradeSet _doubleScoreUpgradeSet;
};

}  // namespace Tevo::Vaskor
