#pragma once

#include "art/interface/LateSprite.h"
#include "art/interface/Painting.h"
#include "platform/rendering/Sprite.h"
#include "platform/ui/Alignment.h"

namespace Tevo::Art {

/// A sprite that is painted from its description when it is first drawn. Measures are units of the canvas, y down.
class PaintedSprite : public Sprite {
 public:
  static void Describe(TypeBuilder<PaintedSprite>& type);

  /// Paints it anew at two or four times the density, once, when it would otherwise blur. A worker does that,
  /// and until then it is drawn as it is.
  Handle<Sprite> Magnified(float times) override;

 protected:
  /// The box that an image's rectangle stands for, what is painted outside it, and the edges inside it that keep
  /// their size when it is stretched.
  struct Frame {
    Vector2 Size;
    Padding Outside;
    Padding Fixed;
    float PixelsPerUnit = 1;
  };

  virtual Frame FrameOfPainting() const = 0;
  /// The origin is the top left corner of the frame's box.
  virtual void Paint(Painting& painting) const = 0;

  void HandleLoad() override;
  void HandleUnload() override;

 private:
  /// The part of the drawing board that it shows.
  static Rect ViewOf(const Frame& frame);
  Pixels PaintedAt(float pixelsPerUnit) const;

  LateSprite _twofold, _fourfold;
};

}  // namespace Tevo::Art
