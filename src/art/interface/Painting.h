#pragma once

#include <optional>

#include "art/interface/Contour.h"
#include "platform/maths/Color.h"
#include "platform/rendering/Pixels.h"

namespace Tevo::Art {

/// How a contour is put on a painting. Measures are in the contour's units.
struct Brush {
  Color Top;
  std::optional<Color> Bottom;  ///< Fades from `Top` to this, down the contour.
  bool Fills = true;
  float LineWidth = 0;  ///< Of a line with round ends along the contour; it swells a filled shape.
  float Blur = 0;
  float Edge = 0;  ///< Paints only a crescent so thick inside the upper edge, or the lower one when negative.
  bool Erases = false;
};

/// A picture made of shapes, each laid over those before it.
class Painting {
 public:
  static constexpr int LargestSide = 2032;

  /// How many pixels a side of the view gets.
  static int SideFor(float units, float pixelsPerUnit);

  /// Shows this part of the drawing board.
  Painting(const Rect& view, float pixelsPerUnit);

  void Paint(const Contour& contour, const Brush& brush);

  /// The colours are multiplied by their alpha.
  Pixels ToPixels() const;

 private:
  int _width;
  int _height;
  Vector2 _origin;
  float _pixelsPerUnit;
  std::vector<Color> _pixels;  // Top row first.
};

}  // namespace Tevo::Art
