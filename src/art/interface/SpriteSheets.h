#pragma once

#include "art/interface/Painting.h"
#include "platform/loop/Module.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Art {

/// Packs the painted sprites into a few shared textures, so that neighbours on the screen share a draw call.
class SpriteSheets : public Module {
 public:
  struct Place {
    Handle<Texture> Sheet;
    Rect Region;
  };

  Place Add(const Painting& painting);
  /// A lasting texture for painted pixels, whose colours are multiplied by their alpha.
  static Handle<Texture> TextureOf(Pixels pixels);

 private:
  struct Shelf {
    Handle<Texture> Sheet;
    int Bottom = 0;
    int Height = 0;
    int Used = 0;
  };

  Shelf& ShelfFor(int width, int height);

  std::vector<Shelf> _shelves;
};

}  // namespace Tevo::Art
