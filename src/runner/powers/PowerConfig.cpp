/*
 * Describes the power configs and their level sets to the type system, and picks the config for an
 * upgrade level. Configs hold data only: a power reads its durations, effects, values and channels
 * from here and keeps its own timers and status, so several powers can share one config.
 */
#include "runner/powers/PowerConfig.h"

#include "core/channels/EventChannel.h"
#include "platform/base/Errors.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Powers {

void PowerConfig::Describe(TypeBuilder<PowerConfig>& type) {
  using enum Power::DurationType;
  using enum Power::ActivationType;
  // The config's first two fields have these enum types. Their names are given as text, so a new
  // enumerator needs an entry here as well.
  RegisterEnum<Power::DurationType>({{"ExpireAfterDuration", ExpireAfterDuration}, {"Permanent", Permanent}});
  RegisterEnum<Power::ActivationType>({{"Immediate", Immediate}, {"DoubleTap", DoubleTap}, {"Passive", Passive}});

  type.Base<Asset>();
  // The text is the registered name and does not follow when the member is renamed.
  type.Field("DurationType", &PowerConfig::DurationType);
  type.Field("ActivationType", &PowerConfig::ActivationType);
  type.Field("BaseDuration", &PowerConfig::BaseDuration);
  type.Field("BaseCooldown", &PowerConfig::BaseCooldown);
  type.Field("EffectTemplates", &PowerConfig::EffectTemplates);
  type.Field("MutexGroupName", &PowerConfig::MutexGroupName);
  type.Field("PausedBy", &PowerConfig::PausedBy);
  type.Field("PausedByHeadstart", &PowerConfig::PausedByHeadstart);
  type.Field("ActivePropertyValues", &PowerConfig::ActivePropertyValues);
  type.Field("PassivePropertyValues", &PowerConfig::PassivePropertyValues);
  type.Field("OnActivated", &PowerConfig::OnActivated);
  type.Field("OnDeactivated", &PowerConfig::OnDeactivated);
  type.Field("OnExpired", &PowerConfig::OnExpired);
}

void PowerConfigSet::Describe(TypeBuilder<PowerConfigSet>& type) {
  type.Base<Asset>();
  type.Field("_powerLevelVariable", &PowerConfigSet::_powerLevelVariable);
  type.Field("_powerLevels", &PowerConfigSet::_powerLevels);
}

PowerConfig* PowerConfigSet::GetPowerAtLevel(int level) const {
  // This must come before the clamp, whose upper bound would be -1 for an empty list, below its
  // lower bound.
  if (_powerLevels.empty()) throw OutOfRangeError(Name() + " has no power levels.");
  // Levels count from 0. With three configs, level -1 gives the first and level 5 the third.
  return _powerLevels[std::clamp(level, 0, LevelCount() - 1)];
}

}  // namespace Tevo::RunnerCore::Powers
