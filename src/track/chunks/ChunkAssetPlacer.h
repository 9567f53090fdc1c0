#pragma once

#include <span>

#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/rendering/Markers.h"
#include "track/fwd.h"
#include "world/previews/Previews.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Marks where the theme's model of a type goes.
class ChunkAssetPlacer : public Component, public IPreviewable, public IMarked {
 public:
  static void Describe(TypeBuilder<ChunkAssetPlacer>& type);

  ThemedAssetType* AssetType() const { return _assetType; }
  void SetAssetType(const Handle<ThemedAssetType>& assetType) { _assetType = assetType; }
  /// One that the theme does not have, such as -1, stands for a random model.
  int VisualVariant() const { return _visualVariant; }
  void SetVisualVariant(int variant) { _visualVariant = variant; }

  Bounds WorldBounds() const override;
  void DrawPreview(const PreviewDrawProperties& properties) const override;
  void DrawMarkers(bool isSelected) const override;

 private:
  Handle<ThemedAssetType> _assetType;
  int _visualVariant = -1;
};

namespace ThemedAssetExtensions {

/// That variant, or a random one when there is no such; without a generator the shared source decides.
/// No assets at all are an error and give null.
ThemedAsset* Variant(std::span<const Handle<ThemedAsset>> assets, int variant, Common::TevoRandom* random);

}  // namespace ThemedAssetExtensions

}  // namespace Tevo::RunnerCore::BuildingBlocks
