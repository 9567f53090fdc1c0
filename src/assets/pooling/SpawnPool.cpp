/*
 * Carries out spawning and despawning for one named pool and looks after its template pools. A
 * spawn finds or creates the template pool, takes an instance from it, then parents, activates and
 * notifies it. A despawn goes through the instance's registered data to the template pool it came
 * from. Templates are matched by name across the whole registry, so a call on one spawn pool may
 * be served by a template pool that belongs to another. Timed despawns and the watching of sounds
 * run as routines on this component and end when it is cleared.
 */
#include "assets/pooling/SpawnPool.h"

#include "assets/pooling/MissingName.h"
#include "assets/pooling/PoolManager.h"
#include "platform/audio/AudioSource.h"
#include "platform/tasks/Task.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Pooling {

namespace {

/// Interface objects keep their place in the layout, all others theirs in the world.
void PutUnder(SceneObject& instance, SceneObject* parent) {
  instance.SetParent(parent, instance.HasPlacementDriver() ? Keep::Local : Keep::World);
}

}  // namespace

void TemplatePoolGroup::Describe(TypeBuilder<TemplatePoolGroup>& type) {
  type.Field("name", &TemplatePoolGroup::name);
  type.Field("templatePools", &TemplatePoolGroup::templatePools);
}

void SpawnPool::Describe(TypeBuilder<SpawnPool>& type) {
  type.Base<Component>();
  type.Field("spawnPriority", &SpawnPool::spawnPriority);
  type.Field("despawnPriority", &SpawnPool::despawnPriority);
  type.Field("logLevelAdjust", &SpawnPool::logLevelAdjust);
  type.Field("poolName", &SpawnPool::poolName);
  type.Field("dontReparent", &SpawnPool::dontReparent);
  type.Field("dontActivateSpawned", &SpawnPool::dontActivateSpawned);
  type.Field("keepAcrossSceneLoads", &SpawnPool::keepAcrossSceneLoads);
  type.Field("sendSpawnMessages", &SpawnPool::sendSpawnMessages);
  type.Field("_templatePoolGroups", &SpawnPool::_templatePoolGroups);
}

void SpawnPool::HandleWake() {
  if (keepAcrossSceneLoads) Owner()->KeepAcrossScenes();
  // An object called "EnemyPool(Clone)" gives "Enemy(Clone)" and then "Enemy". A name that is
  // already set is kept as it is.
  if (poolName.empty()) poolName = Replace(SpawnPoolsDict::CleanName(Name()), "(Clone)", "");
  LogInfo("SpawnPool {0}: Initializing..");
  for (const TemplatePoolGroup& group : _templatePoolGroups) AdoptGroup(group);
  // Added after the designer's groups, because GetTemplatePool puts templates met at run time into
  // the last group.
  _templatePoolGroups.push_back({"Runtime Group"});
  // Comes last because it triggers balancing, which needs the pool's name and its templates in
  // place.
  PoolManager::Pools().Add(this);
}

void SpawnPool::AdoptGroup(const TemplatePoolGroup& group) {
  for (const std::shared_ptr<TemplatePool>& templatePool : group.templatePools) {
    if (!templatePool || !templatePool->templateGO) {
      Log::PoolManager.LogWarningFormat(
          logLevelAdjust,
          "Initialization Warning: Pool '{0}' Group '{1}'contains a TemplatePool with no template reference. Skipping.",
          poolName, group.name);
      continue;
    }
    CreateTemplatePool(templatePool);
    // With a preload amount of 10 and cullAbove 6, passes would keep making instances up to 10 and
    // destroying them down to 6 again. Lowering the preload amount to 6 ends that.
    if (templatePool->cullDespawned && templatePool->cullAbove < templatePool->preloadAmount) {
      Log::PoolManager.LogWarningFormat(
          logLevelAdjust,
          "Initialization Warning: Pool '{0}' Group '{1}' contains a TemplatePool with active culling that is lower "
          "than the preload value. Setting preload amount to the culling amount.",
          poolName, group.name);
      templatePool->preloadAmount = templatePool->cullAbove;
    }
  }
}

void SpawnPool::ReleaseOnDestroy() {
  LogInfo("SpawnPool {0}: Destroying...");
  // Has to precede the wipe, since the registry finds the entries to drop through the list of
  // template pools that the wipe empties.
  PoolManager::Remove(*this);
  WipeSpawnPool();
}

