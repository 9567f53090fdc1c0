#pragma once

#include "core/systems/NamedAsset.h"
#include "platform/maths/Bounds.h"

namespace Tevo {

/// A kind of dressing, such as "a low barrier", for which every theme brings its own templates.
class ThemedAssetType : public Common::NamedAsset {
 public:
  static void Describe(TypeBuilder<ThemedAssetType>& type);

  /// The type's box at the parent's position, neither turned nor scaled; a point when there is no type.
  static Bounds GetDefaultWorldBounds(const ThemedAssetType* type, const SceneObject& parent);

  virtual Bounds GetBounds() const { return _bounds; }
  /// How many instances of each of its templates are kept ready.
  int PreloadAmount() const { return _preloadAmount; }

 private:
  Bounds _bounds;
  int _preloadAmount = 10;
};

}  // namespace Tevo
