/*
 * Carries a pooled entity through its life, with events around spawning and despawning. Spawn
 * makes the entity the first holder of itself; Despawn gives that hold up, and the life ends in
 * Release once no other holder is left. Setup has to come before Spawn, since it puts the state
 * back to NotSpawned.
 */
#include "runner/entities/EntityController.h"

#include "core/collections/ListExtensions.h"
#include "log/Log.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore::Entities {

void EntityController::Describe(TypeBuilder<EntityController>& type) {
  type.Base<Component>();
  type.Field("_validConversionTypes", &EntityController::_validConversionTypes);
  type.Field("OnSpawning", &EntityController::OnSpawning);
  type.Field("OnSpawned", &EntityController::OnSpawned);
  type.Field("OnDespawning", &EntityController::OnDespawning);
  type.Field("OnDespawned", &EntityController::OnDespawned);
  type.Field("OnEntityTypeChanged", &EntityController::OnEntityTypeChanged);
  type.Field("EntityType", &EntityController::_entityType);
  type.Operation("Despawn", &EntityController::Despawn);
  type.Operation("ForceDespawnNow", &EntityController::ForceDespawnNow);
  type.Operation("ConvertToType", &EntityController::ConvertToType);
}

void EntityController::SetEntityType(Entities::EntityType* entityType) { _entityType = entityType; }

void EntityController::SetWorldPosition(Vector3 position) {
  Owner()->SetPosition(position);
  _cachedPosition = position;
}

// Shifts the object from where it is now, not from the cached position, so an entity that
// something else has moved keeps its offset: with the cache at z 120 and the object at 118, an
// amount of 100 leaves 20 and 18.
void EntityController::WorldReposition(float amount) {
  Owner()->SetPosition(Owner()->Position() + Axis::Back * amount);
  _cachedPosition.z -= amount;
}

void EntityController::Setup(std::weak_ptr<EntityManager> manager) {
  _manager = std::move(manager);
  _spawnState = SpawnStateType::NotSpawned;
}

void EntityController::Spawn(Entities::EntityType* entityType, Vector3 position) {
  _entityType = entityType;
  OnSpawning.Raise(this);
  SetWorldPosition(position);
  Owner()->SetRotation(LookRotation(Axis::Back));
  _spawnState = SpawnStateType::Spawned;
  AddReferenceObject(this);
  OnSpawned.Raise(this);
}

void EntityController::Despawn() {
  // Only a Spawned entity passes, so a second call neither raises the event again nor gives up the
  // hold twice.
  if (_spawnState != SpawnStateType::Spawned) return;
  _spawnState = SpawnStateType::Despawning;
  OnDespawning.Raise(this);
  RemoveReferenceObject(this);
}

void EntityController::ForceDespawnNow() {
  Despawn();
  while (!_referencingObjects.empty()) Release(_referencingObjects.back());
}

void EntityController::Release(std::int32_t holder) {
  // An unknown holder changes nothing, so a late or repeated release cannot end the life a second
  // time.
  if (!ListExtensions::RemoveUnordered(_referencingObjects, holder) || !_referencingObjects.empty()) return;
  _spawnState = SpawnStateType::Despawned;
  OnDespawned.Raise(this);
}

void EntityController::ConvertToType(Entities::EntityType* newType) {
  if (!ListExtensions::ContainsElement(_validConversionTypes, newType)) {
    return Log::Default.LogErrorFormat("Unable to convert into {0}", newType ? newType->ToString() : "");
  }
  _entityType = newType;
  OnEntityTypeChanged.Raise(this);
}

}  // namespace Tevo::RunnerCore::Entities
