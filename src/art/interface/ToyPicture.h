#pragma once

#include <array>

#include "art/interface/LateSprite.h"
#include "art/kit/Shape.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Art {

/// A photograph of a toy. A worker takes it when the sprite is first shown, and again when it is shown larger, so that
/// neither loading nor a frame waits for it.
class ToyPicture : public Sprite {
 public:
  Handle<Sprite> Magnified(float times) override;

 protected:
  /// Builds the toy on a worker, with its face towards -z.
  virtual std::function<Shape()> Recipe() const = 0;

 private:
  /// Missing until the worker is done.
  Handle<Sprite> PrintOfSize(int size);

  /// Each has twice the side of the one before.
  std::array<LateSprite, 3> _prints;
  Handle<Sprite> _blank;
};

}  // namespace Tevo::Art
