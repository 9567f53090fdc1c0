/*
 * Turns the contacts of one capsule move into an impact frame that the motor and its states can
 * read. Each contact is looked up for its box, block and entity type, tested for being under the
 * feet, and then sorted by its normal into a frontal or a side impact. Flags add up over the
 * contacts of a move, so CharacterMotor::UpdateMovement clears the frame before it moves and reads
 * it afterwards. The same component switches the runner between the colliding and the
 * non-colliding layer.
 */
#include "runner/character/CharacterCollision.h"

#include "core/scene/Layers.h"
#include "platform/physics/CapsuleMover.h"
#include "platform/physics/Queries.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "runner/character/DebugSwitches.h"
#include "world/blocks/Block.h"
#include "world/blocks/BlockCollider.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore::Character {
namespace {

using namespace BuildingBlocks;

/// A normal whose z is below this faces the runner.
constexpr float FrontalImpactThreshold = -0.8f;
// Applies to either sign of x and only after the frontal test has failed. A flat floor, with
// normal (0, 1, 0), passes neither test.
constexpr float SideImpactThreshold = 0.5f;
/// In radii above the capsule's lowest point.
constexpr float FloorContactHeight = 0.9f;

// Casts a single ray, without width, and only against the environment layer.
bool HasRoom(Vector3 origin, Vector3 direction) {
  constexpr float Room = 2;
  return !Physics::Raycast({origin, direction}, Room, Layers::Environment.Mask());
}

}  // namespace

void CharacterCollision::Describe(TypeBuilder<CharacterCollision>& type) {
  type.Base<Component>();
  type.Field("_motor", &CharacterCollision::_motor);
  type.Field("_config", &CharacterCollision::_config);
  type.Field("_controller", &CharacterCollision::_controller);
  type.Operation("UpdateLayers", &CharacterCollision::UpdateLayers);
}

Block* CharacterCollision::BlockOf(const Collider& collider) {
  const auto* blockCollider = collider.GetComponent<BlockCollider>();
  return blockCollider ? blockCollider->Block() : nullptr;
}

void CharacterCollision::ClearImpactFrame() {
  _impactFrameState = {};
  _hitsThisFrame.clear();
}

bool CharacterCollision::ColliderEnable() const { return _controller->IsEnabled(); }

void CharacterCollision::SetColliderEnable(bool isEnabled) {
  _controller->SetEnabled(isEnabled);
  // The layer is derived from the controller's flag, so it has to be renewed after the flag has
  // changed.
  UpdateLayers();
}

void CharacterCollision::UpdateLayers() {
  const bool collides = ColliderEnable() && !DebugSwitches::NoCollision();
  Owner()->SetLayer((collides ? Layers::Character : Layers::CharacterNoCollision).Value());
}

// The edge may lie at most `reach` above his position, and a ray from `reach` above the edge must
// run 2 units forward unhindered. With a height of 2 and a ratio of 0.25, an edge 0.5 up passes
// the first test and one at 0.6 fails.
bool CharacterCollision::CanGetOverEdge(float frontalTopEdgeY) const {
  const Vector3 position = Owner()->Position();
  const float reach = _controller->Height() * _config->LowerImpactHeightRatioThreshold;
  return position.y + reach >= frontalTopEdgeY &&
         HasRoom({position.x, frontalTopEdgeY + reach, position.z}, Axis::Forward);
}

void CharacterCollision::HandleMoverContact(const Contact& contact) {
  _hitsThisFrame.push_back(contact);
  // Taken during the move, before OnCollision gives the state a chance to change the speed.
  _impactFrameState.ImpactVelocity = _motor->Velocity;

  const auto* provider = contact.Other->GetComponent<Entities::IEntityProvider>();
  const Obstacle obstacle{contact.Other.As<BoxCollider>(), BlockOf(*contact.Other),
                          provider ? provider->EntityType() : nullptr};
  // This does not rule out the sorting below: one contact can be both ground and an impact. Of
  // several contacts under the feet, the last one decides the block and entity type, even if it
  // has none.
  if (IsUnderFoot(contact.Point)) {
    _impactFrameState.Bottom = true;
    _impactFrameState.BottomBlock = obstacle.Block;
    _impactFrameState.BottomEntityType = obstacle.EntityType;
  }

  // Other collider shapes can be ground, but never a frontal or side impact, since the sorting
  // measures a box.
  if (!obstacle.Box) return;
  if (contact.Normal.z < FrontalImpactThreshold) {
    SortFrontalContact(contact, obstacle);
  } else if (std::abs(contact.Normal.x) > SideImpactThreshold) {
    SortSideContact(contact, obstacle);
  }
}

// A flat upright wall touches the capsule at least one radius above its lowest point, so a limit
// of 0.9 radii leaves it out and still takes in slopes that meet the rounded end.
bool CharacterCollision::IsUnderFoot(Vector3 point) const {
  const float lowestY = Owner()->Position().y + _controller->Center().y - _controller->Height() / 2;
  return point.y < lowestY + FloorContactHeight * _controller->Radius();
}

