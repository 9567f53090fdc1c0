/*
 * Moves the runner sideways between lanes, measured in lane widths with 0 in the middle.
 * ChangeLane accepts or refuses a request and either begins a change or turns the current one
 * round; both only record source, target and duration. ApplyLaneChangeVelocity then advances that
 * record with each step and turns it into sideways speed. Cancelling redirects the record to the
 * nearest lane, while aborting drops it on the spot.
 */
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/AirStates.h"
#include "runner/states/CarriedStates.h"
#include "runner/states/GroundStates.h"
#include "runner/states/GuidedJumpStates.h"
#include "world/JumpUtils.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"

namespace Tevo::RunnerCore::Character {

float CharacterMotor::LanePosition() const { return WorldBodyCenterPosition().x / WorldConstants::CellWidth; }

// During a change only the opposite direction is accepted, and only after enough running. On the
// way from lane 0 to 1 the span is 1, so -1 passes the sign test and 1 does not.
bool CharacterMotor::CanChangeLane(int direction) const {
  if (!IsChangingLane()) return true;
  return _laneStateInfo.Span() * direction < 0 &&
         _laneStateInfo.RunDistanceWhileLaneChanging >= _config->MinimumTravelBeforeAllowingLaneChange;
}

// The outer lanes are -1 and 1, so a step whose direction equals the lane he is in, or heading
// for, would leave the track.
bool CharacterMotor::IsChangingLaneTowardsBoundary(int direction) const {
  return direction == (IsChangingLane() ? _laneStateInfo.TargetLane : RoundToInt(LanePosition()));
}

bool CharacterMotor::ChangeLane(int laneOffset) {
  LaneStateInfo& lane = _laneStateInfo;
  // With a speed modifier of 0 the elapsed time would never advance and the change would never
  // end, so none is begun.
  if (laneOffset == 0 || lane.LaneChangeSpeedModifier == 0 || !CanChangeLane(laneOffset)) return false;

  if (!_config->AllowLaneChangingTowardsBoundaries && IsChangingLaneTowardsBoundary(laneOffset)) {
    // Only the first refused move bumps him; the flag is cleared again when a change is accepted.
    if (!std::exchange(lane.HadBoundaryImpact, true)) ForceBoundaryImpact(laneOffset);
    return true;
  }

  lane.HadBoundaryImpact = false;
  lane.HitThisMove = false;
  SetCanAccelerateForward(true);
  if (IsChangingLane()) {
    ReverseLaneChange(laneOffset, CurrentLaneChangeDuration());
  } else {
    BeginLaneChange(laneOffset, CurrentLaneChangeDuration());
  }
  _events->OnLaneChangeStarted.Raise(laneOffset);
  return true;
}

/// The faster he runs, the shorter it is. One who is not running on, or clings to a wall, takes the plain time.
float CharacterMotor::CurrentLaneChangeDuration() const {
  const float minSpeed = _abilities->MinSpeed();
  const bool isRunningOn = Velocity.z > 0 && minSpeed > 0 && !IsIn<WallClimpingState>();
  return _abilities->LaneChangeDuration() / (isRunningOn ? Velocity.z / minSpeed : 1);
}

void CharacterMotor::BeginLaneChange(int laneOffset, float duration) {
  if (IsIn<RollingState>()) SwitchState<RunningState>();
  // The duration was worked out before this call, so the backward speed set by the knockback does
  // not affect it.
  if (IsIn<WallClimpingState>()) StartKnockback();

  LaneStateInfo& lane = _laneStateInfo;
  lane.LaneChangeDuration = duration;
  lane.LaneChangeElapsedTime = 0;
  lane.RunDistanceWhileLaneChanging = 0;
  lane.SourceLanePosition = LanePosition();
  // Rounding first makes him land on a lane's centre even if he starts off it: from 0.1, a step of
  // 1 aims at 1 and spans 0.9.
  lane.TargetLane = RoundToInt(lane.SourceLanePosition) + laneOffset;
  lane.IsChangingLane = true;
  lane.StartedOnRamp = _runStateInfo.TouchingRamp;

  const bool isJumping = IsIn<JumpingState>() || IsIn<DeterministicJumpingState>();
  // The hop is left out while he is jumping, since it would overwrite the vertical speed of that
  // leap.
  if (_config->JumpOnGroundedLaneChanges && !lane.StartedOnRamp && Grounded() && !isJumping) {
    Velocity.y = JumpUtils::EvalulateInitialJumpVelocity(0, 0, _abilities->Gravity(), duration);
  }
}

// Turns back towards the lane he came from, in a time cut to the distance left. Reversing a move
// from 0 to 1 at 0.4 aims at 0 and takes 0.4 of the duration. At 0.7 the nearest lane is already
// 1, so one more step brings the target back to 0, for 0.7 of the duration.
void CharacterMotor::ReverseLaneChange(int laneOffset, float duration) {
  LaneStateInfo& lane = _laneStateInfo;
  const int step = Clamp(laneOffset, -1, 1);
  const float position = LanePosition();
  const int nearestLane = RoundToInt(position);

  lane.TargetLane = RoundToInt(position + (laneOffset - step));
  // Needs the old source lane, so it has to come before the source is overwritten below.
  const bool isPastHalfway = nearestLane != RoundToInt(lane.SourceLanePosition);
  if (lane.TargetLane == nearestLane && isPastHalfway) lane.TargetLane += step;

  lane.SourceLanePosition = position;
  lane.LaneChangeElapsedTime = 0;
  lane.LaneChangeDuration = duration * std::abs(lane.Span() / laneOffset);
}

// Works out where he should be at the end of this step and sets the speed that takes him there, so
// small errors are made good in the next step. The division needs a positive time step, hence the
// early exit.
void CharacterMotor::ApplyLaneChangeVelocity() {
  LaneStateInfo& lane = _laneStateInfo;
  const float deltaTime = Time::DeltaTime();
  if (!lane.IsChangingLane || deltaTime <= 0) {
    Velocity.x = 0;
    return;
  }

  // Uses the size of the forward speed, so being thrown back also counts as distance run.
  lane.RunDistanceWhileLaneChanging += std::abs(Velocity.z) * deltaTime;
  lane.LaneChangeElapsedTime += deltaTime * lane.LaneChangeSpeedModifier;
  float target = lane.TargetLane;
  // On the final step the target is the lane's exact centre. The flag is cleared before the event,
  // so listeners already see the change as over.
  if (lane.LaneChangeElapsedTime > lane.LaneChangeDuration) {
    lane.IsChangingLane = false;
    _events->OnLaneChangeFinished.Raise();
  } else {
    const float timeShare = InverseLerp(0, lane.LaneChangeDuration, lane.LaneChangeElapsedTime);
    // Unclamped, so a curve that rises above 1 can carry him past the lane and back.
    target = LerpUnclamped(lane.SourceLanePosition, target, _config->LaneChangeXCurve.Evaluate(timeShare));
  }
  Velocity.x = (target * WorldConstants::CellWidth - WorldBodyCenterPosition().x) / deltaTime;
}

// No block, or one without a config, means the normal pace of 1.
void CharacterMotor::UpdateLaneChangeSpeedModifier(const BuildingBlocks::Block* block) {
  _laneStateInfo.LaneChangeSpeedModifier = block && block->Config() ? block->Config()->LaneChangeSpeedModifier() : 1;
}

// Glides to the nearest lane at a fixed pace: at 0.3 the target is 0 and the time 0.15 s. The
// change still ends in ApplyLaneChangeVelocity, which raises the finishing event.
void CharacterMotor::CancelLaneChanging() {
  constexpr float SecondsPerLane = 0.5f;
  LaneStateInfo& lane = _laneStateInfo;
  if (!lane.IsChangingLane) return;
  lane.SourceLanePosition = LanePosition();
  lane.TargetLane = RoundToInt(lane.SourceLanePosition);
  lane.LaneChangeElapsedTime = 0;
  lane.LaneChangeDuration = std::abs(lane.Span()) * SecondsPerLane;
}

// Ends the change where he stands, without bringing him to a lane's centre. The event is raised
// even if no change was under way.
void CharacterMotor::AbortLaneChange() {
  SetIsChangingLane(false);
  _events->OnLaneChangeFinished.Raise();
}

}  // namespace Tevo::RunnerCore::Character
