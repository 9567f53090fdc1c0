/*
 * Handles the runner on the floor, before the run and after his death. Running and rolling set the
 * velocity before the movement, then check for a frontal impact, stick to the ground and look for
 * a fall. A roll also shrinks the colliders from entry to exit, and its end waits for free space
 * above.
 */
#include "runner/states/GroundStates.h"

#include "core/scene/Layers.h"
#include "platform/loop/Time.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"
#include "runner/states/AirStates.h"

namespace Tevo::RunnerCore::Character {

void IdleState::OnBeforeMovement() { Motor->Velocity = {}; }

void RunningState::OnBeforeMovement() {
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
  if (Motor->Grounded()) Motor->AccelerateToTargetSpeed();
}

void RunningState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (Motor->CheckFrontalImpact(impactState)) return;
  Motor->StickToGround();
  Motor->CheckFalling();
}

void RollingState::OnEnter(MotorState* prevState) {
  const auto* dive = dynamic_cast<const DivingState*>(prevState);
  // Time spent diving counts as rolled: with a duration of 0.8, a dive of 0.3 leaves about 0.5
  // seconds on the ground.
  _rollElapsedTime = dive ? dive->DiveElapsedTime : 0;
  _rollCancelled = false;
  Motor->Events()->OnRollStarted.Raise();
  Motor->ShrinkColliders(true);
  Motor->UpdateCollision();
}

void RollingState::OnExit(MotorState*) {
  _rollingUnderObstacle = false;
  Motor->Events()->OnRollFinished.Raise();
  Motor->ShrinkColliders(false);
  Motor->UpdateCollision();
}

void RollingState::OnBeforeMovement() {
  _rollElapsedTime += Time::DeltaTime();
  // The request is consumed, but _rollCancelled stays set, so a cancel under an obstacle still
  // takes effect once he is clear of it.
  _rollCancelled |= std::exchange(_rollCancelRequested, false);
  Motor->AccelerateToTargetSpeed();
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
}

void RollingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (Motor->CheckFrontalImpact(impactState)) return;
  Motor->StickToGround();
  _rollingUnderObstacle = Motor->CapsuleCast(Axis::Up, kCeilingTraceDistance, Layers::Environment.Mask());
  // The order matters: CheckFalling is not asked until the roll is over and the space above is
  // free, and running follows only if it reports no fall.
  if (IsOver() && !_rollingUnderObstacle && !Motor->CheckFalling()) Motor->SwitchState<RunningState>();
}

bool RollingState::IsOver() const {
  return _rollCancelled ||
         (Motor->Config()->EndRollAutomatically() && _rollElapsedTime > Motor->Abilities()->RollDuration());
}

bool RollingState::ProcessInput(GestureInputType input) {
  if (input == GestureInputType::Down) return true;
  // Under an obstacle a jump or lane change is refused rather than used up, so it can be offered
  // again when he is out.
  return !_rollingUnderObstacle && MotorState::ProcessInput(input);
}

void DeathState::OnEnter(MotorState*) {
  Motor->SetIsActive(false);
  Motor->SetColliderEnable(false);
  Motor->SetIsChangingLane(false);
}

void DeathState::OnBeforeMovement() {
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
  // Set after the other two calls, so that no forward speed is left whatever they did.
  Motor->Velocity.z = 0;
}

}  // namespace Tevo::RunnerCore::Character
