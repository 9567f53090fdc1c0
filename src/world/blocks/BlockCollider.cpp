/*
 * Builds one box collider for a block, on a child object at the block's origin. Plain blocks get a
 * full or thin upright box; ramps get a tilted one, for which the child itself is turned.
 * `Initialize` must run before the top edge is asked for, since that reads the box it adds.
 */
#include "world/blocks/BlockCollider.h"

#include "core/scene/Layers.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/physics/Colliders.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"

namespace Tevo::RunnerCore::BuildingBlocks {

Bounds BlockCollider::ComputeBoxBounds(Vector3 origin, Vector3i span) {
  return WorldConstants::GetBlockWorldBounds(origin, span);
}

Bounds BlockCollider::ComputeThinBoxBounds(Vector3 origin, Vector3i span) {
  Bounds bounds = ComputeBoxBounds(origin, span);
  // Moving the centre needs the old height, so it comes before the new size. For a block 28 high
  // the centre goes from 14 to 21, and the box covers 14 to 28.
  bounds.Center.y += (bounds.Size.y - KThinColliderHeight) / 2;
  bounds.Size.y = KThinColliderHeight;
  return bounds;
}

void BlockCollider::Initialize(BuildingBlocks::Block* owner) {
  _block = owner;
  Owner()->SetName("Collider");
  Owner()->SetParent(owner->Owner(), Keep::World);
  // Parenting kept the world position, so the child has to be moved onto the block's origin.
  Owner()->SetLocalPosition({});
  Owner()->SetLayer(Layers::Environment.Value());

  // The ramp type wins over the thin flag, which `BuildRamp` then reads itself for the thickness.
  if (owner->ColliderType() != BlockColliderType::Box)
    BuildRamp(owner->ColliderType() == BlockColliderType::ReverseRamp);
  else if (owner->GenerateThinCollider())
    AddBox(ComputeThinBoxBounds({}, owner->CellSize()));
  else
    AddBox(ComputeBoxBounds({}, owner->CellSize()));
}

float BlockCollider::FrontalTopEdgeY() const {
  return Owner()->PointToWorld(_collider->Center() + _collider->Size() / 2.f).y;
}

// A tilted box whose top face is the slope.
void BlockCollider::BuildRamp(bool isReversed) {
  const Bounds block = ComputeBoxBounds({}, _block->CellSize());
  // The slope is the diagonal of the block's side. At 14 high and 33.75 deep it is about 36.54
  // long and tilted by 22.5 degrees.
  const float length = std::hypot(block.Size.y, block.Size.z);
  const float thickness = _block->GenerateThinCollider() ? KThinColliderHeight : block.Size.y;
  const float tilt = std::atan2(block.Size.y, block.Size.z) * RadiansToDegrees;

  Owner()->SetTag(RampTag);
  Owner()->SetLocalRotation(FromEuler(isReversed ? tilt : -tilt, 0, 0));
  // A reversed slope descends, so its pivot is the upper front edge instead of the lower one.
  if (isReversed) Owner()->SetLocalPosition({0, block.Size.y, 0});
  // Half the thickness below the pivot puts the top face exactly through it, whatever the
  // thickness.
  AddBox({{block.Center.x, -thickness / 2, length / 2}, {block.Size.x, thickness, length}});
}

void BlockCollider::AddBox(const Bounds& bounds) {
  _collider = Owner()->AddComponent<BoxCollider>([&](BoxCollider& box) {
    box.SetCenter(bounds.Center);
    box.SetSize(bounds.Size);
  });
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
