#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Knows how to put one kind of pooled item into the world.
class Spawner : public Asset {
 public:
  static void Describe(TypeBuilder<Spawner>& type);

  /// `runner` may host routines for a spawner that takes its time; it can be null.
  virtual void Spawn(Vector3 position, SceneObject* parent, Component* runner) = 0;
  /// Marks for a tool where its items would appear. A spawner whose items follow the runner marks nothing.
  virtual void DrawGizmos(Vector3 /*position*/, bool /*isSelected*/) const {}
  /// Null when the pool is at its limit.
  SceneObject* SpawnItem(Vector3 position, Quaternion rotation, SceneObject* parent) const;

 protected:
  const Handle<SceneObject>& Template() const { return _template; }
  static void DrawItemGizmo(Vector3 position, bool isSelected);

  bool _showGizmos = true;

 private:
  Handle<SceneObject> _template;
  /// Empty for the default pool.
  std::string _poolName;
};

class SingleSpawner : public Spawner {
 public:
  void Spawn(Vector3 position, SceneObject* parent, Component* runner) override;
  void DrawGizmos(Vector3 position, bool isSelected) const override;

  /// The item spawned last.
  Handle<SceneObject> SpawnedTransform;
};

}  // namespace Tevo::Vaskor
