/*
 * Guides the runner along a planned jump by working out, step by step, the velocity that takes him
 * to the next point of the path. DeterministicJumpingState follows an arc by time, derived from
 * gravity and height; CustomJumpingState reads its height from a curve by distance covered and
 * falls under plain gravity past its end. SetupJump must come before the first movement. Landing
 * is not considered until he is past the highest part.
 */
#include "runner/states/GuidedJumpStates.h"

#include "platform/loop/Time.h"
#include "platform/maths/VectorMaths.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterCollision.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"
#include "runner/states/AirStates.h"
#include "world/JumpUtils.h"

namespace Tevo::RunnerCore::Character {
namespace {

// With his current height passed in at every step, this closes a share of the gap that is left: at
// 0.1 seconds a fifth of it, at 0.25 half.
float EaseOntoPath(float ownY, float pathY, float timeOnPath) {
  constexpr float EaseSeconds = 0.5f;
  return Lerp(ownY, pathY, timeOnPath / EaseSeconds);
}

}  // namespace

void DeterministicJumpingState::SetupJump(float startZ, float startY, float jumpHeight, float speed) {
  _gravity = Motor->Abilities()->Gravity();
  _speed = speed;
  // Negative while he is still short of the start: at 90, with a start of 100 and a speed of 50,
  // it is -0.2, and the arc begins 0.2 seconds later.
  _jumpT = (Motor->WorldPlacerPosition().z - startZ) / speed;
  _startY = startY;
  _startZ = startZ;
  _jumpHeight = jumpHeight;
  _apexTime = JumpUtils::JumpApexTime(jumpHeight, _gravity);
}

void DeterministicJumpingState::OnBeforeMovement() {
  const float deltaTime = Time::DeltaTime();
  if (deltaTime <= 0) return;
  _jumpT += deltaTime;
  // Leaves the velocity as it was, so he keeps his motion until the arc begins.
  if (_jumpT < 0) return;

  Motor->ApplyLaneChangeVelocity();
  const Vector3 feet = Motor->WorldPlacerPosition();
  const float arcY = _startY + JumpUtils::RelativeJumpY(_jumpT, _jumpHeight, _gravity);
  Motor->Velocity.y = (EaseOntoPath(feet.y, arcY, _jumpT) - feet.y) / deltaTime;
  // Aims at the place due by now, which makes up for lag. With a start of 100, a speed of 50 and
  // 0.5 seconds gone, that is 125; from 124 a step of 0.02 needs 50.
  Motor->Velocity.z = (_startZ - feet.z + _jumpT * _speed) / deltaTime;
}

void DeterministicJumpingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (Motor->CheckFrontalImpact(impactState)) {
    // Death makes the motor inactive, and a switch to falling would then replace DeathState.
    if (Motor->IsActive()) Motor->SwitchState<FallingState>();
  } else if (_jumpT > _apexTime && !Motor->CheckFalling()) {
    LandOn(impactState);
  }
}

void CustomJumpingState::SetupJump(float startZ, float startY, CustomJumpSettings settings) {
  _jumpTimer = 0;
  _startY = startY;
  _startZ = startZ;
  _settings = std::move(settings);
  // Starts at the take-off height, so the first step measures its rise from there.
  _lastFrameSmoothedTargetY = startY;
  if (_settings.EnableFastDive) Motor->SetFastDive(true);
}

float CustomJumpingState::JumpDelta() const { return (Motor->WorldPlacerPosition().y - _startY) / _settings.Height; }

void CustomJumpingState::OnBeforeMovement() {
  if (Time::DeltaTime() <= 0) return;
  const float distance = Motor->WorldPlacerPosition().z - _startZ;
  // Once set it stays set. A distance of zero or less counts as finished at once, which also keeps
  // the division below from being reached.
  _finished = _finished || distance > _settings.Distance || _settings.Distance <= 0;
  if (!_finished) return FollowCurve(distance / _settings.Distance);

  BeginFalling();
  Motor->ApplyGravity();
  Motor->ApplyLaneChangeVelocity();
}

void CustomJumpingState::FollowCurve(float progress) {
  const float deltaTime = Time::DeltaTime();
  _jumpTimer += deltaTime;
  Motor->ApplyLaneChangeVelocity();
  // With an ApexTime of 0.5 and a distance of 40, he counts as falling once he is more than 20
  // along.
  if (progress > _settings.ApexTime) BeginFalling();

  const Vector3 feet = Motor->WorldPlacerPosition();
  const float curveY = _startY + _settings.HeightCurve.Evaluate(progress) * _settings.Height;
  const float y = EaseOntoPath(feet.y, curveY, _jumpTimer);
  // The rise is the difference between this target and the last, not the gap to his feet as in
  // DeterministicJumpingState.
  Motor->Velocity.y = (y - std::exchange(_lastFrameSmoothedTargetY, y)) / deltaTime;
  Motor->Velocity.z = (_startZ - feet.z + _jumpTimer * _settings.Speed) / deltaTime;
}

void CustomJumpingState::BeginFalling() {
  // The flag lets the event out once per jump, although both the apex and the end of the curve
  // lead here.
  if (!std::exchange(_falling, true)) Motor->Events()->OnFallStarted.Raise();
}

void CustomJumpingState::OnCollision(const ImpactFrameState& impactFrame) {
  MotorState::OnCollision(impactFrame);
  const std::vector<Contact>& hits = Motor->Collision()->Hits();
  // The base version leaves ceilings out when it bends the velocity, so the rise is stopped here.
  // IsCurrent guards against a switch made by the side impact check.
  if (_finished && IsCurrent() && std::any_of(hits.begin(), hits.end(), IsCeiling)) {
    Motor->Velocity.y = 0;
    Motor->SwitchState<FallingState>();
  }
}

void CustomJumpingState::OnAfterMovement(const ImpactFrameState& impactState) {
  if (Motor->CheckFrontalImpact(impactState)) {
    Motor->Velocity.y = std::min(Motor->Velocity.y, _settings.Height);
  } else if (_falling && !(_finished && Motor->CheckFalling())) {
    LandOn(impactState);
  }
}

bool CustomJumpingState::ProcessInput(GestureInputType input) {
  return (input == GestureInputType::DoubleTap && _settings.DisableDoubleTapDuringJump) ||
         MotorState::ProcessInput(input);
}

}  // namespace Tevo::RunnerCore::Character
