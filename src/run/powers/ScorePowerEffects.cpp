/*
 * Three timed powers that write a shared variable in Apply and return it to its resting value in
 * Undo, which is false for the two flags and 0 for the multiplier. None of them counts coins or
 * points; that is left to the readers of the variables. Each override calls its base first, as
 * otherwise the published time would be neither set at the start nor cleared at the end.
 */
#include "run/powers/ScorePowerEffects.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/powers/ActivePowerups.h"

namespace Tevo::Vaskor {

void DoubleCoinsPowerEffect::Describe(TypeBuilder<DoubleCoinsPowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_activePowerups", &DoubleCoinsPowerEffect::_activePowerups);
  type.Field("_debug", &DoubleCoinsPowerEffect::_debug);
}

void DoubleCoinsPowerEffect::Apply() {
  TimeTrackedPowerEffect::Apply();
  if (_debug) Console::WriteInfo("Double coins activated");
  _activePowerups->DoubleCoinsPowerupActive->SetValue(true);
}

void DoubleCoinsPowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  if (_debug) Console::WriteInfo("Double coins deactivated");
  // Reached only after an Apply, so a power that was never started does not touch the flag.
  _activePowerups->DoubleCoinsPowerupActive->SetValue(false);
}

void DoubleScorePowerEffect::Describe(TypeBuilder<DoubleScorePowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_activePowerups", &DoubleScorePowerEffect::_activePowerups);
  type.Field("_debug", &DoubleScorePowerEffect::_debug);
}

void DoubleScorePowerEffect::Apply() {
  TimeTrackedPowerEffect::Apply();
  if (_debug) Console::WriteInfo("Double score activated");
  _activePowerups->DoubleScorePowerupActive->SetValue(true);
}

void DoubleScorePowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  if (_debug) Console::WriteInfo("Double score deactivated");
  // Destroying the effect leads here too, through OnDestroyed, so the flag does not outlast it.
  _activePowerups->DoubleScorePowerupActive->SetValue(false);
}

void PlusTenScoreMultiplierPowerEffect::Describe(TypeBuilder<PlusTenScoreMultiplierPowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_mysteryPowerupMultiplier", &PlusTenScoreMultiplierPowerEffect::_mysteryPowerupMultiplier);
  type.Field("_mysteryPowerupMultiplierValue", &PlusTenScoreMultiplierPowerEffect::_mysteryPowerupMultiplierValue);
  type.Field("_debug", &PlusTenScoreMultiplierPowerEffect::_debug);
}

void PlusTenScoreMultiplierPowerEffect::Apply() {
  TimeTrackedPowerEffect::Apply();
  if (_debug) Console::WriteInfo("Plus ten score multiplier activated");
  // Replaces the value and does not add to it: with the default the variable reads 10, whatever it
  // held before.
  _mysteryPowerupMultiplier->SetValue(_mysteryPowerupMultiplierValue);
}

void PlusTenScoreMultiplierPowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  if (_debug) Console::WriteInfo("Plus ten score multiplier deactivated");
  // Apply keeps no earlier value, so the variable goes back to 0.
  _mysteryPowerupMultiplier->SetValue(0);
}

}  // namespace Tevo::Vaskor
