#pragma once

#include <string>
#include <vector>

#include "core/variables/References.h"
#include "runner/powers/Power.h"

namespace Tevo::RunnerCore::Powers {

class PowerConfig : public Asset {
 public:
  static void Describe(TypeBuilder<PowerConfig>& type);

  Power::DurationType DurationType = Power::DurationType::ExpireAfterDuration;
  Power::ActivationType ActivationType = Power::ActivationType::Immediate;
  /// In seconds.
  float BaseDuration = 10;
  float BaseCooldown = 10;
  std::vector<Handle<PowerEffect>> EffectTemplates;

  /// A new power ends the others of its group. Empty for none.
  std::string MutexGroupName;
  std::vector<Handle<PowerConfig>> PausedBy;
  bool PausedByHeadstart = false;

  /// What it contributes while active, and for its whole life.
  std::vector<PropertyValue> ActivePropertyValues;
  std::vector<PropertyValue> PassivePropertyValues;

  std::vector<Handle<Common::EventChannel>> OnActivated;
  std::vector<Handle<Common::EventChannel>> OnDeactivated;
  std::vector<Handle<Common::EventChannel>> OnExpired;

  bool IsPermanent() const { return DurationType == Power::DurationType::Permanent; }
  bool CoolsDown() const { return IsPermanent() && ActivationType != Power::ActivationType::Passive; }
};

/// One config for each level of an upgrade.
class PowerConfigSet : public Asset {
 public:
  static void Describe(TypeBuilder<PowerConfigSet>& type);

  PowerConfig* GetPower() const { return GetPowerAtLevel(_powerLevelVariable.Value()); }
  /// A level beyond either end gives the config at that end. Throws when there is none at all.
  PowerConfig* GetPowerAtLevel(int level) const;
  int LevelCount() const { return static_cast<int>(_powerLevels.size()); }

 private:
  Common::IntReference _powerLevelVariable;
  std::vector<Handle<PowerConfig>> _powerLevels;
};

}  // namespace Tevo::RunnerCore::Powers
