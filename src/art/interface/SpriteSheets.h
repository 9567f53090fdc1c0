#pragma once

#include "art/interface/PaintedSheet.h"
#include "platform/loop/Module.h"

namespace Tevo::Art {

/// Packs the painted sprites into a few shared textures, so that neighbours on the screen share a draw call.
class SpriteSheets : public Module {
 public:
  struct Cell {
    Handle<PaintedSheet> Sheet;
    glm::ivec2 Corner;
  };

  /// Room for a sprite of this size, for good.
  Cell CellFor(glm::ivec2 size);

 private:
  struct Shelf {
    Handle<PaintedSheet> Sheet;
    int Bottom = 0;
    int Height = 0;
    int Used = 0;
  };

  Shelf& ShelfFor(int width, int height);

  std::vector<Shelf> _shelves;
};

}  // namespace Tevo::Art
