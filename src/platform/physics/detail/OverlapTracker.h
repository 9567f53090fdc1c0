#pragma once

#include <cstdint>
#include <vector>

#include "platform/physics/Collider.h"

namespace Platform {

/// Compares, once after each fixed step, which colliders overlap, and tells their listeners. Only what has changed is
/// looked at again, so a still track costs nothing.
class OverlapTracker {
 public:
  explicit OverlapTracker(PhysicsWorld& world) : _world(world) {}

  void NoteChange(Collider& collider);
  void Forget(const Collider& collider);
  void Step();

 private:
  enum class Phase : std::uint8_t { Exit, Enter, Stay };

  struct Pair {
    Pair(Collider& a, Collider& b);
    bool operator<(const Pair& other) const { return Key < other.Key; }

    std::pair<std::int32_t, std::int32_t> Key;
    Handle<Collider> Older, Younger;
    bool IsTrigger;
    /// They passed through each other within one step, and are apart already.
    bool HasPassed = false;
    Phase News = Phase::Enter;
  };

  Solids::Vector MeasureTravel();
  void FindNewPairs(Collider& collider, Solids::Vector longestTravel);
  void AddIfMet(Collider& collider, Collider& other);
  void ReviewPairs();
  void SettleChanges();
  void Tell(const Pair& pair, Collider* own, Collider* other);

  PhysicsWorld& _world;
  std::vector<Handle<Collider>> _changed;
  std::vector<Pair> _pairs;  // Sorted.
  std::vector<Pair> _news;
};

}  // namespace Platform
