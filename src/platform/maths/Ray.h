/*
 * Pairs an origin with a unit direction, so that PointAt takes a true distance.
 */
#pragma once

#include "platform/maths/VectorMaths.h"

namespace Platform {

struct Ray {
  Vector3 Origin;
  /// Of length 1.
  Vector3 Direction{0, 0, 1};

  Ray() = default;
  // Only this constructor normalises; a Direction assigned later must already have length 1.
  Ray(Vector3 origin, Vector3 direction) : Origin(origin), Direction(Normalized(direction)) {}

  Vector3 PointAt(float distance) const { return Origin + Direction * distance; }
};

}  // namespace Platform
