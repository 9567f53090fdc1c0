#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "assets/pooling/TemplatePool.h"
#include "log/Log.h"
#include "platform/audio/fwd.h"
#include "platform/base/Dictionary.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Pooling {

using InstantiateDelegate = std::function<SceneObject*(SceneObject* original, const Vector3&, const Quaternion&)>;
using DestroyDelegate = std::function<void(SceneObject* instance)>;

/// Template pools that a designer has set up together.
struct TemplatePoolGroup {
  static void Describe(TypeBuilder<TemplatePoolGroup>& type);

  std::string name;
  std::vector<std::shared_ptr<TemplatePool>> templatePools;
};

/// A named pool: one TemplatePool for each template, with the instances parked below its own object.
class SpawnPool : public Component {
 public:
  static void Describe(TypeBuilder<SpawnPool>& type);

  /// The order of this pool's preloading and culling in a balancing pass, smaller first.
  int spawnPriority = 0;
  int despawnPriority = 0;
  int logLevelAdjust = 0;
  /// When empty, the object's name without "Pool" and "(Clone)".
  std::string poolName;
  bool dontReparent = false;
  bool dontActivateSpawned = false;
  bool keepAcrossSceneLoads = false;
  /// Broadcasts "OnSpawned" and "OnDespawned" to instances, with this pool.
  bool sendSpawnMessages = false;
  /// Replace the making and the destroying of this pool's instances.
  InstantiateDelegate instantiateDelegates;
  DestroyDelegate destroyDelegates;

  /// The parent of instances that were given no other.
  SceneObject* Group() const { return Owner(); }
  const Dictionary<std::string, Handle<SceneObject>>& Templates() const { return _templates; }

  // Every form gives null when the template's limit is reached.
  SceneObject* Spawn(SceneObject* original, const Vector3& position, const Quaternion& rotation,
                     SceneObject* parent = nullptr);
  /// By the name of a template that this pool has; another name is reported and gives null.
  SceneObject* Spawn(std::string_view templateName, const Vector3& position, const Quaternion& rotation,
                     SceneObject* parent = nullptr);
  /// By a component on the template's root; gives the instance's component of that type.
  template <class T>
  requires std::is_base_of_v<Component, T> T* Spawn(T* original, const Vector3& position, const Quaternion& rotation,
                                                    SceneObject* parent = nullptr) {
    SceneObject* instance = Spawn(original ? original->Owner() : nullptr, position, rotation, parent);
    return instance ? instance->GetComponent<T>() : nullptr;
  }
  /// Also plays the instance's source, and despawns it when it falls silent.
  AudioSource* Spawn(AudioSource* original, const Vector3& position, const Quaternion& rotation,
                     SceneObject* parent = nullptr);
  template <class T>
  T* Spawn(const Handle<T>& original, const Vector3& position, const Quaternion& rotation,
           SceneObject* parent = nullptr) {
    return Spawn(&*original, position, rotation, parent);
  }
  /// Any of the above at the origin.
  template <class Original>
  auto* Spawn(const Original& original, SceneObject* parent = nullptr) {
    return Spawn(original, Vector3(), Quaternion(), parent);
  }

  /// Parks an instance of any pool; one that is not pooled, or parked already, only writes an error.
  void Despawn(SceneObject* instance);
  /// After scaled seconds, unless the instance becomes inactive before.
  void Despawn(SceneObject* instance, float seconds);
  void DespawnAll();

  bool IsSpawned(const SceneObject* instance) const;
  /// Null for an instance that is not pooled.
  SceneObject* GetTemplate(const SceneObject* instance) const;
  /// The pool of that template, in whichever spawn pool it is; else a new one in this.
  TemplatePool* GetTemplatePool(SceneObject* original);
  int TemplatePoolCount() const { return static_cast<int>(_templatePools.size()); }
  TemplatePool* GetTemplatePool(int index) const { return _templatePools.at(index).get(); }
  /// Adopts a template pool. Throws InvalidOperationError when its template is pooled already.
  void CreateTemplatePool(std::shared_ptr<TemplatePool> templatePool);
  /// Adopts an instance that no pool has made.
  void Add(SceneObject* instance, std::string_view templateName, bool despawn, bool parent);

  SceneObject* InstantiateTemplate(SceneObject* original, const Vector3& position, const Quaternion& rotation) const;
  void DestroyInstance(SceneObject* instance) const;

  /// Stops timed despawns and the watching of sounds, and destroys all instances.
  void Clear();
  /// Clears, and forgets all templates.
  void WipeSpawnPool();

  int Count() const;
  /// The spawned instances, template by template, oldest first.
  std::vector<Handle<SceneObject>> Spawned() const;
  std::string ToString() const override;
  /// How many instances balancing has to make or destroy here.
  int GetBalanceOperations() const;

 protected:
  void HandleWake() override;
  void ReleaseOnDestroy() override;

 private:
  friend class TemplatePool;

  void AdoptGroup(const TemplatePoolGroup& group);
  void Park(SceneObject& instance) const;
  Task<> DoDespawnAfterSeconds(Handle<SceneObject> instance, float seconds);
  Task<> ListForAudioStop(Handle<AudioSource> source);

  // {0} is the pool's name.
  template <class... A>
  void LogInfo(std::string_view format, const A&... arguments) const {
    Log::PoolManager.LogFormat(logLevelAdjust + 1, format, poolName, arguments...);
  }
  template <class... A>
  void LogError(std::string_view format, const A&... arguments) const {
    Log::PoolManager.LogErrorFormat(logLevelAdjust, format, poolName, arguments...);
  }

  std::vector<TemplatePoolGroup> _templatePoolGroups;
  Dictionary<std::string, Handle<SceneObject>> _templates;
  std::vector<std::shared_ptr<TemplatePool>> _templatePools;
};

}  // namespace Tevo::Components::Pooling
