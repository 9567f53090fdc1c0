/*
 * Lists the base class and the named fields of the physics types and registers those types with
 * the type system.
 */
#include "platform/physics/PhysicsTypes.h"

#include "platform/physics/CapsuleMover.h"
#include "platform/physics/LayerTable.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void PhysicsSettings::Describe(TypeBuilder<PhysicsSettings>& type) {
  type.Base<Asset>();
  type.Field("Layers", &PhysicsSettings::Layers);
  type.Field("Meetings", &PhysicsSettings::Meetings);
}

void Collider::Describe(TypeBuilder<Collider>& type) {
  type.Base<Component>();
  type.Field("_isTrigger", &Collider::_isTrigger);
  type.Field("_center", &Collider::_center);
}

void BoxCollider::Describe(TypeBuilder<BoxCollider>& type) {
  type.Base<Collider>();
  type.Field("_size", &BoxCollider::_size);
}

void SphereCollider::Describe(TypeBuilder<SphereCollider>& type) {
  type.Base<Collider>();
  type.Field("_radius", &SphereCollider::_radius);
}

void CapsuleCollider::Describe(TypeBuilder<CapsuleCollider>& type) {
  type.Base<Collider>();
  type.Field("_height", &CapsuleCollider::_height);
  type.Field("_radius", &CapsuleCollider::_radius);
}

void CapsuleMover::Describe(TypeBuilder<CapsuleMover>& type) {
  type.Base<CapsuleCollider>();
  // Only the settings are listed; the contacts and the travel are left out, being rebuilt or
  // gathered as the capsule moves.
  type.Field("SkinWidth", &CapsuleMover::SkinWidth);
  type.Field("SlopeLimit", &CapsuleMover::SlopeLimit);
}

void RegisterPhysicsTypes() {
  // Collider is left out: it is abstract, so no object of just that type can exist.
  RegisterAll<PhysicsSettings, BoxCollider, SphereCollider, CapsuleCollider, CapsuleMover>();
  // PhysicsBody has no Describe of its own, so its base is named here.
  RegisterDerived<PhysicsBody, Component>();
}

}  // namespace Platform
