/*
 * Draws a rectangle of colour with a rounded opening where another rectangle lies. CheckForChanges
 * brings that rectangle into local space before each rebuild and marks the mesh dirty if it moved.
 * BuildMesh then lays four strips round the opening and fills its corners.
 */
#include "platform/ui/graphics/HoleMask.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void HoleMask::Describe(TypeBuilder<HoleMask>& type) {
  type.Base<Graphic>();
  type.Field("_hole", &HoleMask::_hole);
  type.Field("_cornerRadius", &HoleMask::_cornerRadius);
}

void HoleMask::BuildMesh(GraphicMesh& mesh) {
  const Rect whole = PixelSnappedRect();
  const Rect hole = whole.Intersection(_opening);
  // Without an active hole the opening is empty, and the plain quad covers everything.
  if (hole.Width <= 0 || hole.Height <= 0) return Graphic::BuildMesh(mesh);

  // Bottom and top strips span the full width, the side strips only the hole's height. None
  // overlap, or a translucent colour would look darker there.
  mesh.AddQuad(Rect::FromMinMax(whole.Min(), {whole.XMax(), hole.Y}), {}, Color());
  mesh.AddQuad(Rect::FromMinMax({whole.X, hole.YMax()}, whole.Max()), {}, Color());
  mesh.AddQuad(Rect::FromMinMax({whole.X, hole.Y}, {hole.X, hole.YMax()}), {}, Color());
  mesh.AddQuad(Rect::FromMinMax({hole.XMax(), hole.Y}, {whole.XMax(), hole.YMax()}), {}, Color());
  // A hole of 100 by 40 limits a radius of 30 to 20, so that arcs never cross.
  const float radius = std::min({_cornerRadius, hole.Width / 2, hole.Height / 2});
  if (radius <= 0) return;
  for (const Vector2& side : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 0), Vector2(1, 1)}) {
    // A side of 0 gives an inward direction of 1, and a side of 1 gives -1.
    AddCorner(mesh, hole.Min() + hole.Size() * side, 1.f - 2.f * side, radius);
  }
}

void HoleMask::CheckForChanges() {
  Rect opening;
  if (_hole && _hole->Owner()->IsActive()) {
    const std::array<Vector3, 4> corners = _hole->WorldCorners();
    // Corners 0 and 2 are opposite ones.
    opening = Rect::FromMinMax(Owner()->PointToLocal(corners[0]), Owner()->PointToLocal(corners[2]));
  }
  ChangeLook(_opening, opening);
}

/// A fan from the corner to the arc, with a fringe of one pixel that smooths the arc.
void HoleMask::AddCorner(GraphicMesh& mesh, Vector2 corner, Vector2 inward, float radius) const {
  constexpr int Steps = 12;
  const Vector2 centre = corner + inward * radius;
  const std::uint32_t tip = mesh.AddVertex(corner, Color());
  for (int step = 0; step <= Steps; ++step) {
    const float angle = Pi / 2 * step / Steps;
    const Vector2 outward = -inward * Vector2(std::cos(angle), std::sin(angle));
    const std::uint32_t solid = mesh.AddVertex(centre + outward * radius, Color());
    // The clear edge lies one pixel nearer the arc's centre, inside the opening.
    mesh.AddVertex(centre + outward * (radius - 1 / ScreenPixelsPerUnit()), Color().WithAlpha(0));
    if (step == 0) continue;
    // Each step adds two vertices, so solid - 2 and solid - 1 are the previous step's arc and
    // fringe; step 0 has none to join.
    mesh.AddTriangle(tip, solid - 2, solid);
    mesh.AddTriangle(solid - 2, solid - 1, solid);
    mesh.AddTriangle(solid - 1, solid + 1, solid);
  }
}

}  // namespace Platform
