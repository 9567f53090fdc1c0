#pragma once

#include <functional>
#include <optional>

#include "platform/loop/Module.h"
#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "world/fwd.h"

namespace Tevo {

// For a tool in which chunks are built: it shows the models that a theme would put in, and creates no object for them.
// The game itself draws no previews.

/// The theme and the camera of a preview. Both operations are false when the theme has no such model.
struct PreviewDrawProperties {
  bool DrawAsset(const ThemedAssetType* type, const SceneObject& parent) const {
    return DrawAssetVariant(type, parent, 0);
  }
  /// The variant counts round the theme's models; a negative one is the first.
  bool DrawAssetVariant(const ThemedAssetType* type, const SceneObject& parent, int variant) const;

  Handle<Theme> CurrentTheme;
  /// Unset: every camera.
  Handle<Platform::Camera> Camera;
};

class IPreviewable {
 public:
  /// For this frame only.
  virtual void DrawPreview(const PreviewDrawProperties& properties) const = 0;
  virtual Bounds WorldBounds() const = 0;

 protected:
  ~IPreviewable() = default;
};

/// Marks the objects whose previews a tool draws.
class PreviewRenderer : public Component {};

/// The runner's lowest and highest speed, for the jumps that a selected block shows. The runner's manager sets it.
struct PreviewSpeeds : Module {
  std::function<std::optional<Vector2>()> Range = [] { return std::nullopt; };
};

/// The room that a type's model takes at a placer, as a filled and an outlined box. Nothing without a type.
void DrawPlacerMarkers(const ThemedAssetType* type, const SceneObject& placer);

}  // namespace Tevo
