#pragma once

#include <list>
#include <memory>
#include <vector>

#include "platform/objects/SceneObject.h"

namespace Tevo::Components::Pooling {

class SpawnPool;
class TemplatePool;

/// A component of a template that wants one call before the first copy is made.
class ITemplateBehaviour {
 public:
  virtual ~ITemplateBehaviour() = default;
  virtual void Initialize() = 0;
};

/// What a pool knows of one instance.
struct PooledInstanceData {
  std::list<PooledInstanceData>::iterator node;  ///< Spliced between the two lists, which allocates nothing.
  bool inUse = false;
  std::int32_t instanceId = 0;
  Handle<SceneObject> transform;
  TemplatePool* pool = nullptr;
  /// What it was copied from. Once that is gone, so are the meshes that the instance shares with it.
  Handle<SceneObject> original;
};

/// The instances of one template: those that are out, and those that are parked and ready.
class TemplatePool : public std::enable_shared_from_this<TemplatePool> {
 public:
  static void Describe(TypeBuilder<TemplatePool>& type);

  TemplatePool() = default;
  explicit TemplatePool(SceneObject* pooledTemplate) : templateGO(pooledTemplate) {}
  TemplatePool(const TemplatePool&) = delete;

  Handle<SceneObject> templateGO;
  /// Balancing keeps at least so many instances, spawned or not.
  int preloadAmount = 1;
  bool limitInstances = false;
  int limitAmount = 100;
  /// At the limit, the oldest spawned instance is taken back and handed out again.
  bool limitFIFO = false;
  /// Balancing destroys parked instances while there are more than `cullAbove` in all.
  bool cullDespawned = false;
  int cullAbove = 50;

  Handle<SpawnPool> spawnPool;
  int maxActive = 0;
  /// How often a spawn found nothing parked.
  int loadedOnDemand = 0;

  /// The name under which the pool was adopted; it outlasts the template.
  const std::string& TemplateName() const { return _templateName; }
  int TotalCount() const { return SpawnedCount() + DespawnedCount(); }
  int SpawnedCount() const { return static_cast<int>(_spawned.size()); }
  int DespawnedCount() const { return static_cast<int>(_despawned.size()); }
  /// Oldest first.
  std::vector<Handle<SceneObject>> Spawned() const;
  /// Most recently despawned last.
  std::vector<Handle<SceneObject>> Despawned() const;
  bool Contains(const SceneObject* instance) const;

  /// The instance parked last, or else a new one; null at the limit. The caller activates it.
  SceneObject* SpawnInstance(const Vector3& position, const Quaternion& rotation);
  /// A new instance; null at the limit. A zero position and an identity rotation mean those of the pool's group.
  SceneObject* SpawnNew(Vector3 position = {}, Quaternion rotation = {});
  /// Throws InvalidOperationError for an instance that this pool has not spawned.
  bool DespawnInstance(SceneObject* instance, bool sendMessage = true);
  void DespawnAll();
  void AddUnpooled(SceneObject* instance, bool despawn);
  /// Destroys the instance parked last.
  void CullOne();

  void DestroyAllInstances();
  void SelfDestruct();
  static void SetRecursively(SceneObject* object, int layer) { object->SetLayerOfTree(layer); }

 private:
  friend class SpawnPool;
  using Instances = std::list<PooledInstanceData>;

  SceneObject* ReuseParked();
  void DespawnOldest();
  void Enlist(SceneObject* instance, bool inUse);
  /// Takes a record out of its list and the registry; returns its instance.
  SceneObject* Forget(PooledInstanceData& data);

  std::string _templateName;
  bool _initialized = false;
  Instances _spawned;
  Instances _despawned;
};

}  // namespace Tevo::Components::Pooling
