/*
 * Keeps one loosened box per collider in Bullet's dynamic bounding volume tree and searches it by
 * region or along a path. Add and Move insert enlarged leaves, then BalanceAbove walks from the
 * leaf to the root, rotating where that shrinks a branch. Collect and Follow walk down with an
 * explicit stack that belongs to the tree, so a `visit` must not start another search on the same
 * tree. Found colliders are only candidates: their real shapes may still lie outside.
 */
#include "platform/physics/detail/BoundsTree.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include <algorithm>
#include <limits>

namespace Platform {
namespace {

using Solids::Vector;

/// Leaves are this much too large, so that what trembles or spins need not be sorted in again.
constexpr double Looseness = 0.5;
constexpr double Never = std::numeric_limits<double>::infinity();

btDbvtNode* NodeOf(BoundsLeaf* leaf) { return reinterpret_cast<btDbvtNode*>(leaf); }
Collider& ColliderOf(const btDbvtNode& leaf) { return *static_cast<Collider*>(leaf.data); }

/// Padded by more than rounding to single precision can take away.
btDbvtVolume VolumeOf(Vector center, Vector extents) {
  // At centre 1000 with extent 1 this adds about 0.0002 on each side.
  const Vector padded = extents + (glm::abs(center) + extents) * 2e-7;
  const Vector3 min(center - padded), max(center + padded);
  return btDbvtVolume::FromMM(btVector3(min.x, min.y, min.z), btVector3(max.x, max.y, max.z));
}

btScalar GirthOf(const btDbvtVolume& volume) {
  // Edge lengths are summed, not multiplied, so a flat box still has a size to compare.
  const btVector3 size = volume.Lengths();
  return size.x() + size.y() + size.z();
}

/// Swaps one child of `node` with a child of the other, where that shrinks the other most.
void Rotate(btDbvtNode& node) {
  btDbvtNode **bestUncle = nullptr, **bestNephew = nullptr;
  btDbvtVolume bestVolume;
  btScalar bestGain = 0;
  for (int i = 0; i < 4; ++i) {
    // `i / 2` picks the branch that gives up a child and `i % 2` the child. With i = 1 the second
    // child of childs[0] trades places with childs[1].
    btDbvtNode* branch = node.childs[i / 2];
    if (branch->isleaf()) continue;
    btDbvtNode** uncle = &node.childs[1 - i / 2];
    btDbvtVolume volume;
    Merge((*uncle)->volume, branch->childs[1 - i % 2]->volume, volume);
    if (const btScalar gain = GirthOf(branch->volume) - GirthOf(volume); gain > bestGain) {
      bestGain = gain;
      bestVolume = volume;
      bestUncle = uncle;
      bestNephew = &branch->childs[i % 2];
    }
  }
  if (!bestUncle) return;
  (*bestNephew)->parent->volume = bestVolume;
  // The branch's volume had to be set first: from here on the nephew's parent is `node`.
  std::swap((*bestUncle)->parent, (*bestNephew)->parent);
  std::swap(*bestUncle, *bestNephew);
}

/// A track is laid in order of distance, which without this would make the tree a list.
void BalanceAbove(const btDbvtNode* leaf) {
  for (btDbvtNode* node = leaf->parent; node; node = node->parent) Rotate(*node);
}

struct Path {
  Path(Vector origin, Vector extents, Vector direction) {
    for (int axis = 0; axis < 3; ++axis) {
      _front[axis] = origin[axis] + extents[axis];
      _back[axis] = origin[axis] - extents[axis];
      // On an axis without motion, a huge finite pace keeps a distance of 0 at 0, where infinity
      // would give NaN.
      _pace[axis] = direction[axis] == 0 ? 1e150 : 1 / direction[axis];
    }
  }

