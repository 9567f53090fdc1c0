/*
 * Turns the contacts found in one step into what happens to the runner: a climb, a stop, a step
 * up, a push back to his old lane or just an event. The frontal and side checks share HitThisMove,
 * which the first corner contact sets and ChangeLane clears, so that one lane change does not
 * report its corner hits over and over. Listeners may end the run while an event is being raised,
 * which is why _isActive is read again afterwards.
 */
#include "platform/physics/Queries.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterCollision.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/CarriedStates.h"
#include "runner/states/GroundStates.h"
#include "world/blocks/Block.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore::Character {

using Horizontal = HorizontalImpactType;
using Vertical = VerticalImpactType;

bool CharacterMotor::CheckFrontalImpact(const ImpactFrameState& frame) {
  if (!_isActive) return false;

  // The contacts are tried in order of consequence: a full frontal hit hides a low one, and a low
  // one hides a blow to the head.
  if (frame.Frontal) {
    // Corners count only during a lane change. One who runs straight into an obstacle's corner has
    // hit it head-on.
    if (IsChangingLane() && frame.FrontalOffset != FrontalImpactOffset::Middle) return HandleCornerImpact(frame);
    if (CanClimb(frame)) {
      SwitchState<WallClimpingState>();
    } else {
      // He stays stopped until a jump, a dive or an accepted lane change allows forward motion
      // again.
      SetCanAccelerateForward(false);
      _events->OnFrontalImpact.Raise(
          {frame.FrontalBlock, frame.FrontalEntityType, Horizontal::Frontal, Vertical::Center});
    }
    return true;
  }
  if (frame.LowerFrontal) {
    StepOntoLowObstacle(frame);
    return true;
  }
  if (frame.UpperFrontal) {
    _events->OnUpperImpact.Raise({frame.FrontalBlock, frame.FrontalEntityType, Horizontal::Frontal, Vertical::Head});
  }
  return !_isActive;  // A state that went on after a deadly blow to the head would raise him again.
}

bool CharacterMotor::HandleCornerImpact(const ImpactFrameState& frame) {
  if (_laneStateInfo.HitThisMove) return true;

  // Read before ChangeLane can turn the move round, so the corner reported below still belongs to
  // the original direction.
  const float span = _laneStateInfo.Span();
  const bool isHard = frame.FrontalEntityType && frame.FrontalEntityType->ImpactType == Entities::ImpactType::Hard;
  // On a move to the right the left corner is the near one, on a move to the left the right one.
  const bool isNearCorner = frame.FrontalOffset == FrontalImpactOffset::LeftCorner ? span > 0 : span < 0;
  const bool pushesBack = isNearCorner && !isHard;
  constexpr float WholeLane = 0.999f;  // He is seldom exactly on a lane's centre.
  // A fresh change from lane 0 to 1 spans 1 and may be turned back. One already reversed at 0.4
  // spans only 0.4 and is not reversed a second time.
  const bool isOnWayBack = std::abs(span) < WholeLane;
  if (pushesBack && !isOnWayBack) ChangeLane(span > 0 ? -1 : 1);

  // Must follow ChangeLane, which clears the flag when it accepts the reversal; set earlier, it
  // would be lost and the same corner would count again.
  _laneStateInfo.HitThisMove = true;
  // The ability spares him only the hits that do not push him back.
  if (!pushesBack && _abilities->NoCornerCollision()) return false;
  const Horizontal corner = span > 0 ? Horizontal::CornerLeft : Horizontal::CornerRight;
  _events->OnLaneChangeFrontalImpact.Raise({frame.FrontalBlock, frame.FrontalEntityType, corner, Vertical::Center});
  return true;
}

// The order of the tests matters: the block is checked for null before it is asked whether it can
// be climbed.
bool CharacterMotor::CanClimb(const ImpactFrameState& frame) const {
  return _config->WallClimbEnabled && !Grounded() && frame.FrontalBlock && frame.FrontalBlock->IsClimbable() &&
         Angle(frame.ImpactVelocity, Axis::Up) < _config->WallClimpMaxZenithAngle;
}

