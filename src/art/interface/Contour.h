#pragma once

#include <string_view>
#include <vector>

#include "platform/fwd.h"
#include "platform/maths/Rect.h"

namespace Tevo::Art {

/// Curves flattened into chains of short straight lines. y points down, as on a drawing board.
struct Contour {
  /// A closed chain ends with its first point again.
  std::vector<std::vector<Vector2>> Chains;

  /// Reads SVG path data: M, L, H, V, C, S, A (of circles) and Z, also in their relative forms. Throws FormatError.
  static Contour Parse(std::string_view data);
  static Contour Oval(Vector2 centre, Vector2 radii);
  static Contour Box(const Rect& box, float cornerRadius);
  /// Its first tip points up.
  static Contour Star(int tips, Vector2 centre, float outerRadius, float innerRadius);

  /// Scales about the origin, turns clockwise about `pivot`, then shifts.
  Contour Placed(float scale, float degrees, Vector2 pivot, Vector2 shift) const;
  Contour Shifted(Vector2 shift) const { return Placed(1, 0, {}, shift); }
  Rect Bounds() const;
};

}  // namespace Tevo::Art