  /// How far along the path the node begins, or `Never`.
  double Entry(const btDbvtNode& node) const {
    const btScalar* min = node.volume.Mins();
    const btScalar* max = node.volume.Maxs();
    double entry = 0, exit = Never;
    for (int axis = 0; axis < 3; ++axis) {
      // For extent 1 starting at 0 with pace 1, a node from 5 to 7 is entered at 4 and left at 8.
      const double first = (min[axis] - _front[axis]) * _pace[axis];
      const double second = (max[axis] - _back[axis]) * _pace[axis];
      entry = std::max(entry, std::min(first, second));
      exit = std::min(exit, std::max(first, second));
    }
    return entry <= exit ? entry : Never;
  }

 private:
  double _front[3], _back[3], _pace[3];
};

}  // namespace

struct BoundsTree::Nodes {
  struct Branch {
    const btDbvtNode* Node;
    double Entry;
  };

  btDbvt Tree;
  std::vector<Branch> Pending;
};

BoundsTree::BoundsTree() : _nodes(std::make_unique<Nodes>()) { _nodes->Pending.reserve(256); }
BoundsTree::~BoundsTree() = default;

BoundsLeaf* BoundsTree::Add(Collider& collider, const Solids::Shape& shape) {
  btDbvtNode* node = _nodes->Tree.insert(VolumeOf(shape.Center, shape.WorldExtents() + Looseness), &collider);
  BalanceAbove(node);
  return reinterpret_cast<BoundsLeaf*>(node);
}

void BoundsTree::Move(BoundsLeaf* leaf, const Solids::Shape& shape) {
  const Vector extents = shape.WorldExtents();
  // A shape of extent 1 has a leaf of about 1.5, so a shift of 0.4 ends here and one of 0.6 sorts
  // it in again.
  if (NodeOf(leaf)->volume.Contain(VolumeOf(shape.Center, extents))) return;

  btDbvtVolume volume = VolumeOf(shape.Center, extents + Looseness);
  _nodes->Tree.update(NodeOf(leaf), volume);
  BalanceAbove(NodeOf(leaf));
}

void BoundsTree::Remove(BoundsLeaf* leaf) { _nodes->Tree.remove(NodeOf(leaf)); }

void BoundsTree::Collect(Vector center, Vector extents, std::vector<Collider*>& found) {
  found.clear();
  const btDbvtVolume region = VolumeOf(center, extents);
  auto& pending = _nodes->Pending;
  const auto offer = [&](const btDbvtNode* node) {
    if (node && Intersect(node->volume, region)) pending.push_back({node, 0});
  };

  for (offer(_nodes->Tree.m_root); !pending.empty();) {
    const btDbvtNode& node = *pending.back().Node;
    pending.pop_back();
    if (node.isleaf()) {
      found.push_back(&ColliderOf(node));
    } else {
      offer(node.childs[0]);
      offer(node.childs[1]);
    }
  }
}

void BoundsTree::Follow(Vector origin, Vector extents, Vector direction, double reach,
                        FunctionRef<double(Collider&)> visit) {
  const btDbvtNode* root = _nodes->Tree.m_root;
  if (!root) return;

  const Path path(origin, extents, direction);
  auto& pending = _nodes->Pending;
  const auto offer = [&](Nodes::Branch branch) {
    // `Never` is infinite and would pass the second test when the reach is infinite too.
    if (branch.Entry != Never && branch.Entry <= reach) pending.push_back(branch);
  };

  for (offer({root, path.Entry(*root)}); !pending.empty();) {
    const auto [node, entry] = pending.back();
    pending.pop_back();
    // A visit since this branch was pushed may have shortened the reach.
    if (entry > reach) continue;
    if (node->isleaf()) {
      reach = visit(ColliderOf(*node));
      continue;
    }
    Nodes::Branch near{node->childs[0], path.Entry(*node->childs[0])};
    Nodes::Branch far{node->childs[1], path.Entry(*node->childs[1])};
    if (far.Entry < near.Entry) std::swap(near, far);
    // Last in, first out: the nearer branch goes on last and is taken first.
    offer(far);
    offer(near);
  }
}

}  // namespace Platform
