/*
 * Lets a board take the runner's crash. Apply turns on auto-revive and listens for the revive
 * event; the first such event shows the crash effect, clears the area around the runner and starts
 * JumpOn, which sends the runner on and ends the power. Undo takes back what Apply set up.
 */
#include "run/boards/HoverboardPowerEffect.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/revive/ReviveSystem.h"
#include "runner/abilities/ACharacterAbility.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/effects/CharacterEffectsController.h"

namespace Tevo::Vaskor {

void HoverboardPowerEffect::Describe(TypeBuilder<HoverboardPowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_characterSystem", &HoverboardPowerEffect::_characterSystem);
  type.Field("_reviveSystem", &HoverboardPowerEffect::_reviveSystem);
  type.Field("_reviveEvent", &HoverboardPowerEffect::_reviveEvent);
  type.Field("_cooldownVariable", &HoverboardPowerEffect::_cooldownVariable);
  type.Field("_ridingAbility", &HoverboardPowerEffect::_ridingAbility);
}

void HoverboardPowerEffect::Apply() {
  // Without this reset, an effect applied again would ignore the crash of its new ride.
  _finished = false;
  _reviveEvent->AddListener(this, &HoverboardPowerEffect::HandleRevive);
  _characterSystem->MainCharacter()->Stumble()->SetAutoRevive(true);
  TimeTrackedPowerEffect::Apply();
  _ridingAbility->RegisterUser(this);
}

void HoverboardPowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  if (_cooldownVariable) _cooldownVariable->SetValue(1);
  _reviveEvent->RemoveListener(this, &HoverboardPowerEffect::HandleRevive);
  _ridingAbility->UnregisterUser(this);
  // Has to follow UnregisterUser, so that this board no longer counts. With two boards running,
  // the count falls from 2 to 1 and auto-revive stays on; after the last one it is 0 and goes off.
  _characterSystem->MainCharacter()->Stumble()->SetAutoRevive(_ridingAbility->UserCount() > 0);
}

void HoverboardPowerEffect::HandleFrame() {
  if (!_cooldownVariable) return;
  const bool isCoolingDown = OwnerPower()->Status() == Power::StatusType::OnCooldown;
  // At a cooldown ratio of 0.25 the variable shows 0.75; outside the cooldown it is 0.
  _cooldownVariable->SetValue(isCoolingDown ? 1 - OwnerPower()->CooldownRatio() : 0);
}

void HoverboardPowerEffect::HandleRevive() {
  // The exchange returns the old value, so only the first revive of a ride gets past this line.
  if (std::exchange(_finished, true)) return;
  CharacterInfo* character = _characterSystem->MainCharacter();
  character->Graphics()->EffectsController()->ShowHoverboardCrashEffect();
  _reviveSystem->ClearArea(character->Owner()->Position());
  StartRoutine(JumpOn());
}

Task<> HoverboardPowerEffect::JumpOn() {
  // Keeps the jump and the deactivation out of the revive event's own call.
  co_await EndOfFrame();
  CharacterMotor* motor = _characterSystem->Motor();
  motor->SetCanAccelerateForward(true);
  motor->Jump();
  // Also while it is paused. Otherwise the board would absorb every later crash without removing the obstacles.
  const Power::StatusType status = OwnerPower()->Status();
  // Read after the wait, so a power that has stopped in the meantime is not deactivated again.
  if (status == Power::StatusType::Active || status == Power::StatusType::Paused) OwnerPower()->Deactivate();
}

}  // namespace Tevo::Vaskor