SceneObject* SpawnPool::Spawn(SceneObject* original, const Vector3& position, const Quaternion& rotation,
                              SceneObject* parent) {
  // The template pool may belong to another spawn pool, yet the parent, activation and message
  // below follow the settings of this one. The handle turns null if a script destroys the instance
  // while it is being activated or notified.
  const Handle<SceneObject> instance = GetTemplatePool(original)->SpawnInstance(position, rotation);
  if (!instance) return nullptr;
  if (parent)
    PutUnder(*instance, parent);
  else
    Park(*instance);
  if (!dontActivateSpawned) instance->SetActive(true);
  if (sendSpawnMessages && instance) instance->Broadcast("OnSpawned", this);
  return instance;
}

SceneObject* SpawnPool::Spawn(std::string_view templateName, const Vector3& position, const Quaternion& rotation,
                              SceneObject* parent) {
  if (const Handle<SceneObject>* original = _templates.Find(templateName))
    return Spawn(*original, position, rotation, parent);
  ReportMissingName("A Template with the name '{0}' not found. \nTemplates={1}", templateName, _templates);
  return nullptr;
}

AudioSource* SpawnPool::Spawn(AudioSource* original, const Vector3& position, const Quaternion& rotation,
                              SceneObject* parent) {
  // The explicit type argument selects the component template; a plain Spawn would choose this
  // same overload and recurse without end.
  AudioSource* source = Spawn<AudioSource>(original, position, rotation, parent);
  if (!source) return nullptr;
  source->Play();
  StartRoutine(ListForAudioStop(source));
  return source;
}

Task<> SpawnPool::ListForAudioStop(Handle<AudioSource> source) {
  do {
    co_await NextFrame();
  } while (source && source->IsPlaying());
  if (!source) co_return;
  // An instance that is inactive by now may have been parked by someone else, and despawning it
  // twice would write an error, so its source is just stopped.
  if (source->Owner()->IsActive())
    Despawn(source->Owner());
  else
    source->Stop();
}

void SpawnPool::Park(SceneObject& instance) const {
  if (!dontReparent) PutUnder(instance, Group());
}

void SpawnPool::Despawn(SceneObject* instance) {
  const PooledInstanceData* data = PoolManager::GetInstanceData(instance);
  if (!data)
    LogError("SpawnPool {0}: {1} not found in SpawnPool", instance ? instance->Name() : "null");
  else if (!data->inUse)
    LogError("SpawnPool {0}: {1} has already been despawned. You cannot despawn something more than once!",
             instance->Name());
  else
    data->pool->DespawnInstance(instance);
}

void SpawnPool::Despawn(SceneObject* instance, float seconds) {
  StartRoutine(DoDespawnAfterSeconds(instance, seconds));
}

// Counts down by frame time. With 0.05 seconds and frames of 0.02, the rest goes 0.03, 0.01,
// -0.01, so the despawn comes after the third frame. An instance that is destroyed or inactive by
// then ends the wait silently.
Task<> SpawnPool::DoDespawnAfterSeconds(Handle<SceneObject> instance, float seconds) {
  for (; seconds > 0; seconds -= Time::DeltaTime()) {
    co_await NextFrame();
    if (!instance || !instance->IsActive()) co_return;
  }
  Despawn(instance);
}

void SpawnPool::DespawnAll() {
  // Goes by index and holds a shared pointer, because scripts reacting to a despawn may add
  // template pools or wipe this one during the loop.
  for (std::size_t index = 0; index < _templatePools.size(); ++index)
    std::shared_ptr(_templatePools[index])->DespawnAll();
}

// True for an instance in use from whichever spawn pool, not just from this one.
bool SpawnPool::IsSpawned(const SceneObject* instance) const {
  const PooledInstanceData* data = PoolManager::GetInstanceData(instance);
  return data && data->inUse;
}

SceneObject* SpawnPool::GetTemplate(const SceneObject* instance) const {
  const PooledInstanceData* data = PoolManager::GetInstanceData(instance);
  return data ? data->pool->templateGO.Get() : nullptr;
}

TemplatePool* SpawnPool::GetTemplatePool(SceneObject* original) {
  if (!original) throw ArgumentNullError("The template to pool is missing.");
  // The name decides, not the object: a different original with the same name gets the existing
  // pool and its template while that template is alive.
  if (TemplatePool* existing = PoolManager::FindTemplatePool(original->Name())) {
    if (!existing->templateGO) {  // Its bundle was unloaded and has been loaded again.
      existing->templateGO = original;
      existing->_initialized = false;
      // The owning pool's table is updated, which need not be this one's.
      existing->spawnPool->_templates[original->Name()] = original;
    }
    return existing;
  }
  const auto created = std::make_shared<TemplatePool>(original);
  CreateTemplatePool(created);
  if (!_templatePoolGroups.empty()) _templatePoolGroups.back().templatePools.push_back(created);
  return created.get();
}

