#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Character {

/// Where across an obstacle's front it was hit.
enum class FrontalImpactOffset { Middle = 0, LeftCorner = 1, RightCorner = 2 };
/// Where along an obstacle's side it was touched.
enum class SideImpactDepth { Middle = 0, FrontCorner = 1, BackCorner = 2 };

/// The contacts of one step, sorted by what they mean. Of several of a kind the last counts.
struct ImpactFrameState {
  Vector3 ImpactVelocity;

  /// A head-on hit that stops him.
  bool Frontal = false;
  Handle<BuildingBlocks::Block> FrontalBlock;
  Handle<Entities::EntityType> FrontalEntityType;
  FrontalImpactOffset FrontalOffset = FrontalImpactOffset::Middle;

  /// A head-on hit on something that he can step onto, and the height of its top.
  bool LowerFrontal = false;
  float LowerFrontalTargetRootY = 0;
  Handle<Entities::EntityType> LowerFrontalEntityType;

  bool UpperFrontal = false;

  /// The side of a ramp, which lifts him to `SideImpactY`.
  bool LowerSide = false;
  /// On which side of him the obstacle is.
  bool Left = false;
  bool Right = false;
  float SideImpactY = 0;
  Handle<BuildingBlocks::Block> SideBlock;
  Handle<Entities::EntityType> SideEntityType;
  SideImpactDepth SideDepth = SideImpactDepth::Middle;

  /// He stands on something.
  bool Bottom = false;
  Handle<BuildingBlocks::Block> BottomBlock;
  Handle<Entities::EntityType> BottomEntityType;

  bool Side() const { return Left || Right; }
};

}  // namespace Tevo::RunnerCore::Character
