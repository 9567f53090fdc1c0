/*
 * Replaces a graphic's mesh with four tinted, diagonally shifted copies and the original over
 * them, so 4 vertices become 20.
 */
#include "platform/ui/graphics/Outline.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void Outline::Describe(TypeBuilder<Outline>& type) {
  type.Base<MeshEffect>();
  type.Field("_effectColor", &Outline::_effectColor);
  type.Field("_distance", &Outline::_distance);
}

void Outline::SetEffectColor(Color color) {
  if (std::exchange(_effectColor, color) != color) SetGraphicDirty();
}

void Outline::ModifyMesh(GraphicMesh& mesh) {
  const GraphicMesh original = std::exchange(mesh, {});
  const auto addCopy = [&](Vector2 shift, const auto& tintOf) {
    const auto first = static_cast<std::uint32_t>(mesh.Vertices.size());
    for (const FlatVertex& vertex : original.Vertices)
      mesh.AddVertex(Vector2(vertex.Position) + shift, tintOf(vertex.Tint), vertex.Uv);
    // Indices count from the start of the whole mesh, so the second copy of a quad begins at 4.
    for (const std::uint32_t index : original.Indices) mesh.Indices.push_back(first + index);
  };
  for (const Vector2& direction : {Vector2(1, 1), Vector2(1, -1), Vector2(-1, 1), Vector2(-1, -1)}) {
    // The copies fade with the graphic: alphas of 0.5 and 0.5 give 0.25.
    addCopy(_distance * direction, [&](Color tint) { return _effectColor.WithAlpha(_effectColor.a * tint.a); });
  }
  // Added last, to be drawn over the copies.
  addCopy({}, [](Color32 tint) { return tint; });
}

}  // namespace Platform
