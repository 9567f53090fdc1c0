/*
 * Connects pads to character triggers when they wake, after which each entry runs one handler and
 * nothing is done per frame. The jump pad hands the motor to the shared launch code, the speed pad
 * gives it a fixed boost, and the treadmill only logs.
 */
#include "runner/pads/Pads.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "runner/triggers/CharacterTrigger.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {

using namespace Character;

void JumpPad::Describe(TypeBuilder<JumpPad>& type) {
  type.Base<LaunchPad>();
  type.Field("_onLaunched", &JumpPad::_onLaunched);
}

void JumpPad::HandleWake() {
  Handle(GetComponent<CharacterTrigger>())->OnCharacterEnter.Add(this, &JumpPad::HandleCharacterEnter);
}

void JumpPad::HandleCharacterEnter(CharacterMotor* motor) {
  // An entry may come without a motor; then neither the jump nor the event happens.
  if (!motor) return;
  // Half a cell ahead is also where the preview begins, so the drawn arc and the jump share their
  // start.
  Launch(*motor, WorldConstants::HalfCellDepth);
  _onLaunched.Raise();
}

void SpeedPad::Describe(TypeBuilder<SpeedPad>& type) {
  type.Base<Component>();
  type.Field("_speed", &SpeedPad::_speed);
}

void SpeedPad::HandleWake() {
  Handle(GetComponent<CharacterTrigger>())->OnCharacterEnter.Add(this, &SpeedPad::HandleCharacterEnter);
}

void SpeedPad::HandleCharacterEnter(CharacterMotor* motor) {
  if (motor) motor->SetFixedSpeedBoost(_speed);
}

void TreadmillPad::Describe(TypeBuilder<TreadmillPad>& type) {
  type.Base<Component>();
  type.Field("_trigger", &TreadmillPad::_trigger);
  type.Field("_exitSpeed", &TreadmillPad::_exitSpeed);
  type.Field("_treadmillCenter", &TreadmillPad::_treadmillCenter);
}

// This trigger is a field of its own, so unlike those of the other pads it need not sit on the
// pad's object.
void TreadmillPad::HandleWake() { _trigger->OnCharacterEnter.Add(this, &TreadmillPad::HandleCharacterEnter); }

void TreadmillPad::HandleCharacterEnter() {
  const std::string center = Format("({0}, {1}, {2})", _treadmillCenter.x, _treadmillCenter.y, _treadmillCenter.z);
  Console::WriteInfo("Character entered treadmill. Center {0}, exit speed {1}", center, _exitSpeed);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
