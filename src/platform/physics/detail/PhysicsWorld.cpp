/*
 * Keeps the shape and layer of colliders current for queries and for the overlap comparison. A
 * change merely lists the collider as stale; asking for the tree or reaching the physics phase
 * takes the list in, updates the tree and passes the collider on to the overlap tracker.
 */
#include "platform/physics/detail/PhysicsWorld.h"

#include <algorithm>

#include "platform/console/Console.h"

namespace Platform {
namespace {

bool IsFinite(const Solids::Shape& shape) { return std::isfinite(glm::length(shape.Center + shape.WorldExtents())); }

}  // namespace

void PhysicsWorld::Enter(Collider& collider) {
  collider._presence.LastCenter.reset();
  MarkStale(collider);
}

void PhysicsWorld::Leave(Collider& collider) {
  collider._presence.Layer = 0;
  // An object switched off and on between two steps thus gets a fresh enter, not a stay.
  if (!collider.Owner()->IsActive()) _overlaps.Forget(collider);
}

void PhysicsWorld::Remove(Collider& collider) {
  if (BoundsLeaf* leaf = std::exchange(collider._presence.Leaf, nullptr)) _tree.Remove(leaf);
}

void PhysicsWorld::MarkStale(Collider& collider) {
  if (!std::exchange(collider._presence.IsStale, true)) _stale.emplace_back(&collider);
}

void PhysicsWorld::Refresh() {
  for (std::size_t i = 0; i < _stale.size(); ++i) {  // Reading a placement may settle a layout, which moves more.
    Collider* collider = _stale[i];
    if (!collider) continue;
    // Cleared before the shape is read, so a change during the reading lists the collider again.
    collider->_presence.IsStale = false;
    if (collider->IsRunning()) TakeIn(*collider);
  }
  _stale.clear();
}

void PhysicsWorld::TakeIn(Collider& collider) {
  Presence& presence = collider._presence;
  presence.Shape = collider.WorldShape();
  // With layer 0 no filter accepts the collider, even if an old leaf is still in the tree.
  presence.Layer = IsFinite(presence.Shape) ? MaskOfLayer(collider.Owner()->Layer()) : 0;
  if (!presence.Layer) return;

  if (presence.Leaf) {
    _tree.Move(presence.Leaf, presence.Shape);
  } else {
    presence.Leaf = _tree.Add(collider, presence.Shape);
  }
  _overlaps.NoteChange(collider);
}

BoundsTree& PhysicsWorld::Tree() {
  Refresh();
  return _tree;
}

std::span<Collider* const> PhysicsWorld::Near(Solids::Vector center, Solids::Vector extents, ColliderFilter filter) {
  Tree().Collect(center, extents, _near);
  std::erase_if(_near, [&](const Collider* collider) { return !filter.Accepts(*collider); });
  std::sort(_near.begin(), _near.end(), [](const Collider* a, const Collider* b) { return a->Id() < b->Id(); });
  return _near;
}

void PhysicsWorld::ForEachRunning(const SceneObject& object, FunctionRef<void(Component&)> visit) {
  // Nested calls stack up: if this one holds entries 0 to 2, a call made by a listener starts at 3
  // and cuts back to 3. Indices survive the growth of the vector, iterators would not.
  const std::size_t first = _audience.size();
  _audience.insert(_audience.end(), object.Components().begin(), object.Components().end());
  for (std::size_t i = first; i < _audience.size(); ++i) {
    Component* component = _audience[i];
    if (component && component->IsRunning()) Console::Guard([&] { visit(*component); }, component);
  }
  _audience.resize(first);
}

void PhysicsWorld::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Physics) return;
  Refresh();
  _overlaps.Step();
}

}  // namespace Platform
