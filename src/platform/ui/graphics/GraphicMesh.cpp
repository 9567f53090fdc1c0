/*
 * Builds indexed triangles for quads, sliced frames and clock sectors. Each shape appends its
 * vertices and refers to them by the index of its first, so several shapes can share one mesh.
 * Nothing is emptied until Clear.
 */
#include "platform/ui/graphics/GraphicMesh.h"

#include "platform/maths/Scalar.h"

namespace Platform {
namespace {

/// Where a hand at this angle leaves the unit square, whose centre it turns on.
Vector2 OnSquare(float degrees) {
  // Sine gives x and cosine y, so 0 degrees points up and angles grow clockwise.
  const Vector2 direction(std::sin(degrees * DegreesToRadians), std::cos(degrees * DegreesToRadians));
  // Dividing by the longer component stretches the direction to the edge: 45 degrees gives (1, 1),
  // and 90 gives (1, 0.5).
  return 0.5f + direction / (2 * std::max(std::abs(direction.x), std::abs(direction.y)));
}

}  // namespace

void GraphicMesh::Clear() {
  Vertices.clear();
  Indices.clear();
}

std::uint32_t GraphicMesh::AddVertex(Vector2 position, Color32 tint, Vector2 uv) {
  Vertices.push_back({Vector3(position, 0), tint, uv});
  return static_cast<std::uint32_t>(Vertices.size() - 1);
}

void GraphicMesh::AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
  Indices.insert(Indices.end(), {a, b, c});
}

void GraphicMesh::AddQuad(const Rect& place, const Rect& uv, Color32 tint) {
  const std::uint32_t first = AddVertex(place.Min(), tint, uv.Min());
  AddVertex({place.X, place.YMax()}, tint, {uv.X, uv.YMax()});
  AddVertex(place.Max(), tint, uv.Max());
  AddVertex({place.XMax(), place.Y}, tint, {uv.XMax(), uv.Y});
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first + 2, first + 3, first);
}

void GraphicMesh::AddSliced(const Rect& place, Vector4 border, const Rect& outerUv, const Rect& innerUv, Color32 tint) {
  const Vector2 low(border.x, border.y), high(border.z, border.w);
  // Borders of 30 and 30 in a width of 40 shrink by 2/3 to 20 each. The tiny minimum avoids
  // dividing by zero without borders.
  const Vector2 shrink = glm::min(glm::max(place.Size(), 0.f) / glm::max(low + high, 1e-6f), 1.f);
  const Vector2 lines[] = {place.Min(), place.Min() + low * shrink, place.Max() - high * shrink, place.Max()};
  const Vector2 uvs[] = {outerUv.Min(), innerUv.Min(), innerUv.Max(), outerUv.Max()};
  // The cells share their vertices, so that no rounding opens a crack between them.
  const auto first = static_cast<std::uint32_t>(Vertices.size());
  for (int column = 0; column < 4; ++column) {
    for (int row = 0; row < 4; ++row) AddVertex({lines[column].x, lines[row].y}, tint, {uvs[column].x, uvs[row].y});
  }
  for (int column = 0; column < 3; ++column) {
    for (int row = 0; row < 3; ++row) {
      // Vertices lie column by column, four to each: +1 is the one above, +4 the one to the right,
      // +5 the one diagonally across.
      const std::uint32_t corner = first + column * 4 + row;
      AddTriangle(corner, corner + 1, corner + 5);
      AddTriangle(corner + 5, corner + 4, corner);
    }
  }
}

void GraphicMesh::AddSector(const Rect& place, const Rect& uv, float startDegrees, float sweepDegrees, Color32 tint) {
  const auto add = [&](Vector2 share) {
    return AddVertex(place.Min() + place.Size() * share, tint, uv.Min() + uv.Size() * share);
  };
  // A negative sweep is turned round: from 90 by -90 becomes 0 to 90, which keeps the winding the
  // same.
  const float from = std::min(startDegrees, startDegrees + sweepDegrees), to = from + std::abs(sweepDegrees);
  const std::uint32_t centre = add(Vector2(0.5f));
  add(OnSquare(from));
  // Stops at each corner of the square on the way, then at the end. From 0 to 100 the rim has
  // points at 0, 45 and 100; without the one at 45 the corner would be cut off.
  for (float corner = std::floor((from + 45) / 90) * 90 + 45; corner - 90 < to; corner += 90) {
    const std::uint32_t last = add(OnSquare(std::min(corner, to)));
    AddTriangle(centre, last - 1, last);
  }
}

Rect GraphicMesh::Bounds() const {
  if (Vertices.empty()) return {};
  // The first vertex replaces both infinities.
  Vector2 low(Infinity), high(-Infinity);
  for (const FlatVertex& vertex : Vertices) {
    low = glm::min(low, Vector2(vertex.Position));
    high = glm::max(high, Vector2(vertex.Position));
  }
  return Rect::FromMinMax(low, high);
}

}  // namespace Platform
