#pragma once

#include <span>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/physics/Queries.h"
#include "platform/physics/detail/BoundsTree.h"
#include "platform/physics/detail/OverlapTracker.h"

namespace Platform {

struct ColliderFilter {
  LayerMask Layers = AllLayers;
  Physics::Triggers Triggers = Physics::Triggers::Skip;

  bool Accepts(const Collider& collider) const;
};

/// Knows where every collider is. Changes are noted as they happen and taken in when somebody next asks.
class PhysicsWorld : public Module {
 public:
  /// Both as of the last Refresh.
  static const Solids::Shape& ShapeOf(const Collider& collider) { return collider._presence.Shape; }
  static LayerMask LayerOf(const Collider& collider) { return collider._presence.Layer; }

  void Enter(Collider& collider);
  void Leave(Collider& collider);
  void Remove(Collider& collider);
  void MarkStale(Collider& collider);
  void Refresh();

  /// Up to date.
  BoundsTree& Tree();
  /// The colliders that may reach into a box, oldest first. The next call overwrites the list.
  std::span<Collider* const> Near(Solids::Vector center, Solids::Vector extents, ColliderFilter filter);

  /// Calls the running components of an object that implement an interface. They may do anything, to themselves too.
  template <class Interface, class Call>
  void Tell(const SceneObject& object, const Call& call) {
    ForEachRunning(object, [&](Component& component) {
      if (auto* listener = dynamic_cast<Interface*>(&component)) call(*listener);
    });
  }

  void RunPhase(FramePhase phase) override;

 private:
  void TakeIn(Collider& collider);
  void ForEachRunning(const SceneObject& object, FunctionRef<void(Component&)> visit);

  BoundsTree _tree;
  OverlapTracker _overlaps{*this};
  std::vector<Handle<Collider>> _stale;
  std::vector<Collider*> _near;
  std::vector<Handle<Component>> _audience;  // A stack: listeners may move other capsules.
};

inline bool ColliderFilter::Accepts(const Collider& collider) const {
  return (PhysicsWorld::LayerOf(collider) & Layers) &&
         (Triggers == Physics::Triggers::Include || !collider.IsTrigger());
}

}  // namespace Platform
