/*
 * Describes a spot for a themed model, with previews and bounds taken from the asset type, and
 * picks which model goes there. The placer just holds the type and the variant; the block renderer
 * reads both and calls Variant to choose.
 */
#include "track/chunks/ChunkAssetPlacer.h"

#include "core/random/TevoRandom.h"
#include "platform/console/Console.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void ChunkAssetPlacer::Describe(TypeBuilder<ChunkAssetPlacer>& type) {
  type.Base<Component>();
  type.Field("_assetType", &ChunkAssetPlacer::_assetType);
  type.Field("_visualVariant", &ChunkAssetPlacer::_visualVariant);
}

void ChunkAssetPlacer::DrawPreview(const PreviewDrawProperties& properties) const {
  properties.DrawAsset(_assetType, *Owner());
}

void ChunkAssetPlacer::DrawMarkers(bool) const { DrawPlacerMarkers(_assetType, *Owner()); }

Bounds ChunkAssetPlacer::WorldBounds() const { return ThemedAssetType::GetDefaultWorldBounds(_assetType, *Owner()); }

ThemedAsset* ThemedAssetExtensions::Variant(std::span<const Handle<ThemedAsset>> assets, int variant,
                                            Common::TevoRandom* random) {
  // Checked first because an empty list leaves no index to draw.
  if (assets.empty()) {
    Console::WriteError("Invalid asset array. Possible AssetBundle issue.");
    return nullptr;
  }
  const int count = static_cast<int>(assets.size());
  // With three assets, variant 1 is used as it is, while -1 and 3 both draw from 0 to 2. A variant
  // that exists uses up no draw, so changing one can shift the later results of the same
  // generator.
  if (variant < 0 || variant >= count) variant = random ? random->Range(0, count) : Random::Range(0, count);
  return assets[variant];
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
