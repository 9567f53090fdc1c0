/*
 * Moves the runner while a wall, a teleporter or a treadmill has hold of him. The teleport and the
 * treadmill run on their own timers, skip steps without elapsed time and undo on exit what they
 * changed on the motor. A teleport also keeps the state it interrupted, so that it can hand
 * control back to it.
 */
#include "runner/states/CarriedStates.h"

#include "platform/loop/Time.h"
#include "platform/maths/VectorMaths.h"
#include "runner/character/CharacterMotor.h"
#include "runner/pads/TeleportExitPad.h"
#include "runner/states/AirStates.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::Character {

void WallClimpingState::OnEnter(MotorState*) { Motor->Velocity.y = 0; }

void WallClimpingState::OnBeforeMovement() {
  Motor->ApplyLaneChangeVelocity();
  Motor->Velocity.z = 1;
}

void TeleportingState::OnEnter(MotorState* prevState) {
  _timer = 0;
  _velocityOnEntry = Motor->Velocity;
  // Shared ownership keeps the interrupted state and its fields alive after the switch, so
  // prevState must not be null here.
  _prevState = prevState->shared_from_this();
  _entryPosition = Motor->WorldPlacerPosition();
  Motor->AbortLaneChange();
  Motor->SetColliderEnable(false);
  Motor->Events()->OnTeleportingStarted.Raise();
}

void TeleportingState::OnExit(MotorState*) {
  Motor->SetCanAccelerateForward(true);
  Motor->SetColliderEnable(true);
  Motor->Events()->OnTeleportingFinished.Raise();
}

void TeleportingState::OnBeforeMovement() {
  if (Time::DeltaTime() <= 0) return;
  _timer += Time::DeltaTime();
  // The way is interpolated by time, not by speed: after 0.1 of the 0.4 seconds he is a quarter of
  // the way along.
  Motor->Teleport(Lerp(_entryPosition, ExitPad->Owner()->Position(), _timer / TeleportDuration));
  if (_timer >= TeleportDuration) LeaveExitPad();
}

void TeleportingState::LeaveExitPad() {
  const bool wasDiving = dynamic_cast<const DivingState*>(_prevState.get()) != nullptr;
  const BuildingBlocks::TeleporterJumpCurve* curve =
      ExitPad->GetExitCurveOrNull(glm::length(_velocityOnEntry), wasDiving);
  // Without a curve for this entry speed he resumes the very state object that he came with.
  if (!curve) return Motor->SwitchState(_prevState);

  const Vector3 exit = ExitPad->Owner()->Position();
  Motor->ForceJumpTo(exit.z + WorldConstants::HalfCellDepth, exit.y, curve->Height(), curve->Speed());
}

void TeleportingState::OnWorldRepositioned(float amount) {
  _entryPosition.z -= amount;
  // The interrupted state is not current and may be resumed, so its remembered places have to move
  // along too.
  _prevState->OnWorldRepositioned(amount);
}

void TreadmillingState::OnEnter(MotorState*) {
  _timer = 0;
  Motor->AbortLaneChange();
}

void TreadmillingState::OnExit(MotorState*) {
  Motor->Velocity.z = ExitSpeed;
  Motor->SetCanAccelerateForward(true);
}

void TreadmillingState::OnBeforeMovement() {
  const float deltaTime = Time::DeltaTime();
  if (deltaTime <= 0) return;
  _timer += deltaTime;
  // Velocity that covers a growing share of the remaining gap in this step. With 0.1 seconds on
  // the timer the share is 0.25, so a gap of 2 at a step of 0.02 gives 25, which moves him 0.5.
  // From 0.4 seconds on it closes the whole gap.
  const Vector3 pull = (TargetPosition - Motor->WorldPlacerPosition()) * Clamp01(_timer / MinDuration) / deltaTime;
  Motor->Velocity.x = pull.x;
  Motor->Velocity.z = pull.z;
  Motor->ApplyGravity();
}

// A gesture at the very start is lost; a later one waits until he has settled.
bool TreadmillingState::ProcessInput(GestureInputType input) {
  // The first 0.12 seconds use the gesture up; from then until 0.4 it is refused and so offered
  // again.
  if (_timer < 0.3f * MinDuration) return true;
  return _timer >= MinDuration && MotorState::ProcessInput(input);
}

}  // namespace Tevo::RunnerCore::Character
