/*
 * Ties the lane-change events of a character's motor to the two handlers that subclasses
 * implement. Initialize binds one character at a time, and Cleanup unbinds it.
 */
#include "run/figure/TeleportEffectController.h"

#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterInfo.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void TeleportEffectController::Describe(TypeBuilder<TeleportEffectController>& type) { type.Base<Component>(); }

void TeleportEffectController::Initialize(CharacterInfo* character) {
  // Must come before the new character is stored, because StopListening finds the old motor
  // through _character. A second Initialize thus leaves no listener on the first motor.
  StopListening();
  _character = character;
  auto& events = *character->Motor()->Events();
  events.OnLaneChangeStarted.Add(this, &TeleportEffectController::OnLaneChangingStarted);
  events.OnLaneChangeFinished.Add(this, &TeleportEffectController::OnLaneChangingFinished);
}

void TeleportEffectController::Cleanup() { StopListening(); }

void TeleportEffectController::StopListening() {
  if (!_character) return;
  auto& events = *_character->Motor()->Events();
  events.OnLaneChangeStarted.Remove(this, &TeleportEffectController::OnLaneChangingStarted);
  events.OnLaneChangeFinished.Remove(this, &TeleportEffectController::OnLaneChangingFinished);
}

}  // namespace Tevo::Vaskor