void SpawnPool::CreateTemplatePool(std::shared_ptr<TemplatePool> templatePool) {
  const std::string& name = templatePool->templateGO->Name();
  // Checked before anything is changed, so a throw leaves both pools and the registry as they
  // were.
  if (const TemplatePool* existing = PoolManager::FindTemplatePool(name))
    throw InvalidOperationError(
        Format("Template '{0}' is already pooled in  SpawnPool '{1}'.Templates cannot be in more than 1 SpawnPool.",
               name, existing->spawnPool->poolName));
  templatePool->spawnPool = this;
  templatePool->_templateName = name;
  _templates[name] = templatePool->templateGO;
  _templatePools.push_back(templatePool);
  PoolManager::AddPool(std::move(templatePool));
}

void SpawnPool::Add(SceneObject* instance, std::string_view templateName, bool despawn, bool parent) {
  for (const std::shared_ptr<TemplatePool>& templatePool : _templatePools) {
    if (!templatePool->templateGO) return LogError("Unexpected Error: TemplatePool.templateGO is null");
    if (templatePool->templateGO->Name() != templateName) continue;
    templatePool->AddUnpooled(instance, despawn);
    LogInfo("SpawnPool {0}: Adding previously unpooled instance {1}", instance->Name());
    // Calls PutUnder directly rather than Park, so the parent argument decides here and
    // dontReparent has no say.
    if (parent) PutUnder(*instance, Group());
    return;
  }
  LogError("SpawnPool {0}: TemplatePool {1} not found.", templateName);
}

SceneObject* SpawnPool::InstantiateTemplate(SceneObject* original, const Vector3& position,
                                            const Quaternion& rotation) const {
  return instantiateDelegates ? instantiateDelegates(original, position, rotation)
                              : InstanceHandler::Current().InstantiateTemplate(original, position, rotation);
}

void SpawnPool::DestroyInstance(SceneObject* instance) const {
  destroyDelegates ? destroyDelegates(instance) : InstanceHandler::Current().DestroyInstance(instance);
}

void SpawnPool::Clear() {
  // Routines stop first, so that no pending despawn reaches an instance destroyed below. In the
  // default pool this also ends a running balancing pass.
  StopAllRoutines();
  // Works on a copy, as destroying instances can run hooks that change the list. The template
  // pools stay, so the pool can spawn again afterwards.
  for (const auto& templatePool : std::vector(_templatePools)) templatePool->DestroyAllInstances();
}

void SpawnPool::WipeSpawnPool() {
  LogInfo("SpawnPool {0}: Wiping the spawn pool, destroying all instances...");
  Clear();
  // The list is emptied before the first SelfDestruct, so code called from there sees a pool
  // without template pools.
  for (const auto& templatePool : std::exchange(_templatePools, {})) templatePool->SelfDestruct();
  _templates.Clear();
  for (TemplatePoolGroup& group : _templatePoolGroups) group.templatePools.clear();
}

// Counts instances in use; parked ones are left out.
int SpawnPool::Count() const {
  int count = 0;
  for (const auto& templatePool : _templatePools) count += templatePool->SpawnedCount();
  return count;
}

std::vector<Handle<SceneObject>> SpawnPool::Spawned() const {
  std::vector<Handle<SceneObject>> instances;
  for (const auto& templatePool : _templatePools)
    for (const Handle<SceneObject>& instance : templatePool->Spawned()) instances.push_back(instance);
  return instances;
}

std::string SpawnPool::ToString() const {
  std::vector<std::string> names;
  for (const Handle<SceneObject>& instance : Spawned())
    if (instance) names.push_back(instance->Name());
  return Join(", ", names);
}

// With a preload amount of 5, cullAbove 8 and 10 instances this adds 0 and 2; with 2 instances it
// adds 3 and 0. Instances in use count towards the surplus, so a pass may manage less than this
// number.
int SpawnPool::GetBalanceOperations() const {
  int operations = 0;
  for (const auto& templatePool : _templatePools) {
    operations += std::max(0, templatePool->preloadAmount - templatePool->TotalCount());
    if (templatePool->cullDespawned) operations += std::max(0, templatePool->TotalCount() - templatePool->cullAbove);
  }
  return operations;
}

}  // namespace Tevo::Components::Pooling
