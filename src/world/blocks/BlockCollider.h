#pragma once

#include "core/values/Vector3i.h"
#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/physics/fwd.h"
#include "world/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// The box or slope of a block, on a child object of its own.
class BlockCollider : public Component {
 public:
  static constexpr float KThinColliderHeight = 14;
  /// The tag by which the motor's rays know a slope.
  static constexpr const char* RampTag = "Ramp";

  static Bounds ComputeBoxBounds(Vector3 origin, Vector3i span);
  /// Only the top of that box.
  static Bounds ComputeThinBoxBounds(Vector3 origin, Vector3i span);

  void Initialize(BuildingBlocks::Block* owner);
  BuildingBlocks::Block* Block() const { return _block; }

  /// The world height of the box's top; for a ramp, at its far end.
  float FrontalTopEdgeY() const;
  float DistanceToTopEdge(float worldY) const { return FrontalTopEdgeY() - worldY; }

 private:
  void BuildRamp(bool isReversed);
  void AddBox(const Bounds& bounds);

  Handle<BoxCollider> _collider;
  Handle<BuildingBlocks::Block> _block;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
