/*
 * Places instances of a template in the world through a named pool; SingleSpawner puts down one
 * item for each call and remembers the last.
 */
#include "track/spawns/Spawner.h"

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "platform/console/Console.h"
#include "platform/rendering/Markers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void Spawner::Describe(TypeBuilder<Spawner>& type) {
  type.Base<Asset>();
  type.Field("_template", &Spawner::_template);
  type.Field("_poolName", &Spawner::_poolName);
  type.Field("_showGizmos", &Spawner::_showGizmos);
}

SceneObject* Spawner::SpawnItem(Vector3 position, Quaternion rotation, SceneObject* parent) const {
  // Spawners that name the same pool share it, and its limit with it; so do all those without a
  // name.
  const std::string_view name = _poolName.empty() ? "Default" : std::string_view(_poolName);
  Components::Pooling::SpawnPool& pool = *Components::Pooling::PoolManager::Pools().GetOrCreate(name);
  return pool.Spawn(_template.Get(), position, rotation, parent);
}

void Spawner::DrawItemGizmo(Vector3 position, bool isSelected) {
  Markers::Sphere(position, isSelected ? 2 : 0.3f, isSelected ? Colors::Yellow : Colors::White);
}

void SingleSpawner::DrawGizmos(Vector3 position, bool isSelected) const {
  if (_showGizmos) DrawItemGizmo(position, isSelected);
}

void SingleSpawner::Spawn(Vector3 position, SceneObject* parent, Component*) {
  if (!Template()) return Console::WriteWarning("The template of spawner {0} is missing", Name());
  // Overwritten even when the pool is at its limit, so it is then null and not the item before.
  SpawnedTransform = SpawnItem(position, {}, parent);
}

}  // namespace Tevo::Vaskor
