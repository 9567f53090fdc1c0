/*
 * Holds one runner at a time in `_motor`: the trigger catches him, each frame pulls him to his
 * place, and a tap releases and then launches him. Taps are heard only while the pad is enabled,
 * and catching him enables it. Disabling it releases him without a jump.
 */
#include "runner/pads/TapLaunchPad.h"

#include "platform/loop/Time.h"
#include "platform/maths/VectorMaths.h"
#include "platform/types/TypeBuilder.h"
#include "runner/input/TevoInput.h"
#include "runner/triggers/CharacterTrigger.h"

namespace Tevo::RunnerCore::BuildingBlocks {

using Character::CharacterMotor;

void TapLaunchPad::Describe(TypeBuilder<TapLaunchPad>& type) {
  type.Base<LaunchPad>();
  type.Field("_trigger", &TapLaunchPad::_trigger);
  type.Field("_minDuration", &TapLaunchPad::_minDuration);
  type.Field("_characterPlacement", &TapLaunchPad::_characterPlacement);
}

void TapLaunchPad::HandleWake() { _trigger->OnCharacterEnter.Add(this, &TapLaunchPad::Catch); }

void TapLaunchPad::HandleEnable() { TevoInput::Instance()->OnSingleTap.Add(this, &TapLaunchPad::HandleTap); }

void TapLaunchPad::HandleDisable() {
  if (TevoInput::IsInstantiated()) TevoInput::Instance()->OnSingleTap.Remove(this, &TapLaunchPad::HandleTap);
  // Without this a runner held at that moment could not accelerate forward again.
  LetGo();
}

void TapLaunchPad::Catch(CharacterMotor* motor) {
  _motor = motor;
  _motor->Velocity.z = 0;
  _motor->SetCanAccelerateForward(false);
  _timer = 0;
  SetEnabled(true);
}

// His motor takes up speed again in every step, so he is put back for as long as he is held.
void TapLaunchPad::HandleFrame() {
  if (!_motor) return;
  _timer += Time::DeltaTime();
  // A `_minDuration` of 0 never reaches the division and pulls him fully at once. With 0.5, a
  // timer of 0.1 gives 0.2, which is a share of the distance still left, since the pull starts
  // from where he is now.
  const float pull = _timer < _minDuration ? _timer / _minDuration : 1;
  _motor->Teleport(Lerp(_motor->WorldPlacerPosition(), Owner()->Position() + _characterPlacement, pull));
}

void TapLaunchPad::HandleTap() {
  // He is let go first, so that no later frame pulls him back out of the jump and a second tap
  // finds nobody.
  if (CharacterMotor* motor = LetGo()) Launch(*motor, 0);
}

CharacterMotor* TapLaunchPad::LetGo() {
  if (_motor) _motor->SetCanAccelerateForward(true);
  return std::exchange(_motor, nullptr);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
