/*
 * Keeps one template per entity kind and a list of the instances made from them. A spawn loads the
 * template if it is not cached, takes an instance from the pool, lists it and hands it to the
 * caller. The two cleanups end the life of listed entities, drop them from the list and give them
 * back to the pool.
 */
#include "runner/entities/EntityManager.h"

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "log/Log.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "runner/entities/EntityController.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore::Entities {

using namespace Components::Pooling;

EntityManager::EntityManager(SpawnPool* entitySpawnPool) : _entitySpawnPool(entitySpawnPool) {}

Task<> EntityManager::PrewarmEntityPool(Handle<EntityContainer> container) {
  const auto self = shared_from_this();
  // A copy, because the container's list could change while a load is awaited.
  const std::vector<Handle<EntityType>> types = container->Entities();
  for (const Handle<EntityType>& type : types) {
    if (type) {
      co_await LoadEntityIntoPool(type);
    } else {
      Console::Write(MessageType::Warning,
                     "Null entity in EntityContainer. Might be deleted EntityType that needs cleanup", container);
    }
  }
  // Comes last, when the kinds that loaded have raised the preloadAmount of their pools.
  PoolManager::BeginBalancing();
}

Task<> EntityManager::LoadEntityIntoPool(Handle<EntityType> type) {
  const auto self = shared_from_this();
  const EntityControllerReference reference = type->TemplateReference;
  const auto request = Vaskor::AssetBundleSystem::Instance()->LoadAssetAsync(reference);
  co_await request->WaitForRequest();
  if (!request->IsSuccess()) {
    Log::Default.LogErrorFormat("Unable to load entity ({0}), '{1}' from bundle '{2}' ", type->Name(),
                                reference.AssetName, reference.AssetBundleName);
    co_return;
  }

  const auto loaded = request->GetAsset<EntityController>();
  if (!loaded || !loaded->Asset) {
    Log::Default.LogFormat("Unables to load entity {0} from asset bundle", type->ToString());
    co_return;
  }
  // Two loads of one kind can overlap; the template that was cached first stays, unless it has
  // been destroyed.
  if (!TemplateOf(*type)) _entityCache[type->Id()] = loaded->Asset;
  TemplatePool* pool = _entitySpawnPool->GetTemplatePool(loaded->Asset->Owner());
  // Only ever raised: 10 followed by 4 stays 10.
  pool->preloadAmount = std::max(pool->preloadAmount, type->PreloadAmount);
}

Task<> EntityManager::SpawnJob(Handle<EntityType> type, Vector3 position, Quaternion rotation,
                               Action<EntityController*> onSpawned) {
  const auto self = shared_from_this();
  if (!TemplateOf(*type)) {
    co_await LoadEntityIntoPool(type);
  }
  EntityController* original = TemplateOf(*type);
  if (!original) {
    Console::WriteError("Unable to load entity template {0}. Entity will not get spawned.", type->ToString());
    co_return;
  }

  if (EntityController* entity = _entitySpawnPool->Spawn(original, position, rotation)) {
    // Has to precede the callback: Setup resets the state to NotSpawned, and would undo the
    // Spawned that the callback's Spawn sets.
    entity->Setup(self);
    _entities.emplace_back(entity);
    onSpawned(entity);
  }
  co_await NextFrame();
}

void EntityManager::CleanupEntities(float observerZ) {
  // Works on a copy, because Park erases from _entities and handlers of the despawn events may
  // change it too. With the observer at 200, an entity at 149 despawns and one at 150 stays.
  _despawnList = _entities;
  for (EntityController* entity : _despawnList) {
    if (entity && entity->WorldPosition().z < observerZ - EntityCleanupDistance) entity->Despawn();
  }
  for (EntityController* entity : _despawnList) {
    if (entity && entity->SpawnState() == EntityController::SpawnStateType::Despawned) Park(*entity);
  }
  std::erase(_entities, nullptr);
}

void EntityManager::CleanupAllEntities() {
  // The list is emptied first, so whatever handlers add to it stays out of this loop.
  for (const Handle<EntityController>& entity : std::exchange(_entities, {})) {
    if (entity) entity->ForceDespawnNow();
    // Checked again, since a handler of the despawn events may have destroyed the entity.
    if (entity) Park(*entity);
  }
}

void EntityManager::WorldReposition(float amount) {
  for (EntityController* entity : _entities) {
    if (entity) entity->WorldReposition(amount);
  }
}

EntityController* EntityManager::TemplateOf(const EntityType& type) const {
  const Handle<EntityController>* cached = _entityCache.Find(type.Id());
  return cached ? cached->Get() : nullptr;
}

void EntityManager::Park(EntityController& entity) {
  constexpr float FarBelowTheTrack = -1000;
  std::erase(_entities, &entity);
  _entitySpawnPool->Despawn(entity.Owner());
  entity.SetWorldPosition({0, FarBelowTheTrack, 0});
}

}  // namespace Tevo::RunnerCore::Entities
