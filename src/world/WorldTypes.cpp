/*
 * Registers the world's types and their enum names with the type system. One public call does it
 * all: asset types first, then entities, themes and previews, and the blocks last through a local
 * helper.
 */
#include "world/WorldTypes.h"

#include "assets/AssetsTypes.h"
#include "platform/types/TypeBuilder.h"
#include "world/blocks/Block.h"
#include "world/blocks/BlockCollider.h"
#include "world/entities/EntityType.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"
#include "world/themes/ThemedAssetPlacer.h"

namespace Tevo {
namespace {

void RegisterBlockTypes() {
  using namespace RunnerCore::BuildingBlocks;
  // These strings are the names of the enumerators, so a new enumerator needs its own entry here.
  RegisterEnum<SideType>({{"Left", SideType::Left}, {"Right", SideType::Right}});
  RegisterEnum<BlockColliderType>({{"Box", BlockColliderType::Box},
                                   {"Ramp", BlockColliderType::Ramp},
                                   {"ReverseRamp", BlockColliderType::ReverseRamp}});
  RegisterAll<Block, BlockConfig, BlockAssetType, BoundarySlotAssetType, BoundaryAssetConfig>();
  // `BlockCollider` has no `Describe`, so its base is named here instead of there.
  RegisterDerived<BlockCollider, Component>();
}

}  // namespace

void RegisterWorldTypes() {
  RegisterAssetsTypes();
  RegisterAll<RunnerCore::Entities::EntityType, RunnerCore::Entities::EntityContainer>();
  RegisterAll<Theme, ThemedAsset, ThemedAssetType, ThemedAssetPlacer, ThemeContext, SimpleThemeManager>();
  RegisterDerived<PreviewRenderer, Component>();
  RegisterBlockTypes();
}

}  // namespace Tevo
