#pragma once

#include <functional>
#include <vector>

#include "platform/objects/Handle.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Art {

/// A texture with painted sprites. They are painted when the sheet is first drawn, side by side on the workers; a game
/// that draws no pixels paints none.
class PaintedSheet : public Texture {
 public:
  /// The sprites' colours are multiplied by their alpha. The sheet lasts.
  static Handle<PaintedSheet> Create(int width, int height);
  static void Describe(TypeBuilder<PaintedSheet>& type);

  int Width() const override { return _width; }
  int Height() const override { return _height; }

  /// Room for a sprite: its pixels and a margin round them, in which they are repeated. The smaller copies of the
  /// sheet, from which a small window draws, then mix no neighbours.
  static int CellFor(int pixels);
  /// Gives the sprite the cell with this corner, and returns the sprite's own region. `paint` runs on a worker, unless
  /// the sprite is gone by then.
  Rect Add(const Sprite& sprite, glm::ivec2 corner, glm::ivec2 size, std::function<Pixels()> paint);

 protected:
  Pixels Generate() const override { return Pixels(_width, _height); }
  void Complete(Pixels& pixels) const override;

 private:
  struct Order {
    Handle<const Sprite> For;
    glm::ivec2 BottomLeft;
    std::function<Pixels()> Paint;
  };

  int _width = 0, _height = 0;
  mutable std::vector<Order> _orders;
};

}  // namespace Tevo::Art
