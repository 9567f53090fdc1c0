/*
 * Flies the runner over a set distance at a fixed speed, then lets him drop. SetupFlight fixes the
 * starting point and ExtendFlight the distance from there, so the end depends on the place he has
 * reached, not on a clock. While he climbs his collider is off; at the target height it comes back
 * on. Both Finish and OnExit clear the marks that OnEnter set on the motor.
 */
#include "runner/states/FlyingState.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"

namespace Tevo::RunnerCore::Character {

void FlyingState::SetupFlight(float startZ, float startY, float targetHeight, float duration, float flightSpeed,
                              float heightAdjustTime) {
  _startZ = startZ;
  _startY = startY;
  // The start must be stored first, because the landing point is worked out from _startZ. Motor is
  // needed too, so this belongs after the switch has set it.
  ExtendFlight(targetHeight, duration, flightSpeed);
  _heightTimer = 0;
  _heightAdjustTime = heightAdjustTime;
  Motor->Events()->OnFlightStarted.Raise();
}

void FlyingState::ExtendFlight(float targetHeight, float duration, float flightSpeed) {
  TargetHeight = targetHeight;
  _flightSpeed = flightSpeed;
  // Measured from the start, not from his present place: 5 seconds at 100 make 500, however far he
  // has already flown.
  _flightDistance = duration * flightSpeed;
  Motor->SetLandingPoint(_startZ + _flightDistance);
}

// TargetHeight must not be zero, so this is meaningful once the flight is set up.
float FlyingState::HeightDelta() const { return Motor->WorldPlacerPosition().y / TargetHeight; }

void FlyingState::OnEnter(MotorState*) {
  Motor->SetFastDive(true);
  Motor->SetColliderEnable(false);
  Motor->SetDisableBoundaryImpact(true);
  Motor->SetIsFlying(true);
}

void FlyingState::OnExit(MotorState*) { ClearFlightMarks(); }

void FlyingState::OnBeforeMovement() {
  const float deltaTime = Time::DeltaTime();
  if (deltaTime <= 0) return;
  const Vector3 feet = Motor->WorldPlacerPosition();
  if (_flightDistance <= feet.z - _startZ) return Finish();

  _heightTimer += deltaTime;
  const bool isClimbing = _heightTimer < _heightAdjustTime;
  const float y = isClimbing ? SmoothStep(_startY, TargetHeight, _heightTimer / _heightAdjustTime) : TargetHeight;
  if (!isClimbing) Motor->SetColliderEnable(true);

  Motor->ApplyLaneChangeVelocity();
  // The speed that brings him to y within this one step: from 10 to 12 in 0.02 seconds is 100.
  Motor->Velocity.y = (y - feet.y) / deltaTime;
  Motor->Velocity.z = _flightSpeed;
}

/// Repeats in every step until he has stopped rising.
void FlyingState::Finish() {
  Motor->Events()->OnFlightFinished.Raise();
  // A listener may have switched the state; going on would then overwrite the velocity and marks
  // of its successor.
  if (!IsCurrent()) return;
  ClearFlightMarks();
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
  Motor->Velocity.z = Motor->ForwardSpeedTarget();
  Motor->CheckFalling();
}

void FlyingState::ClearFlightMarks() {
  Motor->SetColliderEnable(true);
  Motor->SetDisableBoundaryImpact(false);
  Motor->SetIsFlying(false);
  Motor->SetLandingPoint(0);
}

bool FlyingState::ProcessInput(GestureInputType input) {
  // Sideways swipes change lanes and a double tap is used up without effect; up and down are
  // refused.
  return IsSideways(input) ? MotorState::ProcessInput(input) : input == GestureInputType::DoubleTap;
}

void FlyingState::OnWorldRepositioned(float amount) {
  _startZ -= amount;
  // Once the marks are cleared the landing point is 0, and shifting it would turn that into a
  // false place.
  if (Motor->IsFlying()) Motor->SetLandingPoint(Motor->LandingPoint() - amount);
}

}  // namespace Tevo::RunnerCore::Character
