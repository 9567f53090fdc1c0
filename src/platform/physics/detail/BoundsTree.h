#pragma once

#include <memory>
#include <vector>

#include "platform/base/FunctionRef.h"
#include "platform/physics/detail/Presence.h"
#include "platform/physics/fwd.h"

namespace Platform {

/// Finds the colliders that may lie in a region or on a path. The order in which it offers them is chance.
class BoundsTree {
 public:
  BoundsTree();
  ~BoundsTree();

  BoundsLeaf* Add(Collider& collider, const Solids::Shape& shape);
  void Move(BoundsLeaf* leaf, const Solids::Shape& shape);
  void Remove(BoundsLeaf* leaf);

  /// Replaces the contents of `found`.
  void Collect(Solids::Vector center, Solids::Vector extents, std::vector<Collider*>& found);
  /// Follows a box of `extents` from `origin` along `direction`, nearer branches first. `visit` returns how far the
  /// search still has to reach.
  void Follow(Solids::Vector origin, Solids::Vector extents, Solids::Vector direction, double reach,
              FunctionRef<double(Collider&)> visit);

 private:
  struct Nodes;
  std::unique_ptr<Nodes> _nodes;
};

}  // namespace Platform
