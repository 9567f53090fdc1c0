#pragma once

#include "platform/maths/Vector.h"

namespace Platform {

/// An upright rectangle, given by its lowest corner and its size.
struct Rect {
  float X = 0, Y = 0, Width = 0, Height = 0;

  static Rect FromMinMax(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

  float XMax() const { return X + Width; }
  float YMax() const { return Y + Height; }
  Vector2 Min() const { return {X, Y}; }
  Vector2 Max() const { return {XMax(), YMax()}; }
  Vector2 Size() const { return {Width, Height}; }
  Vector2 Center() const { return {X + Width / 2, Y + Height / 2}; }

  /// The lower edges belong to the rectangle, the upper ones do not.
  bool Contains(Vector2 point) const { return point.x >= X && point.x < XMax() && point.y >= Y && point.y < YMax(); }
  /// Touching is not overlapping.
  bool Overlaps(const Rect& other) const {
    return other.XMax() > X && other.X < XMax() && other.YMax() > Y && other.Y < YMax();
  }
  /// What both cover; without width or height when they do not overlap.
  Rect Intersection(const Rect& other) const {
    const Vector2 min = glm::max(Min(), other.Min());
    return FromMinMax(min, glm::max(min, glm::min(Max(), other.Max())));
  }

  bool operator==(const Rect&) const = default;
};

}  // namespace Platform
