#pragma once

#include "core/values/Vector3i.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo::RunnerCore::BuildingBlocks {

enum class BlockColliderType { Box = 0, Ramp = 1, ReverseRamp = 2 };

/// How a kind of block behaves.
class BlockConfig : public Asset {
 public:
  static void Describe(TypeBuilder<BlockConfig>& type);

  BlockColliderType ColliderType = BlockColliderType::Box;
  /// Only the top cell is solid.
  bool GenerateThinCollider = false;
  bool IsClimbable = false;
  bool UseBlockModel = false;
  bool ShouldClearOnRevive = false;

  /// Factors on the runner's speeds while he stands on the block. A stored -2 means a half.
  float SpeedModifier() const { return AsFactor(_speedModifier); }
  float LaneChangeSpeedModifier() const { return AsFactor(static_cast<float>(_changeLaneSpeedModifier)); }

 private:
  static float AsFactor(float stored) { return stored >= 0 ? stored : -1 / stored; }

  float _speedModifier = 1;
  int _changeLaneSpeedModifier = 1;
};

/// A kind of block model.
class BlockAssetType : public ThemedAssetType {
 public:
  static void Describe(TypeBuilder<BlockAssetType>& type);

  Vector3i Size;
  BlockColliderType ColliderType = BlockColliderType::Box;
  Handle<BlockConfig> Config;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
