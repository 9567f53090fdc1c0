/*
 * Registers the fields of block configs and block model types. Each names its base first, so that
 * the inherited part is described too.
 */
#include "world/blocks/BlockConfig.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void BlockConfig::Describe(TypeBuilder<BlockConfig>& type) {
  type.Base<Asset>();
  type.Field("ColliderType", &BlockConfig::ColliderType);
  type.Field("GenerateThinCollider", &BlockConfig::GenerateThinCollider);
  type.Field("IsClimbable", &BlockConfig::IsClimbable);
  type.Field("UseBlockModel", &BlockConfig::UseBlockModel);
  type.Field("ShouldClearOnRevive", &BlockConfig::ShouldClearOnRevive);
  // Both modifiers are registered in their stored form, not as factors. `AsFactor` turns -2 into
  // 0.5 and -4 into 0.25, while 0 and positive values stay as they are.
  type.Field("_speedModifier", &BlockConfig::_speedModifier);
  type.Field("_changeLaneSpeedModifier", &BlockConfig::_changeLaneSpeedModifier);
}

void BlockAssetType::Describe(TypeBuilder<BlockAssetType>& type) {
  type.Base<ThemedAssetType>();
  type.Field("Size", &BlockAssetType::Size);
  type.Field("ColliderType", &BlockAssetType::ColliderType);
  type.Field("Config", &BlockAssetType::Config);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
