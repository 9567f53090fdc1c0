/*
 * Moves magnetized entities towards their targets until they are spawned again. Magnetize marks an
 * entity and lists it here, each update moves the listed ones a step, and the entity's next
 * OnSpawned clears the mark, on which the following update drops it.
 */
#include "runner/entities/MagnetSystem.h"

#include "core/collections/ListExtensions.h"
#include "core/scene/Layers.h"
#include "platform/loop/Time.h"
#include "platform/physics/Queries.h"
#include "platform/types/TypeBuilder.h"
#include "runner/entities/EntityController.h"

namespace Tevo::RunnerCore::Entities {

void MagnetSystem::Describe(TypeBuilder<MagnetSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_relativeSpeedBoost", &MagnetSystem::_relativeSpeedBoost);
  type.Field("_minSpeed", &MagnetSystem::_minSpeed);
}

void MagnetSystem::AddMagneticEntity(MagneticEntity* entity) {
  if (!ListExtensions::ContainsElement(_entities, entity)) _entities.emplace_back(entity);
}

void MagnetSystem::UpdateMagneticEntities(float characterSpeed) {
  std::erase_if(_entities, [](const MagneticEntity* entity) { return !entity || !entity->IsMagnetized(); });
  // At a speed of 30 and frames of 0.02 s the defaults give 30 * 2 * 0.02 = 1.2 units; at rest
  // _minSpeed takes over and gives 0.8.
  const float step = std::max(_minSpeed, std::abs(characterSpeed)) * _relativeSpeedBoost * Time::DeltaTime();
  for (const MagneticEntity* entity : _entities) {
    SceneObject* object = entity->Owner();
    // Moves the object only; the controller's WorldPosition, by which EntityManager's cleanup
    // judges, stays where it was.
    if (entity->Target) object->SetPosition(MoveTowards(object->Position(), entity->Target->Position(), step));
  }
}

void MagnetSystem::FindMagneticEntities(Vector3 position, float radius, std::vector<Handle<MagneticEntity>>& results) {
  results.clear();
  const int count =
      Physics::OverlapSphere(position, radius, _colliderCache, Layers::Entity.Mask(), Physics::Triggers::Include);
  for (const Handle<Collider>& collider : std::span(_colliderCache).first(count)) {
    const PhysicsBody* body = collider->AttachedBody();
    if (auto* entity = body ? body->GetComponent<MagneticEntity>() : nullptr) results.emplace_back(entity);
  }
}

void MagneticEntity::Describe(TypeBuilder<MagneticEntity>& type) {
  type.Base<Component>();
  type.Field("OnMagnetized", &MagneticEntity::OnMagnetized);
  type.Field("_magnetSystem", &MagneticEntity::_magnetSystem);
  type.Operation("Magnetize", &MagneticEntity::Magnetize);
}

void MagneticEntity::HandleWake() {
  Entity = GetComponent<EntityController>();
  Entity->OnSpawned.Add(this, &MagneticEntity::HandleSpawned);
}

void MagneticEntity::Magnetize(SceneObject* target) {
  // Handlers run before the mark and the target are set, so on a first call they still see the
  // entity as not magnetized.
  OnMagnetized.Raise();
  _isMagnetized = true;
  Target = target;
  _magnetSystem->AddMagneticEntity(this);
}

}  // namespace Tevo::RunnerCore::Entities
