/*
 * Declares the world's classes by name, so that other headers can hold pointers and handles to
 * them without their definitions, and repeats one of the names in the Vaskor namespace.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo {
class Theme;
class ThemedAsset;
class ThemedAssetType;
}  // namespace Tevo

namespace Tevo::RunnerCore::BuildingBlocks {
class Block;
class BlockAssetType;
class BlockCollider;
class BlockConfig;
class BoundarySlotAssetType;
class Chunk;
}  // namespace Tevo::RunnerCore::BuildingBlocks

namespace Tevo::RunnerCore::Entities {
class EntityContainer;
class EntityType;
class IEntityProvider;
}  // namespace Tevo::RunnerCore::Entities

namespace Tevo::Vaskor {
using RunnerCore::BuildingBlocks::BoundarySlotAssetType;
}
