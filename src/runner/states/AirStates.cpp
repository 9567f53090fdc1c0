/*
 * Steers the runner while he is off the ground and decides how he comes down. Before the movement
 * a state adds gravity and lane change velocity; after it, a frontal impact takes precedence over
 * landing. Jumping and falling end in running through LandOn, while a dive ends in a roll.
 */
#include "runner/states/AirStates.h"

#include "platform/loop/Time.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"
#include "runner/states/GroundStates.h"

namespace Tevo::RunnerCore::Character {

void JumpingState::OnBeforeMovement() {
  Motor->ApplyLaneChangeVelocity();
  Motor->ApplyGravity();
  Motor->AccelerateToTargetSpeed();
}

void JumpingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (!Motor->CheckFrontalImpact(impactState) && !Motor->CheckFalling()) LandOn(impactState);
}

void FallingState::OnEnter(MotorState*) { Motor->Events()->OnFallStarted.Raise(); }

void FallingState::OnBeforeMovement() {
  Motor->ApplyLaneChangeVelocity();
  Motor->ApplyGravity();
}

void FallingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (Motor->CheckFrontalImpact(impactState)) return;
  // The grounded info is refreshed before LandOn may switch to running, which accelerates only
  // when grounded.
  Motor->UpdateGroundedInfo();
  LandOn(impactState);
}

void DivingState::OnEnter(MotorState*) {
  DiveElapsedTime = 0;
  Motor->Events()->OnDiveStarted.Raise();
}

void DivingState::OnBeforeMovement() {
  DiveElapsedTime += Time::DeltaTime();
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
}

void DivingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (!Motor->CheckFrontalImpact(impactState) && impactState.Bottom) Motor->SwitchState<RollingState>();
}

bool DivingState::ProcessInput(GestureInputType input) {
  // A further swipe down is used up here, so it does not reach Motor->Dive() again.
  return input == GestureInputType::Down || MotorState::ProcessInput(input);
}

}  // namespace Tevo::RunnerCore::Character
