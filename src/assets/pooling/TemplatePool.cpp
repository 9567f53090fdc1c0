/*
 * Hands out copies of one template and takes them back for reuse. An instance's record sits in
 * `_spawned` while it is out and in `_despawned` while it is parked. The move between the lists
 * and the change of `inUse` belong together, since `Forget` picks the list to erase from by that
 * flag. `SpawnInstance` tries the parked instances first and falls back on `SpawnNew`. Records are
 * also registered with PoolManager, which leads from an instance back to its record and so to its
 * pool.
 */
#include "assets/pooling/TemplatePool.h"

#include "assets/pooling/PoolManager.h"
#include "log/Log.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Pooling {

namespace {

// Copies the handles, so a caller can despawn while going through the result without upsetting the
// lists.
std::vector<Handle<SceneObject>> InstancesOf(const std::list<PooledInstanceData>& records) {
  std::vector<Handle<SceneObject>> instances;
  for (const PooledInstanceData& data : records) instances.push_back(data.transform);
  return instances;
}

}  // namespace

void TemplatePool::Describe(TypeBuilder<TemplatePool>& type) {
  type.Field("template", &TemplatePool::templateGO);
  type.Field("preloadAmount", &TemplatePool::preloadAmount);
  type.Field("limitInstances", &TemplatePool::limitInstances);
  type.Field("limitAmount", &TemplatePool::limitAmount);
  type.Field("limitFIFO", &TemplatePool::limitFIFO);
  type.Field("cullDespawned", &TemplatePool::cullDespawned);
  type.Field("cullAbove", &TemplatePool::cullAbove);
}

std::vector<Handle<SceneObject>> TemplatePool::Spawned() const { return InstancesOf(_spawned); }

std::vector<Handle<SceneObject>> TemplatePool::Despawned() const { return InstancesOf(_despawned); }

bool TemplatePool::Contains(const SceneObject* instance) const {
  if (!templateGO && spawnPool) spawnPool->LogError("SpawnPool {0}: TemplatePool.templateGO is null");
  const PooledInstanceData* data = PoolManager::GetInstanceData(instance);
  return data && data->pool == this;
}

SceneObject* TemplatePool::SpawnInstance(const Vector3& position, const Quaternion& rotation) {
  // With a limit of 100 and 100 out, the oldest moves to the back of `_despawned`, where
  // `ReuseParked` looks first.
  if (limitInstances && limitFIFO && SpawnedCount() >= limitAmount && !_spawned.empty()) DespawnOldest();

  SceneObject* instance = ReuseParked();
  if (instance) {
    instance->SetPosition(position);
    instance->SetRotation(rotation);
  } else {
    ++loadedOnDemand;
    instance = SpawnNew(position, rotation);
  }
  maxActive = std::max(maxActive, SpawnedCount());
  return instance;
}

SceneObject* TemplatePool::ReuseParked() {
  // Each pass either returns an instance or drops a record, so the loop ends.
  while (!_despawned.empty()) {
    PooledInstanceData& data = _despawned.back();
    if (!data.transform) {
      spawnPool->LogError("SpawnPool {0} ({1}): Make sure you didn't delete a despawned instance directly.",
                          _templateName);
      Forget(data);
    } else if (!data.original) {  // Its bundle was unloaded, and has been loaded again.
      CullOne();
    } else {
      // The record goes to the end of `_spawned`, which keeps that list oldest first for
      // `DespawnOldest`.
      data.inUse = true;
      _spawned.splice(_spawned.end(), _despawned, data.node);
      return data.transform;
    }
  }
  return nullptr;
}

SceneObject* TemplatePool::SpawnNew(Vector3 position, Quaternion rotation) {
  // The flag is set whether or not the template has such a component, so the lookup happens once
  // per pool.
  if (!std::exchange(_initialized, true))
    if (auto* behaviour = templateGO->GetComponent<ITemplateBehaviour>()) behaviour->Initialize();

  // `next` moves on before `Forget` erases the node it pointed to. Dead records go first, or they
  // would count towards the limit below.
  for (auto next = _spawned.begin(); next != _spawned.end();)  // Some may have been destroyed with their parent.
    if (PooledInstanceData& data = *next++; !data.transform) Forget(data);
  if (limitInstances && TotalCount() >= limitAmount) {
    Log::PoolManager.LogFormat(spawnPool->logLevelAdjust,
                               "SpawnPool {0} ({1}): LIMIT REACHED! Not creating new instances! (Returning null)",
                               spawnPool->poolName, _templateName);
    return nullptr;
  }

  if (position == Vector3()) position = spawnPool->Group()->Position();
  if (rotation == Quaternion()) rotation = spawnPool->Group()->Rotation();
  const Handle<SceneObject> instance = spawnPool->InstantiateTemplate(templateGO, position, rotation);
  if (!instance) return nullptr;

  Enlist(instance, true);
  spawnPool->Park(*instance);
  spawnPool->LogInfo("SpawnPool {0} ({1}): Spawned new instance '{2}'.", _templateName, instance->Name());
  return instance;
}

