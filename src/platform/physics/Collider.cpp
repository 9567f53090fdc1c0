#include "platform/physics/Collider.h"

#include "platform/physics/detail/PhysicsWorld.h"

namespace Platform {
namespace {

/// What shifts farther in one fixed step was put there, and has passed through nothing.
constexpr double LongestTravel = 40;

}  // namespace

PhysicsBody* Collider::AttachedBody() const { return Owner()->GetComponentInParent<PhysicsBody>(); }

void Collider::HandleFieldsChanged() {
  if (IsRunning()) ModuleOf<PhysicsWorld>().MarkStale(*this);
}

Geometry::Vector Collider::WorldCenter() const {
  const Matrix4& placement = Owner()->LocalToWorld();
  return Geometry::Vector(placement[3]) + Geometry::Vector(glm::mat3(placement) * _center);
}

Geometry::Vector Collider::TakeTravel(Geometry::Vector shift) {
  return glm::length(shift) <= LongestTravel ? shift : Geometry::Vector();
}

void Collider::HandleWake() { Owner()->AddWatcher(this); }

void Collider::HandleEnable() { ModuleOf<PhysicsWorld>().Enter(*this); }

void Collider::HandleDisable() { ModuleOf<PhysicsWorld>().Leave(*this); }

void Collider::ReleaseOnDestroy() {
  Owner()->RemoveWatcher(this);
  ModuleOf<PhysicsWorld>().Remove(*this);
}

}  // namespace Platform