// He is moved on top before the event is raised, so listeners find him at his new height. Clearing
// the vertical speed keeps an earlier fall or leap from carrying on up there.
void CharacterMotor::StepOntoLowObstacle(const ImpactFrameState& frame) {
  const Vector3 position = Owner()->Position();
  Teleport({position.x, frame.LowerFrontalTargetRootY, position.z});
  Velocity.y = 0;
  NotifyLowerImpact(frame);
  if (_isActive) SwitchState<RunningState>();  // Unless that was the end of him.
}

bool CharacterMotor::CheckSideImpact(const ImpactFrameState& frame) {
  if (!_isActive || !frame.Side()) return false;
  // A low contact at the side only ends his rise or fall; it raises no event and leaves the lane
  // change alone.
  if (frame.LowerSide) {
    Velocity.y = 0;
    return true;
  }

  // Wedged between the corners of two neighbours he can neither pass nor slide back: that is a head-on hit.
  if (frame.Left && frame.Right && frame.SideDepth == SideImpactDepth::FrontCorner) {
    SetCanAccelerateForward(false);
    _events->OnFrontalImpact.Raise({frame.SideBlock, frame.SideEntityType, Horizontal::Frontal, Vertical::Center});
    return true;
  }

  const Horizontal side = frame.Left ? Horizontal::Left : Horizontal::Right;
  const Horizontal corner = frame.Left ? Horizontal::CornerLeft : Horizontal::CornerRight;
  if (frame.SideDepth == SideImpactDepth::BackCorner) {
    // The exchange sets the flag and yields its old value, so only the first touch of a back
    // corner in a move gets past this line.
    if (std::exchange(_laneStateInfo.HitThisMove, true)) return true;
    if (_abilities->NoCornerCollision()) return false;
  } else {
    // Sends him to the nearest lane but leaves IsChangingLane set, so the test below still sees a
    // change in progress.
    CancelLaneChanging();
    // Scraping round a front corner takes several steps, and a second stumble would be his death.
    const bool isClippingCorner = frame.SideDepth == SideImpactDepth::FrontCorner && IsChangingLane();
    if (isClippingCorner && std::exchange(_laneStateInfo.HitThisMove, true)) return true;
  }
  NotifySideImpact(frame.SideDepth == SideImpactDepth::Middle ? side : corner, frame.SideBlock, frame.SideEntityType);
  return true;
}

// The ability silences only the event; StepOntoLowObstacle has lifted him by then in any case.
void CharacterMotor::NotifyLowerImpact(const ImpactFrameState& frame) {
  if (_abilities->NoLowerCollision()) return;
  _events->OnLowerImpact.Raise({frame.FrontalBlock, frame.LowerFrontalEntityType, Horizontal::Frontal, Vertical::Legs});
}

void CharacterMotor::NotifySideImpact(HorizontalImpactType horizontalImpact, BuildingBlocks::Block* sideBlock,
                                      Entities::EntityType* entityType) {
  _events->OnSideImpact.Raise({sideBlock, entityType, horizontalImpact, Vertical::Center});
}

// Reports a bump against the edge of the track although nothing was touched. A sideways ray from
// the body's centre looks for a block to name; if it meets none, the event goes out without one.
void CharacterMotor::ForceBoundaryImpact(int direction) {
  if (_disableBoundaryImpact) return;
  const auto wall = Physics::Raycast({WorldBodyCenterPosition(), Axis::Right * static_cast<float>(direction)});
  NotifySideImpact(direction < 1 ? Horizontal::Left : Horizontal::Right,
                   wall ? CharacterCollision::BlockOf(*wall->Collider) : nullptr, nullptr);
}

}  // namespace Tevo::RunnerCore::Character
