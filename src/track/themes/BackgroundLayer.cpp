/*
 * Registers the fields of a background layer and hands the renderer's size and material through to
 * the layer controller.
 */
#include "track/themes/BackgroundLayer.h"

#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void BackgroundLayerObject::Describe(TypeBuilder<BackgroundLayerObject>& type) {
  type.Base<Component>();
  type.Field("_renderer", &BackgroundLayerObject::_renderer);
}

// In world units, while pieces are placed by local x, so the widths fit only under a parent that
// is not scaled in x.
Bounds BackgroundLayerObject::GetBounds() const { return _renderer->WorldBounds(); }

void BackgroundLayerObject::SetMaterial(const Handle<Material>& material) { _renderer->SetSharedMaterial(material); }

void BackgroundLayer::Describe(TypeBuilder<BackgroundLayer>& type) {
  type.Field("Templates", &BackgroundLayer::Templates);
  type.Field("Style", &BackgroundLayer::Style);
  type.Field("Speed", &BackgroundLayer::Speed);
  type.Field("Offset", &BackgroundLayer::Offset);
  type.Field("Tint", &BackgroundLayer::Tint);
}

}  // namespace Tevo::Vaskor
