/*
 * Draws twelve triangles that share a middle vertex in full colour and have transparent tips.
 */
#include "ui/kit/Rays.h"

#include "platform/maths/Scalar.h"

namespace Tevo::Components::UI {

void Rays::BuildMesh(GraphicMesh& mesh) {
  constexpr int Count = 12;
  const Rect area = Area().LocalRect();
  const auto addTip = [&](int edge) {
    // Edges are 15 degrees apart before the area's shape stretches them: ray 1 spans 30 to 45, and
    // a gap follows up to 60.
    const float angle = Pi * static_cast<float>(edge) / Count;
    const Vector2 reach = area.Size() / 2.f * Vector2(std::cos(angle), std::sin(angle));
    return mesh.AddVertex(area.Center() + reach, Color().WithAlpha(0));
  };
  const std::uint32_t middle = mesh.AddVertex(area.Center(), Color());
  for (int ray = 0; ray < Count; ++ray) {
    const std::uint32_t first = addTip(2 * ray);
    mesh.AddTriangle(middle, addTip(2 * ray + 1), first);
  }
}

}  // namespace Tevo::Components::UI
