/*
 * Keeps the shared look-up tables behind the PoolManager functions: spawn pools, template pools by
 * template name, and instance data by object id. Spawning goes from the template's name to its
 * template pool and on to the owning spawn pool; despawning goes there from the instance's id. The
 * instance table holds bare pointers, so data must be unregistered before it is destroyed.
 */
#include "assets/pooling/PoolManager.h"

#include <unordered_map>

#include "platform/objects/Instantiate.h"

namespace Tevo::Components::Pooling {

namespace {

struct Registry : Module {
  Event<SceneObject*> OnObjectInstantiated;
  SpawnPoolsDict Pools;
  Dictionary<std::string, std::shared_ptr<TemplatePool>> TemplatePools;
  std::unordered_map<std::int32_t, PooledInstanceData*> Instances;
};

}  // namespace

namespace PoolManager {

SpawnPoolsDict& Pools() { return ModuleOf<Registry>().Pools; }

Event<SceneObject*>& OnObjectInstantiated() { return ModuleOf<Registry>().OnObjectInstantiated; }

SpawnPool* GetDefaultSpawnPool() { return Pools().GetOrCreate("Default"); }

SceneObject* Spawn(SceneObject* original) { return GetTemplatePool(original)->spawnPool->Spawn(original); }

void Despawn(SceneObject* instance) {
  if (const PooledInstanceData* data = GetInstanceData(instance)) data->pool->spawnPool->Despawn(instance);
}

// A null original skips the search and reaches the default pool, which throws ArgumentNullError.
TemplatePool* GetTemplatePool(SceneObject* original) {
  TemplatePool* existing = original ? FindTemplatePool(original->Name()) : nullptr;
  return existing ? existing : GetDefaultSpawnPool()->GetTemplatePool(original);
}

TemplatePool* FindTemplatePool(std::string_view templateName) {
  const auto* found = ModuleOf<Registry>().TemplatePools.Find(templateName);
  return found ? found->get() : nullptr;
}

bool TemplatePoolExists(const SceneObject* original) { return original && FindTemplatePool(original->Name()); }

void AddPool(std::shared_ptr<TemplatePool> templatePool) {
  ModuleOf<Registry>().TemplatePools.Add(templatePool->TemplateName(), templatePool);
}

void Remove(const TemplatePool& templatePool) {
  // Compared by identity, so that a template pool cannot remove the entry of another one with the
  // same name.
  if (FindTemplatePool(templatePool.TemplateName()) == &templatePool)
    ModuleOf<Registry>().TemplatePools.Remove(templatePool.TemplateName());
}

void Remove(const SpawnPool& spawnPool) {
  // This walks the pool's own list, so it has to run before WipeSpawnPool empties that list.
  for (int index = 0; index < spawnPool.TemplatePoolCount(); ++index) Remove(*spawnPool.GetTemplatePool(index));
  Pools().Remove(spawnPool);
}

void RegisterInstance(PooledInstanceData& data) {
  // Entered before the event is raised, so that a listener can already look the instance up.
  ModuleOf<Registry>().Instances[data.instanceId] = &data;
  OnObjectInstantiated().Raise(data.transform);
}

void UnregisterInstance(const PooledInstanceData& data) { ModuleOf<Registry>().Instances.erase(data.instanceId); }

PooledInstanceData* GetInstanceData(const SceneObject* instance) {
  const auto& instances = ModuleOf<Registry>().Instances;
  const auto found = instance ? instances.find(instance->Id()) : instances.end();
  return found == instances.end() ? nullptr : found->second;
}

}  // namespace PoolManager

// Reached when a spawn pool has no hook of its own; without a hook here either, the platform's
// Instantiate does the work.
SceneObject* InstanceHandler::InstantiateTemplate(SceneObject* original, const Vector3& position,
                                                  const Quaternion& rotation) const {
  return InstantiateDelegates ? InstantiateDelegates(original, position, rotation)
                              : Instantiate(original, {position, rotation});
}

void InstanceHandler::DestroyInstance(SceneObject* instance) const {
  DestroyDelegates ? DestroyDelegates(instance) : Destroy(instance);
}

}  // namespace Tevo::Components::Pooling
