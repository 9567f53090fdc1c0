#pragma once

#include "art/interface/PaintedSprite.h"

namespace Tevo::Art {

/// One shape of a drawing: one of the five forms, and either a fill, a line, or `Erases`.
struct DrawnShape {
  static void Describe(TypeBuilder<DrawnShape>& type);

  std::string Path;           ///< SVG path data.
  std::vector<float> Circle;  ///< x, y, radius
  std::vector<float> Oval;    ///< x, y, two radii
  std::vector<float> Box;     ///< x, y, width, height, corner radius
  std::vector<float> Star;    ///< tips, x, y, outer and inner radius

  std::optional<Color> Fill;
  std::optional<Color> Line;
  bool Erases = false;
  std::optional<Color> FadesTo;  ///< Downward.
  float Width = 0;               ///< Of the line; it swells a fill.
  float Blur = 0;
  float Edge = 0;  ///< See `Brush`.

  float Scale = 1;
  Vector3 Turn;  ///< Degrees clockwise, about x and y.
  Vector2 Shift;

  /// Throws FormatError when the description makes no sense.
  Contour Outline() const;
  Art::Brush Brush() const;
};

/// A sprite made of shapes, each laid over those before it: an icon, a ticket, a ring.
class Drawing : public PaintedSprite {
 public:
  static void Describe(TypeBuilder<Drawing>& type);

  Vector2 Box{96, 96};
  Padding Outside{4, 4, 4, 4};
  Padding Fixed;
  float Density = 1.5f;  ///< Pixels to the unit.
  float Turn = 0;        ///< Of the whole, in degrees clockwise about its centre.
  std::vector<DrawnShape> Shapes;

 protected:
  Frame FrameOfPainting() const override { return {Box, Outside, Fixed, Density}; }
  void Paint(Painting& painting) const override;
};

}  // namespace Tevo::Art