/// The middle of where the box and the runner overlap in height: 0 at his feet, 1 at the top of his head.
float CharacterCollision::HeightRatioOf(const BoxCollider& box) const {
  const Bounds body = _controller->WorldBounds(), obstacle = box.WorldBounds();
  // For a body from 0 to 2, a box from 0 to 1 overlaps around 0.5 and gives 0.25; a box from 1.5
  // to 4 overlaps around 1.75 and gives 0.875.
  const float middle = (std::max(body.Min().y, obstacle.Min().y) + std::min(body.Max().y, obstacle.Max().y)) / 2;
  return (middle - body.Min().y) / body.Size.y;
}

void CharacterCollision::SortFrontalContact(const Contact& contact, const Obstacle& obstacle) {
  const BoxCollider& box = *obstacle.Box;
  const float ratio = HeightRatioOf(box);
  const bool isLow = ratio < _config->LowerImpactMaxHeight;
  if (!isLow && ratio > _config->UpperImpactMinHeight) {
    _impactFrameState.UpperFrontal = true;
    return;
  }

  const float topEdgeY = box.Owner()->PointToWorld(box.Center() + box.Size() / 2.f).y;
  // Recorded even when the hit ends up as a full frontal impact below, so the height of a low
  // obstacle is known there too.
  if (isLow) _impactFrameState.LowerFrontalTargetRootY = topEdgeY;
  // With wall climbing on, a low obstacle is not stepped over here but reported as frontal.
  const bool isLeftToWallClimb = isLow && _config->WallClimbEnabled;
  if (!isLeftToWallClimb && CanGetOverEdge(topEdgeY)) return SetLowerFrontalImpact(obstacle.EntityType, topEdgeY);

  SetFrontalImpact(obstacle.EntityType, obstacle.Block);
  // Only a hit that is not low, on a block without a config, goes without a corner.
  const bool hasCorners = isLow || !obstacle.Block || obstacle.Block->Config();
  if (hasCorners) SetFrontalImpactOffset(contact, box);
}

void CharacterCollision::SortSideContact(const Contact& contact, const Obstacle& obstacle) {
  (contact.Normal.x > 0 ? _impactFrameState.Left : _impactFrameState.Right) = true;
  _impactFrameState.SideBlock = obstacle.Block;
  _impactFrameState.SideEntityType = obstacle.EntityType;
  SetSideImpactDepth(contact, *obstacle.Box);

  // Sides other than ramps end here, with their side, block and depth noted. Only a ramp can set
  // LowerSide, on which UpdateMovement lifts the runner.
  if (!obstacle.Block || obstacle.Block->ColliderType() != BlockColliderType::Ramp) return;
  const Vector3 feet = _motor->WorldPlacerPosition();
  const float height = _controller->Height();
  if (contact.Point.y < feet.y + height * _config->LowerImpactHeightRatioThreshold &&
      HasRoom(feet + Axis::Up * height, Axis::Right * Sign(contact.Normal.x))) {
    _impactFrameState.LowerSide = true;
    // Several contacts may touch the ramp in one move; the highest wins, so 0.9 after 1.2 leaves
    // 1.2.
    _impactFrameState.SideImpactY = std::max(contact.Point.y, _impactFrameState.SideImpactY);
  }
}

void CharacterCollision::SetFrontalImpact(Entities::EntityType* entityType, Block* block) {
  _impactFrameState.Frontal = true;
  _impactFrameState.FrontalBlock = block;
  _impactFrameState.FrontalEntityType = entityType;
}

void CharacterCollision::SetLowerFrontalImpact(Entities::EntityType* entityType, float frontalTopEdgeY) {
  _impactFrameState.LowerFrontal = true;
  _impactFrameState.LowerFrontalTargetRootY = frontalTopEdgeY;
  _impactFrameState.LowerFrontalEntityType = entityType;
}

// On a box from x = 0 to 3 with a region of 0.5, a hit at 0.4 is the left corner, one at 2.7 the
// right, and one at 1.5 leaves the offset as it was. Where a narrow box makes the regions overlap,
// left wins.
void CharacterCollision::SetFrontalImpactOffset(const Contact& contact, const BoxCollider& box) {
  const Bounds bounds = box.WorldBounds();
  const float width = _config->CornerImpactRegionWidth;
  if (contact.Point.x < bounds.Min().x + width) {
    _impactFrameState.FrontalOffset = FrontalImpactOffset::LeftCorner;
  } else if (contact.Point.x > bounds.Max().x - width) {
    _impactFrameState.FrontalOffset = FrontalImpactOffset::RightCorner;
  }
}

void CharacterCollision::SetSideImpactDepth(const Contact& contact, const BoxCollider& box) {
  const Bounds bounds = box.WorldBounds();
  // Half the box is the most a region may take, so front and back do not overlap: an unscaled box
  // 1 deep with a configured depth of 2 gets 0.5 for each.
  const float depth = std::min(box.Size().z / 2, _config->CornerImpactRegionDepth);
  if (contact.Point.z < bounds.Min().z + depth) {
    _impactFrameState.SideDepth = SideImpactDepth::FrontCorner;
  } else if (contact.Point.z > bounds.Max().z - depth) {
    _impactFrameState.SideDepth = SideImpactDepth::BackCorner;
  }
}

}  // namespace Tevo::RunnerCore::Character
