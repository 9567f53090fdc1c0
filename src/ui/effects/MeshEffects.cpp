/*
 * Alters a graphic's vertices after its mesh is made: one effect mirrors positions, the other
 * recolours tints. Setters mark the graphic dirty only on a real change.
 */
#include "ui/effects/MeshEffects.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"

namespace Tevo::Components::UI {

void FlipEffect::Describe(TypeBuilder<FlipEffect>& type) {
  type.Base<MeshEffect>();
  type.Field("_flip", &FlipEffect::_flip);
}

void FlipEffect::SetFlip(FlipType flip) {
  if (std::exchange(_flip, flip) != flip) SetGraphicDirty();
}

void FlipEffect::ModifyMesh(GraphicMesh& mesh) {
  const Vector2 centre = Rectangle::Of(Owner())->LocalRect().Center();
  for (FlatVertex& vertex : mesh.Vertices) {
    // Mirrors about the centre: with the centre at 50, 10 becomes 90. Both runs this line and the
    // next.
    if (_flip == FlipType::Horizontal || _flip == FlipType::Both) vertex.Position.x = 2 * centre.x - vertex.Position.x;
    if (_flip == FlipType::Vertical || _flip == FlipType::Both) vertex.Position.y = 2 * centre.y - vertex.Position.y;
  }
}

void GradientEffect::Describe(TypeBuilder<GradientEffect>& type) {
  type.Base<MeshEffect>();
  type.Field("_startColor", &GradientEffect::_startColor);
  type.Field("_endColor", &GradientEffect::_endColor);
  type.Field("_direction", &GradientEffect::_direction);
  type.Field("_blendColors", &GradientEffect::_blendColors);
}

float GradientEffect::GetFactor(Vector2 position, Vector2 minimum, Vector2 maximum) const {
  // The shares run from 0 to 1 within the bounds. The lower limit prevents a division by zero when
  // the mesh is flat along an axis.
  const Vector2 share = (position - minimum) / glm::max(maximum - minimum, 1e-6f);
  switch (_direction) {
    case GradientDirection::Vertical: return (share.y + 1) / 2;
    case GradientDirection::Horizontal: return (share.x + 1) / 2;
    // The share (0, 1) gives 0 and (1, 0) gives 1; the other two corners give 0.5.
    case GradientDirection::DiagonalTopBottom: return (1 - share.y + share.x) / 2;
    case GradientDirection::DiagonalBottomTop: return (share.y + share.x) / 2;
    default: return 0;
  }
}

void GradientEffect::ModifyMesh(GraphicMesh& mesh) {
  if (_direction == GradientDirection::None) return;
  const Rect bounds = mesh.Bounds();
  for (FlatVertex& vertex : mesh.Vertices) {
    const Color gradient = Lerp(_startColor, _endColor, GetFactor(vertex.Position, bounds.Min(), bounds.Max()));
    // A channel of 0.2 under a gradient of 1 becomes 0.6 when blending. Otherwise white replaces
    // the vertex's tint, and the result is 1.
    vertex.Tint = Lerp(_blendColors ? Color(vertex.Tint) : Colors::White, gradient, .5f);
  }
}

}  // namespace Tevo::Components::UI
