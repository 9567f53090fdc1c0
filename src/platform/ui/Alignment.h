#pragma once

#include "platform/maths/Vector.h"

namespace Platform {

/// Where something small lies in something larger.
enum class Alignment { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight };

/// The share of the spare room that stays to the left (x) and above (y): 0, 0.5 or 1.
inline Vector2 SpareRoomBefore(Alignment alignment) {
  const int index = static_cast<int>(alignment);
  return Vector2(index % 3, index / 3) / 2.f;
}

/// Room kept free along the four edges.
struct Padding {
  float Left = 0;
  float Right = 0;
  float Top = 0;
  float Bottom = 0;

  Vector2 Total() const { return {Left + Right, Top + Bottom}; }
  bool operator==(const Padding&) const = default;
};

}  // namespace Platform
