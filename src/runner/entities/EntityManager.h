#pragma once

#include <memory>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/events/Action.h"
#include "platform/maths/Vector.h"
#include "runner/fwd.h"

namespace Tevo::Components::Pooling {
class SpawnPool;
}

namespace Tevo::RunnerCore::Entities {

/// Loads the templates of entities into one pool, spawns from it, and takes back what the runner has left behind.
/// Make it with std::make_shared: a routine keeps it alive once it has started.
class EntityManager : public std::enable_shared_from_this<EntityManager> {
 public:
  static constexpr float EntityCleanupDistance = 50;

  explicit EntityManager(Components::Pooling::SpawnPool* entitySpawnPool);

  /// Loads every kind in turn, then lets the pools fill.
  Task<> PrewarmEntityPool(Handle<EntityContainer> container);
  /// A failure is logged and leaves the kind without a template.
  Task<> LoadEntityIntoPool(Handle<EntityType> type);
  /// `onSpawned` gets the instance, and is to call its Spawn.
  Task<> SpawnJob(Handle<EntityType> type, Vector3 position, Quaternion rotation, Action<EntityController*> onSpawned);

  /// Entities that are still held are taken back by the first call after their release.
  void CleanupEntities(float observerZ);
  void CleanupAllEntities();
  void WorldReposition(float amount);

 private:
  EntityController* TemplateOf(const EntityType& type) const;
  void Park(EntityController& entity);

  Handle<Components::Pooling::SpawnPool> _entitySpawnPool;
  std::vector<Handle<EntityController>> _entities;
  std::vector<Handle<EntityController>> _despawnList;
  /// Templates by the id of their kind.
  Dictionary<std::int32_t, Handle<EntityController>> _entityCache;
};

}  // namespace Tevo::RunnerCore::Entities
