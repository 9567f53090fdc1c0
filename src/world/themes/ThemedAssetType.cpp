/*
 * Registers a type's box and preload count, and moves the box to a parent for callers that may
 * have no type.
 */
#include "world/themes/ThemedAssetType.h"

#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void ThemedAssetType::Describe(TypeBuilder<ThemedAssetType>& type) {
  type.Base<NamedAsset>();
  type.Field("_bounds", &ThemedAssetType::_bounds);
  type.Field("_preloadAmount", &ThemedAssetType::_preloadAmount);
}

Bounds ThemedAssetType::GetDefaultWorldBounds(const ThemedAssetType* type, const SceneObject& parent) {
  Bounds bounds = type ? type->GetBounds() : Bounds();
  // Only the position is added: a box centred at (0, 1, 0) under a parent at (5, 0, 20) is centred
  // at (5, 1, 20).
  bounds.Center += parent.Position();
  return bounds;
}

}  // namespace Tevo
