#pragma once

#include "art/interface/PaintedSprite.h"

namespace Tevo::Art {

/// The vinyl-toy plate of buttons, cards and bars: a rounded face with light on top, a solid lip and a soft shadow.
/// An image's rectangle is the face; lip and shadow hang over it.
class Plate : public PaintedSprite {
 public:
  static void Describe(TypeBuilder<Plate>& type);

  struct Band {
    static void Describe(TypeBuilder<Band>& type);
    Color Tint;
    float Height = 0;
  };

  struct Haze {
    static void Describe(TypeBuilder<Haze>& type);
    Color Tint;
    float Drop = 0;
    float Blur = 0;
  };

  float Radius = 40;
  Color Top = Colors::White;
  std::optional<Color> Bottom;
  Band Light;  ///< Inside the upper edge. A dark one makes a well.
  Band Foot;   ///< Inside the lower edge.
  Band Rim;    ///< All round, inside.
  Band Lip;
  Haze Shadow;

 protected:
  Frame FrameOfPainting() const override;
  void Paint(Painting& painting) const override;
};

}  // namespace Tevo::Art
