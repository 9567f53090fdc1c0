#include "platform/physics/Colliders.h"

#include <algorithm>

namespace Platform {

using Geometry::Vector;

Geometry::Shape BoxCollider::WorldShape() const {
  return Geometry::Shape::Box(WorldCenter(), _size * Owner()->WorldScale() * 0.5f, Owner()->Rotation());
}

Geometry::Shape SphereCollider::WorldShape() const {
  const Vector3 scale = glm::abs(Owner()->WorldScale());
  return Geometry::Shape::Sphere(WorldCenter(), _radius * std::max({scale.x, scale.y, scale.z}));
}

Geometry::Shape CapsuleCollider::WorldShape() const {
  const Vector scale = glm::abs(Owner()->WorldScale());
  const double radius = _radius * std::max(scale.x, scale.z);
  const Vector toEnd = Vector(Owner()->Up()) * std::max(_height * scale.y / 2 - radius, 0.0);
  const Vector center = WorldCenter();
  return Geometry::Shape::Capsule(center - toEnd, center + toEnd, radius);
}

}  // namespace Platform