bool TemplatePool::DespawnInstance(SceneObject* instance, bool sendMessage) {
  PooledInstanceData* data = PoolManager::GetInstanceData(instance);
  // A second despawn of the same instance throws as well, because the first one cleared `inUse`.
  if (!data || data->pool != this || !data->inUse)
    throw InvalidOperationError("Only an instance that this pool has spawned can be despawned.");
  const auto keptAlive = shared_from_this();  // The instance's hooks may wipe the pool.
  spawnPool->LogInfo("SpawnPool {0} ({1}): Despawning '{2}'", _templateName, instance->Name());

  // The record is settled before any hook runs and is not touched afterwards, since a hook may
  // erase it.
  data->inUse = false;
  _despawned.splice(_despawned.end(), _spawned, data->node);
  if (sendMessage && spawnPool->sendSpawnMessages) instance->Broadcast("OnDespawned", spawnPool);
  instance->SetActive(false);
  // `SelfDestruct` clears `spawnPool`, so both the pool and the instance are checked again after
  // the hooks.
  if (spawnPool && !instance->IsMissing()) spawnPool->Park(*instance);

  // Despawning leaves the total as it is: with `cullAbove` at 50, balancing is asked for from 51
  // instances on, parked or not.
  if (cullDespawned && TotalCount() > cullAbove) PoolManager::TriggerPoolBalancing();
  return true;
}

void TemplatePool::DespawnAll() {
  while (!_spawned.empty()) DespawnOldest();
}

void TemplatePool::DespawnOldest() {
  // The list must not be empty. An instance that was destroyed elsewhere has nothing to despawn,
  // so just its record goes.
  PooledInstanceData& oldest = _spawned.front();
  if (oldest.transform)
    DespawnInstance(oldest.transform);
  else
    Forget(oldest);
}

void TemplatePool::AddUnpooled(SceneObject* instance, bool despawn) {
  if (despawn) instance->SetActive(false);
  Enlist(instance, !despawn);
}

void TemplatePool::Enlist(SceneObject* instance, bool inUse) {
  // The number is the count including this one, so the third gets "003". It can recur: after a
  // cull from 5 to 4, the next is "005" again.
  instance->SetName(Format("{0}{1:D3}", instance->Name(), TotalCount() + 1));
  Instances& list = inUse ? _spawned : _despawned;
  PooledInstanceData& data =
      list.emplace_back(PooledInstanceData{{}, inUse, instance->Id(), instance, this, templateGO});
  // The iterator exists only once the record is in the list. Splicing keeps it valid, so it serves
  // until `Forget`.
  data.node = std::prev(list.end());
  PoolManager::RegisterInstance(data);
}

SceneObject* TemplatePool::Forget(PooledInstanceData& data) {
  // Read before the erase, which ends the life of `data`.
  SceneObject* instance = data.transform;
  PoolManager::UnregisterInstance(data);
  (data.inUse ? _spawned : _despawned).erase(data.node);
  return instance;
}

void TemplatePool::CullOne() {
  // The record is gone before the object is destroyed. There must be a parked record.
  if (SceneObject* instance = Forget(_despawned.back())) spawnPool->DestroyInstance(instance);
}

void TemplatePool::DestroyAllInstances() {
  while (TotalCount() > 0)  // A destroy hook may despawn another instance.
    if (SceneObject* instance = Forget(_despawned.empty() ? _spawned.front() : _despawned.front()))
      spawnPool->DestroyInstance(instance);
}

void TemplatePool::SelfDestruct() {
  // A second call finds `spawnPool` cleared and does nothing.
  if (!spawnPool) return;
  const auto keptAlive = shared_from_this();
  spawnPool->LogInfo("SpawnPool {0}: Cleaning up TemplatePool for {1}...", templateGO ? templateGO->Name() : "Unknown");
  // Needs `spawnPool`, so it comes before the fields are cleared.
  DestroyAllInstances();
  PoolManager::Remove(*this);
  templateGO = nullptr;
  spawnPool = nullptr;
}

}  // namespace Tevo::Components::Pooling
