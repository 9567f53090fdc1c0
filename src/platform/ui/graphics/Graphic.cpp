/*
 * Caches the mesh and texture of one graphic and renews them only when marked dirty. Setters and
 * events just set flags; Rebuild then runs the due steps, with mesh effects working on what
 * BuildMesh made. ShapeDrawing is how a graphic enters its canvas's list.
 */
#include "platform/ui/graphics/Graphic.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/DrawState.h"

namespace Platform {

void Graphic::Describe(TypeBuilder<Graphic>& type) {
  type.Base<RectanglePart>();
  type.Field("_color", &Graphic::_color);
  type.Field("_material", &Graphic::_material);
  type.Field("_takesHits", &Graphic::_takesHits);
  type.Field("_touchMargin", &Graphic::_touchMargin);
  type.Field("_smallestTouchSize", &Graphic::_smallestTouchSize);
  type.Operation("SetAlpha", &Graphic::SetAlpha);
}

void Graphic::SetMaterial(Handle<Platform::Material> material) {
  _material = material;
  SetMaterialDirty();
}

Rect Graphic::TouchArea() const {
  const Rect rect = Area().LocalRect();
  // A side of 60 with a smallest touch size of 88 grows by 14 at each end. If the side is already
  // larger, that term is negative and _touchMargin decides.
  const Vector2 margin = glm::max((_smallestTouchSize - rect.Size()) / 2.f, _touchMargin);
  return Rect::FromMinMax(rect.Min() - margin, rect.Max() + margin);
}

Canvas* Graphic::RootCanvas() const { return Canvas::RootOf(Owner()); }

Rect Graphic::PixelSnappedRect() const {
  // A side of 5 pixels reaches from -2.5 to 2.5. The canvas rounds the origin's halves up, so these go down.
  constexpr float Half = 0.49f;
  const Rect rect = Area().LocalRect();
  // At one pixel to the unit, -2.5 goes to -3 and 2.5 to 2, so the side keeps its 5 pixels.
  const auto snapped = [&](Vector2 corner) {
    return glm::floor(corner * _screenPixelsPerUnit + Half) / _screenPixelsPerUnit;
  };
  return Rect::FromMinMax(snapped(rect.Min()), snapped(rect.Max()));
}

void Graphic::Rebuild(float screenPixelsPerUnit) {
  // This and CheckForChanges may mark the vertices dirty, so both come before the flag is read.
  ChangeLook(_screenPixelsPerUnit, screenPixelsPerUnit);
  CheckForChanges();
  // The flag is cleared before building, so a mark set during the build lasts until the next
  // rebuild.
  if (std::exchange(_areVerticesDirty, false)) {
    _mesh.Clear();
    BuildMesh(_mesh);
    for (size_t i = 0; i < Owner()->Components().size(); ++i) {
      auto* effect = dynamic_cast<MeshEffect*>(Owner()->Components()[i]);
      if (effect && effect->IsRunning()) effect->ModifyMesh(_mesh);
    }
    // Measured after the effects, since the canvas skips graphics by these bounds and an effect
    // may reach beyond the rectangle.
    _meshBounds = _mesh.Bounds();
  }
  if (std::exchange(_isMaterialDirty, false)) UpdateMaterial();
}

void Graphic::ShapeDrawing(DrawState& state) { state.Shown = this; }

void Graphic::HandleFieldsChanged() {
  RectanglePart::HandleFieldsChanged();
  SetVerticesDirty();
  SetMaterialDirty();
}

void Graphic::BuildMesh(GraphicMesh& mesh) {
  if (_color.a > 0) mesh.AddQuad(PixelSnappedRect(), {0, 0, 1, 1}, _color);  // A clear one only takes hits.
}

void Graphic::HandleEnable() {
  RectanglePart::HandleEnable();
  SetVerticesDirty();
}

void MeshEffect::Describe(TypeBuilder<MeshEffect>& type) { type.Base<Component>(); }

void MeshEffect::SetGraphicDirty() {
  if (Graphic* graphic = GetComponent<Graphic>()) graphic->SetVerticesDirty();
}

}  // namespace Platform
