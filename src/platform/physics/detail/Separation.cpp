#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "platform/physics/detail/Shape.h"

namespace Platform::Solids {
namespace {

/// A segment that nears a box by less than this for each unit of its length runs along it.
constexpr double ParallelSlope = 1e-5;
/// Cores nearer than this have no direction between them.
constexpr double CoresTouch = 1e-7;

double ReachAlong(const Shape& shape, Vector axis) { return glm::dot(glm::abs(axis * shape.Axes), shape.Extents); }

/// Finds the axis on which the two cores lie farthest apart, or overlap least.
Separation SeparateByAxes(const Shape& shape, const Shape& obstacle) {
  const Vector offset = shape.Center - obstacle.Center;
  Separation best{.Gap = -std::numeric_limits<double>::infinity()};
  const auto consider = [&](Vector axis) {
    const double along = glm::dot(offset, axis);
    const double gap = std::abs(along) - ReachAlong(shape, axis) - ReachAlong(obstacle, axis);
    if (gap > best.Gap + 1e-9) best = {gap, along < 0 ? -axis : axis};
  };
  for (int i = 0; i < 3; ++i) consider(obstacle.Axes[i]);
  for (int i = 0; i < 3; ++i) consider(shape.Axes[i]);
  for (int i = 0; i < 9; ++i) {
    const Vector across = glm::cross(shape.Axes[i / 3], obstacle.Axes[i % 3]);
    if (const double length = glm::length(across); length > 1e-4) consider(across / length);
  }

  const Vector near = obstacle.ClosestPoint(shape.Center);
  const double surface = ReachAlong(obstacle, best.Normal) + obstacle.Radius;
  best.Point = near + best.Normal * (surface - glm::dot(near - obstacle.Center, best.Normal));
  best.Gap -= shape.Radius + obstacle.Radius;
  return best;
}

/// The point of the segment `middle` ± `direction` × `halfLength` that is nearest to a box around the origin.
///
/// The slope of the squared distance rises along the segment and bends only where the segment crosses the plane of a
/// face, so its zero lies on a straight piece between two such places.
Vector NearestOnSegment(Vector middle, Vector direction, double halfLength, Vector extents) {
  double falling = -halfLength, rising = halfLength;
  double fallingSlope = 0, risingSlope = 0;
  double firstLevel = halfLength, lastLevel = -halfLength;
  const auto probe = [&](double place) {
    const Vector point = middle + direction * place;
    const Vector away = point - glm::clamp(point, -extents, extents);
    const double slope = glm::dot(away, direction);
    if (slope * slope <= ParallelSlope * ParallelSlope * glm::dot(away, away)) {
      firstLevel = std::min(firstLevel, place);
      lastLevel = std::max(lastLevel, place);
    } else if (slope < 0 && place >= falling) {
      falling = place;
      fallingSlope = slope;
    } else if (slope > 0 && place <= rising) {
      rising = place;
      risingSlope = slope;
    }
  };

  probe(-halfLength);
  probe(halfLength);
  for (int axis = 0; axis < 3; ++axis) {
    if (direction[axis] == 0) continue;
    for (const double face : {-extents[axis], extents[axis]}) {
      const double crossing = (face - middle[axis]) / direction[axis];
      if (std::abs(crossing) < halfLength) probe(crossing);
    }
  }

  if (firstLevel <= lastLevel) return middle + direction * ((firstLevel + lastLevel) * 0.5);
  if (falling >= rising) return middle + direction * falling;
  return middle + direction * (falling + (rising - falling) * fallingSlope / (fallingSlope - risingSlope));
}

Separation SeparateCapsule(const Shape& capsule, const Shape& obstacle) {
  Vector onAxis = obstacle.ToLocal(capsule.Center);
  if (capsule.Extents.y > 0) {
    onAxis = NearestOnSegment(onAxis, capsule.Axes[1] * obstacle.Axes, capsule.Extents.y, obstacle.Extents);
  }
  const Vector onCore = glm::clamp(onAxis, -obstacle.Extents, obstacle.Extents);
  const double distance = glm::distance(onAxis, onCore);
  if (distance < CoresTouch) return SeparateByAxes(capsule, obstacle);

  const Vector normal = obstacle.Axes * ((onAxis - onCore) / distance);
  return {distance - capsule.Radius - obstacle.Radius, normal, obstacle.ToWorld(onCore) + normal * obstacle.Radius};
}

}  // namespace

Separation Separate(const Shape& shape, const Shape& obstacle) {
  if (!shape.IsBox) return SeparateCapsule(shape, obstacle);
  if (obstacle.IsBox) return SeparateByAxes(shape, obstacle);

  const Separation reversed = SeparateCapsule(obstacle, shape);
  return {reversed.Gap, -reversed.Normal, reversed.Point + reversed.Normal * reversed.Gap};
}

}  // namespace Platform::Solids
