#pragma once

#include <functional>

#include "assets/pooling/SpawnPoolsDict.h"
#include "platform/events/Event.h"
#include "platform/loop/Module.h"

namespace Tevo::Components::Pooling {

/// The registry of all pools and pooled instances. A template is known by its name alone, and lives in one pool only.
namespace PoolManager {

SpawnPoolsDict& Pools();
/// The pool "Default", made when it is first needed.
SpawnPool* GetDefaultSpawnPool();
/// Raised for every instance that a pool makes or adopts.
Event<SceneObject*>& OnObjectInstantiated();

/// Spawns at the origin from the pool that has the template, or else from the default pool.
SceneObject* Spawn(SceneObject* original);
/// Does nothing for an instance that is not pooled.
void Despawn(SceneObject* instance);

/// The template's pool, made in the default spawn pool when there is none.
TemplatePool* GetTemplatePool(SceneObject* original);
TemplatePool* FindTemplatePool(std::string_view templateName);
bool TemplatePoolExists(const SceneObject* original);
void AddPool(std::shared_ptr<TemplatePool> templatePool);
void Remove(const TemplatePool& templatePool);
void Remove(const SpawnPool& spawnPool);

void RegisterInstance(PooledInstanceData& data);
void UnregisterInstance(const PooledInstanceData& data);
/// Null for an instance that is not pooled.
PooledInstanceData* GetInstanceData(const SceneObject* instance);

// Balancing fills pools up to their preload amounts and culls them, a few milliseconds a frame.

/// Switching it on starts a pass; switching it off only keeps new ones from starting.
void SetBalancingEnabled(bool isEnabled);
int BalancingBudgetMS();
void SetBalancingBudgetMS(int milliseconds);
void TriggerPoolBalancing();
/// Abandons a running pass for a new one, which reports its progress from 0 to 1. Wait while Working().
void BeginBalancing(Action<float> onProgress = {});
bool Working();

}  // namespace PoolManager

/// How instances are made and destroyed in pools that have no hooks of their own.
class InstanceHandler : public Module {
 public:
  static InstanceHandler& Current() { return ModuleOf<InstanceHandler>(); }

  InstantiateDelegate InstantiateDelegates;
  DestroyDelegate DestroyDelegates;

  SceneObject* InstantiateTemplate(SceneObject* original, const Vector3& position, const Quaternion& rotation) const;
  void DestroyInstance(SceneObject* instance) const;
};

}  // namespace Tevo::Components::Pooling
