/*
 * Draws what a theme would show at a placer by handing a template to RenderHelpers, and draws the
 * room a type takes as marker boxes.
 */
#include "world/previews/Previews.h"

#include <algorithm>

#include "platform/objects/SceneObject.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Markers.h"
#include "world/previews/RenderHelpers.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo {

bool PreviewDrawProperties::DrawAssetVariant(const ThemedAssetType* type, const SceneObject& parent,
                                             int variant) const {
  const ThemedAssets* assets = CurrentTheme ? CurrentTheme->RequestAssets(type) : nullptr;
  if (!assets || assets->empty()) return false;
  // With three templates, variant 4 gives index 1 and variant -2 gives index 0. The clamp has to
  // come before the cast, which would turn a negative number into a huge one.
  const Handle<ThemedAsset>& asset = (*assets)[static_cast<std::size_t>(std::max(variant, 0)) % assets->size()];
  if (!asset) return false;
  RenderHelpers::RenderTemplate(Camera, asset->Owner(), parent);
  return true;
}

void DrawPlacerMarkers(const ThemedAssetType* type, const SceneObject& placer) {
  if (!type) return;
  const Bounds own = type->GetBounds();
  const Bounds box{Vector3(placer.LocalToWorld() * Vector4(own.Center, 1)), own.Size * placer.LocalScale()};
  Markers::Box(box, Colors::Green.WithAlpha(0.2f));
  Markers::WireBox(box, Colors::Green);
}

}  // namespace Tevo
