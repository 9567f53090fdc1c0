#pragma once

#include "core/values/Vector3i.h"
#include "platform/objects/Component.h"
#include "world/fwd.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Four cells of a chunk's edge, where side scenery goes.
struct ChunkBoundarySlot {
  enum class SideType { Left = 0, Right = 1 };
  static void Describe(TypeBuilder<ChunkBoundarySlot>& type);

  SideType Side = SideType::Left;
  Vector3i Offset;
  /// The kind of scenery it must show, if any.
  Handle<BoundarySlotAssetType> Constraint;

  bool operator==(const ChunkBoundarySlot&) const = default;
};

using SideType = ChunkBoundarySlot::SideType;

constexpr SideType Opposite(SideType side) { return side == SideType::Left ? SideType::Right : SideType::Left; }

/// Slots in a row that are dressed as one.
struct BoundarySlotStreak {
  static void Describe(TypeBuilder<BoundarySlotStreak>& type);

  SideType Side = SideType::Left;
  Vector3i StartOffset;
  Handle<BoundarySlotAssetType> Constraint;
  /// In slots.
  int Length = 0;

  bool operator==(const BoundarySlotStreak&) const = default;
};

/// Free slots in one lane and height merge; a constrained slot swallows as many as its scenery covers, which take over
/// its constraint, lane and height. The left side comes first.
std::vector<BoundarySlotStreak> ComputeBoundaryStreaks(std::vector<ChunkBoundarySlot>& slots);

/// A kind of side scenery.
class BoundarySlotAssetType : public ThemedAssetType {
 public:
  static void Describe(TypeBuilder<BoundarySlotAssetType>& type);

  /// How many cells of the edge one piece covers.
  int CellDepth = 8;
  SideType Side = SideType::Left;
};

/// Makes a piece of side scenery rare. All four are distances along the route; each jitter is a random extra.
class BoundaryAssetConfig : public Component {
 public:
  static void Describe(TypeBuilder<BoundaryAssetConfig>& type);

  int FirstSpawn = 0;
  int FirstSpawnJitter = 0;
  int SpawnCooldown = 0;
  int SpawnCooldownJitter = 0;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
