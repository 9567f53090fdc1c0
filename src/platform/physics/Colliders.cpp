/*
 * Turns sizes in the object's own space into world shapes, taking the scale's absolute value for
 * round shapes so that mirroring cannot make a radius negative.
 */
#include "platform/physics/Colliders.h"

#include <algorithm>

namespace Platform {

using Solids::Vector;

Solids::Shape BoxCollider::WorldShape() const {
  return Solids::Shape::Box(WorldCenter(), _size * Owner()->WorldScale() * 0.5f, Owner()->Rotation());
}

Solids::Shape SphereCollider::WorldShape() const {
  const Vector3 scale = glm::abs(Owner()->WorldScale());
  return Solids::Shape::Sphere(WorldCenter(), _radius * std::max({scale.x, scale.y, scale.z}));
}

Solids::Shape CapsuleCollider::WorldShape() const {
  const Vector scale = glm::abs(Owner()->WorldScale());
  const double radius = _radius * std::max(scale.x, scale.z);
  // Height 2 and radius 0.5 at scale 1 put the ends 0.5 from the centre.
  const Vector toEnd = Vector(Owner()->Up()) * std::max(_height * scale.y / 2 - radius, 0.0);
  const Vector center = WorldCenter();
  return Solids::Shape::Capsule(center - toEnd, center + toEnd, radius);
}

}  // namespace Platform
