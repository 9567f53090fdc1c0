/*
 * Turns activations and deactivations into strict pairs of Apply and Undo, with `_isApplied`
 * telling which of them is due. A repeated call, or a deactivation with no activation before it,
 * does nothing.
 */
#include "run/powers/RunPowerEffect.h"

#include "core/variables/Variables.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void RunPowerEffect::Describe(TypeBuilder<RunPowerEffect>& type) { type.Base<PowerEffect>(); }

void RunPowerEffect::OnActivated() {
  // The flag is set before Apply runs, so a deactivation from within Apply is still undone.
  if (!std::exchange(_isApplied, true)) Apply();
}

void RunPowerEffect::OnDeactivated() {
  if (std::exchange(_isApplied, false)) Undo();
}

void TimeTrackedPowerEffect::Describe(TypeBuilder<TimeTrackedPowerEffect>& type) {
  type.Base<RunPowerEffect>();
  type.Field("_durationVariable", &TimeTrackedPowerEffect::_durationVariable);
}

void TimeTrackedPowerEffect::OnUpdated() {
  Publish(OwnerPower()->Status() == Power::StatusType::Active ? OwnerPower()->ActiveDurationRatio() : 0);
}

void TimeTrackedPowerEffect::Publish(float ratio) {
  if (_durationVariable) _durationVariable->SetValue(ratio);
}

}  // namespace Tevo::Vaskor
