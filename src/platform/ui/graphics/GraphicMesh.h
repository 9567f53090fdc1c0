#pragma once

#include <vector>

#include "platform/rendering/BatchSource.h"

namespace Platform {

/// The triangles of one graphic, in its rectangle's own space.
struct GraphicMesh {
  std::vector<FlatVertex> Vertices;
  std::vector<std::uint32_t> Indices;

  void Clear();
  /// Returns its index.
  std::uint32_t AddVertex(Vector2 position, Color32 tint, Vector2 uv = {});
  void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);
  /// Four vertices, clockwise from the bottom left, and two triangles.
  void AddQuad(const Rect& place, const Rect& uv, Color32 tint);
  /// Up to nine quads. Borders are left, bottom, right, top; where they do not fit they shrink in proportion.
  void AddSliced(const Rect& place, Vector4 border, const Rect& outerUv, const Rect& innerUv, Color32 tint);
  /// The part of a quad that a clock's hand sweeps from `startDegrees` (0 is up), backwards when the angle is negative.
  void AddSector(const Rect& place, const Rect& uv, float startDegrees, float sweepDegrees, Color32 tint);

  Rect Bounds() const;
};

}  // namespace Platform
