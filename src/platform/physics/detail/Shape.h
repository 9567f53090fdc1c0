#pragma once

#include <optional>

#include "platform/maths/Bounds.h"
#include "platform/maths/Vector.h"

/// The geometry under colliders and queries. It works in double precision, so that it is as exact far down the track as
/// at the origin.
namespace Platform::Solids {

using Vector = glm::dvec3;

/// A box or a capsule in the world. A capsule is a box shrunk to its y axis and padded by a radius; a sphere is a
/// capsule without length.
struct Shape {
  Vector Center;
  glm::dmat3 Axes{1};
  Vector Extents;
  double Radius = 0;
  bool IsBox = false;

  static Shape Box(Vector center, Vector extents, Quaternion rotation);
  static Shape Sphere(Vector center, double radius) { return {.Center = center, .Radius = radius}; }
  /// Between the centres of its two round ends.
  static Shape Capsule(Vector first, Vector second, double radius);

  Vector ToLocal(Vector point) const { return (point - Center) * Axes; }
  Vector ToWorld(Vector point) const { return Center + Axes * point; }
  /// Half the size of the smallest box along the world's axes around it.
  Vector WorldExtents() const;
  Bounds WorldBounds() const { return {Vector3(Center), Vector3(WorldExtents() * 2.0)}; }
  /// `point` itself when it lies inside.
  Vector ClosestPoint(Vector point) const;
};

/// How one shape stands to another.
struct Separation {
  /// Negative by the depth of an overlap. Between two boxes that are apart it may be less than their true distance.
  double Gap = 0;
  /// From the second shape towards the first.
  Vector Normal;
  /// On the second shape. Where a capsule's straight part runs along it, the middle of that stretch.
  Vector Point;
};

Separation Separate(const Shape& shape, const Shape& obstacle);

struct Impact {
  double Distance = 0;
  Vector Normal;
  Vector Point;
};

/// Where `shape`, moved along the unit vector `direction` for at most `reach`, first comes within `margin` of the
/// obstacle. One that starts that near is stopped at once, unless it is moving away.
std::optional<Impact> Sweep(Shape shape, Vector direction, double reach, const Shape& obstacle, double margin = 0);

/// Like `Sweep`, but blind to an obstacle that the shape starts in.
std::optional<Impact> Cast(const Shape& shape, Vector direction, double reach, const Shape& obstacle);
std::optional<Impact> CastRay(Vector origin, Vector direction, double reach, const Shape& obstacle);

}  // namespace Platform::Solids
