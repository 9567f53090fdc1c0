/*
 * Listens to four event channels while the effect is applied and reduces them to two calls: either
 * enabled channel runs PauseEffect, either disabled channel runs ResumeEffect. A subclass that
 * overrides Apply or Undo has to call the version here, or it will never hear of a pause.
 */
#include "run/powers/GroundPowerEffect.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void GroundPowerEffect::Describe(TypeBuilder<GroundPowerEffect>& type) {
  type.Base<RunPowerEffect>();
  type.Field("_jetpackEnabled", &GroundPowerEffect::_jetpackEnabled);
  type.Field("_jetpackDisabled", &GroundPowerEffect::_jetpackDisabled);
  type.Field("_pogostickEnabled", &GroundPowerEffect::_pogostickEnabled);
  type.Field("_pogostickDisabled", &GroundPowerEffect::_pogostickDisabled);
}

void GroundPowerEffect::Apply() {
  for (const auto& on : {_jetpackEnabled, _pogostickEnabled}) on->AddListener(this, &GroundPowerEffect::PauseEffect);
  for (const auto& off : {_jetpackDisabled, _pogostickDisabled})
    off->AddListener(this, &GroundPowerEffect::ResumeEffect);
}

void GroundPowerEffect::Undo() {
  // Mirrors Apply pair by pair; a listener left behind would still be called after the effect is
  // undone.
  for (const auto& on : {_jetpackEnabled, _pogostickEnabled}) on->RemoveListener(this, &GroundPowerEffect::PauseEffect);
  for (const auto& off : {_jetpackDisabled, _pogostickDisabled})
    off->RemoveListener(this, &GroundPowerEffect::ResumeEffect);
}

}  // namespace Tevo::Vaskor
