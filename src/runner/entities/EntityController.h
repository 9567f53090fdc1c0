#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Entities {

using EntityEvent = DesignerEvent<EntityController*>;

/// The kind and the life of one pooled entity. Others may hold it, and so put off the end of its despawning.
class EntityController : public Component {
 public:
  enum class SpawnStateType { NotSpawned = 0, Spawned = 1, Despawning = 2, Despawned = 3 };

  static void Describe(TypeBuilder<EntityController>& type);

  EntityEvent OnSpawning;
  EntityEvent OnSpawned;
  EntityEvent OnDespawning;
  EntityEvent OnDespawned;
  EntityEvent OnEntityTypeChanged;

  Entities::EntityType* EntityType() const { return _entityType; }
  void SetEntityType(Entities::EntityType* entityType);
  SpawnStateType SpawnState() const { return _spawnState; }
  std::shared_ptr<EntityManager> Manager() const { return _manager.lock(); }

  /// Where it was last put, whatever has moved its object since.
  Vector3 WorldPosition() const { return _cachedPosition; }
  void SetWorldPosition(Vector3 position);
  void WorldReposition(float amount);

  void Setup(std::weak_ptr<EntityManager> manager);
  /// Turns it to face the runner.
  void Spawn(Entities::EntityType* entityType, Vector3 position);
  /// It stays `Despawning` until its last holder releases it.
  void Despawn();
  void ForceDespawnNow();
  void AddReferenceObject(const Object* holder) { _referencingObjects.push_back(holder->Id()); }
  void RemoveReferenceObject(const Object* holder) { Release(holder->Id()); }

  /// Only into the kinds that its template allows.
  void ConvertToType(Entities::EntityType* newType);

 private:
  void Release(std::int32_t holder);

  std::vector<Handle<Entities::EntityType>> _validConversionTypes;
  Handle<Entities::EntityType> _entityType;

  std::vector<std::int32_t> _referencingObjects;
  std::weak_ptr<EntityManager> _manager;
  SpawnStateType _spawnState = SpawnStateType::NotSpawned;
  Vector3 _cachedPosition;
};

}  // namespace Tevo::RunnerCore::Entities
