/*
 * Ties a collider's life to the physics world: it enters and leaves the world as it is enabled and
 * disabled, and is marked stale when its fields, place or layer change while it runs.
 */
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

Solids::Vector Collider::WorldCenter() const {
  // The fourth column is the object's position; the 3x3 part turns and scales the offset without
  // adding that position twice.
  const Matrix4& placement = Owner()->LocalToWorld();
  return Solids::Vector(placement[3]) + Solids::Vector(glm::mat3(placement) * _center);
}

Solids::Vector Collider::TakeTravel(Solids::Vector shift) {
  return glm::length(shift) <= LongestTravel ? shift : Solids::Vector();
}

void Collider::HandleWake() { Owner()->AddWatcher(this); }

void Collider::HandleEnable() { ModuleOf<PhysicsWorld>().Enter(*this); }

void Collider::HandleDisable() { ModuleOf<PhysicsWorld>().Leave(*this); }

void Collider::ReleaseOnDestroy() {
  Owner()->RemoveWatcher(this);
  ModuleOf<PhysicsWorld>().Remove(*this);
}

}  // namespace Platform
