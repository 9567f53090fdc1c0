#pragma once

#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Lets the block on its object rise out of the ground whenever it is enabled.
class BlockRaiser : public Component {
 public:
  static void Describe(TypeBuilder<BlockRaiser>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;

  Task<> Raise();
  void SetHeight(float localY);

  float _raiseDuration = 0.3f;
  Handle<Block> _block;
  float _targetY = 0;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
