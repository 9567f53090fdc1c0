#pragma once

#include "platform/maths/Vector.h"

namespace Platform {

/// A box along the axes. Its faces belong to it.
struct Bounds {
  Vector3 Center;
  Vector3 Size;

  static Bounds FromMinMax(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, max - min}; }

  Vector3 Extents() const { return Size * 0.5f; }
  Vector3 Min() const { return Center - Extents(); }
  Vector3 Max() const { return Center + Extents(); }

  bool Contains(Vector3 point) const { return ClosestPoint(point) == point; }
  bool Intersects(const Bounds& other) const {
    return glm::all(glm::lessThanEqual(Min(), other.Max())) && glm::all(glm::lessThanEqual(other.Min(), Max()));
  }
  Vector3 ClosestPoint(Vector3 point) const { return glm::clamp(point, Min(), Max()); }

  /// Grows just enough to hold the point or the box.
  void Include(Vector3 point) { *this = FromMinMax(glm::min(Min(), point), glm::max(Max(), point)); }
  void Include(const Bounds& other) { *this = FromMinMax(glm::min(Min(), other.Min()), glm::max(Max(), other.Max())); }

  /// The smallest box along the axes that holds this one once it is moved, turned and scaled.
  Bounds Transformed(const Matrix4& matrix) const {
    const auto span = [&](int axis) { return glm::abs(Vector3(matrix[axis]) * Size[axis]); };
    return {Vector3(matrix * Vector4(Center, 1)), span(0) + span(1) + span(2)};
  }

  bool operator==(const Bounds&) const = default;
};

}  // namespace Platform
