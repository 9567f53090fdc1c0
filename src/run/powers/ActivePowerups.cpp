/*
 * Keeps the shared variables of the running powers in step with the profile and with the start of
 * a run. Initialize reads the bought doubler, Reset clears what belongs to a single run, and
 * CoinsPerPickup combines the two doublers from their current values.
 */
#include "run/powers/ActivePowerups.h"

#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ActivePowerups::Describe(TypeBuilder<ActivePowerups>& type) {
  type.Base<Asset>();
  type.Field("DoubleScorePowerupActive", &ActivePowerups::DoubleScorePowerupActive);
  type.Field("DoubleCoinsPowerupActive", &ActivePowerups::DoubleCoinsPowerupActive);
  type.Field("DoubleCoinsBoosterActive", &ActivePowerups::DoubleCoinsBoosterActive);
  type.Field("PlusTenScoreModifierActive", &ActivePowerups::PlusTenScoreModifierActive);
  type.Field("HeadstartTier", &ActivePowerups::HeadstartTier);
  type.Field("ScoreBoosterTier", &ActivePowerups::ScoreBoosterTier);
  type.Field("_powerupDurations", &ActivePowerups::_powerupDurations);
}

void ActivePowerups::Initialize() {
  const auto profile = IGameState::CurrentProfile();
  // Without a profile the doubler is switched off, not left at its last value.
  DoubleCoinsBoosterActive->SetValue(profile && profile->UpgradeInfo.DoubleCoinsActive);
}

int ActivePowerups::CoinsPerPickup() const {
  // The factors multiply, so one doubler gives 2 and both together give 4.
  return (DoubleCoinsPowerupActive->Value() ? 2 : 1) * (DoubleCoinsBoosterActive->Value() ? 2 : 1);
}

void ActivePowerups::Reset() {
  HeadstartTier->SetValue(0);
  ScoreBoosterTier->SetValue(0);
  DoubleScorePowerupActive->SetValue(false);
  DoubleCoinsPowerupActive->SetValue(false);
  for (const auto& duration : _powerupDurations) duration->SetValue(0);
}

}  // namespace Tevo::Vaskor
