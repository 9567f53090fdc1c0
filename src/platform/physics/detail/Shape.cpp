/*
 * Builds boxes and capsules as a core with axes, half sizes and a radius, and derives bounds and
 * nearest points from these alone.
 */
#include "platform/physics/detail/Shape.h"

#include <algorithm>
#include <cmath>

namespace Platform::Solids {

Shape Shape::Box(Vector center, Vector extents, Quaternion rotation) {
  return {.Center = center,
          .Axes = glm::mat3_cast(glm::normalize(glm::dquat(rotation))),
          .Extents = glm::abs(extents),
          .IsBox = true};
}

Shape Shape::Capsule(Vector first, Vector second, double radius) {
  Shape capsule = Sphere((first + second) * 0.5, radius);
  const double length = glm::distance(first, second);
  if (length == 0) return capsule;

  const Vector along = (second - first) / length;
  // The helper axis must not run along the capsule, or the cross product would vanish. An upright
  // capsule gets the world's own axes.
  const Vector across = glm::normalize(glm::cross(along, std::abs(along.z) < 0.9 ? Vector(0, 0, 1) : Vector(1, 0, 0)));
  capsule.Axes = {across, along, glm::cross(across, along)};
  capsule.Extents.y = length * 0.5;
  return capsule;
}

Vector Shape::WorldExtents() const {
  return glm::abs(Axes[0]) * Extents.x + glm::abs(Axes[1]) * Extents.y + glm::abs(Axes[2]) * Extents.z + Radius;
}

Vector Shape::ClosestPoint(Vector point) const {
  const Vector onCore = ToWorld(glm::clamp(ToLocal(point), -Extents, Extents));
  const double distance = glm::distance(point, onCore);
  // The first case also catches a distance of 0, which could not be divided by.
  return distance <= Radius ? point : onCore + (point - onCore) * (Radius / distance);
}

}  // namespace Platform::Solids
