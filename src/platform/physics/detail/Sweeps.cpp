#include <algorithm>
#include <cmath>

#include "platform/physics/detail/Shape.h"

namespace Platform::Solids {
namespace {

constexpr double Touching = 1e-6;
/// A cast that starts this near to a round or swept shape starts in it, whichever way its position was rounded.
constexpr double StartsInside = 1e-4;
constexpr int MostAdvances = 48;

/// The gap between two convex shapes is convex along a straight path. Advancing to where its tangent reaches the
/// margin therefore never passes the impact, and lands on a flat face in one go.
std::optional<Impact> Advance(Shape shape, Separation separation, Vector direction, double reach, const Shape& obstacle,
                              double margin) {
  const Vector start = shape.Center;
  double distance = 0;
  for (int i = 0; i < MostAdvances; ++i) {
    const double approach = -glm::dot(direction, separation.Normal);
    if (approach <= 1e-9) return std::nullopt;
    if (separation.Gap - margin <= Touching) break;

    distance += (separation.Gap - margin) / approach;
    if (distance > reach) return std::nullopt;
    shape.Center = start + direction * distance;
    separation = Separate(shape, obstacle);
  }
  return Impact{distance, separation.Normal, separation.Point};
}

std::optional<Impact> CastRayAtBox(Vector origin, Vector direction, double reach, const Shape& box) {
  const Vector start = box.ToLocal(origin);
  const Vector heading = direction * box.Axes;
  double entry = -1, exit = reach;
  int face = 0;
  for (int axis = 0; axis < 3; ++axis) {
    if (heading[axis] == 0) {
      if (std::abs(start[axis]) > box.Extents[axis]) return std::nullopt;
      continue;
    }
    const double nearSide = std::copysign(box.Extents[axis], -heading[axis]);
    exit = std::min(exit, (-nearSide - start[axis]) / heading[axis]);
    if (const double crossing = (nearSide - start[axis]) / heading[axis]; crossing > entry) {
      entry = crossing;
      face = axis;
    }
  }
  if (entry < 0 || entry > exit) return std::nullopt;
  return Impact{entry, box.Axes[face] * std::copysign(1.0, -heading[face]), origin + direction * entry};
}

}  // namespace

std::optional<Impact> Sweep(Shape shape, Vector direction, double reach, const Shape& obstacle, double margin) {
  return Advance(shape, Separate(shape, obstacle), direction, reach, obstacle, margin);
}

std::optional<Impact> Cast(const Shape& shape, Vector direction, double reach, const Shape& obstacle) {
  const Separation atStart = Separate(shape, obstacle);
  if (atStart.Gap <= StartsInside) return std::nullopt;
  return Advance(shape, atStart, direction, reach, obstacle, 0);
}

std::optional<Impact> CastRay(Vector origin, Vector direction, double reach, const Shape& obstacle) {
  return obstacle.IsBox ? CastRayAtBox(origin, direction, reach, obstacle)
                        : Cast(Shape::Sphere(origin, 0), direction, reach, obstacle);
}

}  // namespace Platform::Solids
