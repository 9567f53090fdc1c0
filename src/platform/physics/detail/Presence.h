#pragma once

#include <cstdint>
#include <optional>

#include "platform/physics/detail/Shape.h"

namespace Platform {

/// A collider's place in the bounds tree. Only adding one allocates.
struct BoundsLeaf;

/// What the physics world keeps about one collider.
struct Presence {
  /// The bit of its layer; 0 while it is not there for others.
  std::uint32_t Layer = 0;
  Solids::Shape Shape;
  /// Kept while the collider is off, so that pooled objects come and go for free.
  BoundsLeaf* Leaf = nullptr;
  /// Waits for `Layer` and `Shape` to be read anew.
  bool IsStale = false;

  /// Has changed since overlaps were last compared.
  bool HasChanged = false;
  /// Where it was then; unknown when it has been off since.
  std::optional<Solids::Vector> LastCenter;
  Solids::Vector Travel;
};

}  // namespace Platform
