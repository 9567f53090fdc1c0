#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Platform {

/// How a rectangle hangs in its parent: the corners it follows, as shares of the parent, and its own origin.
struct Anchors {
  static void Describe(TypeBuilder<Anchors>& type);

  Vector2 Min{0, 0};
  Vector2 Max{1, 1};
  Vector2 Pivot{0.5f, 0.5f};

  /// Keeps its size, and its own `point` on the same point of the parent.
  static Anchors At(Vector2 point) { return {point, point, point}; }

  /// Reads "Fill"; a point such as "Centre", "Top" or "BottomLeft"; a stretch such as "TopEdge", "LeftEdge", "Across"
  /// or "Upright"; or the six numbers of the fields.
  static std::optional<Anchors> Parse(std::string_view text);
  std::string ToString() const;

  bool operator==(const Anchors&) const = default;
};

}  // namespace Platform
