/*
 * Packs cells on shelves: a shared sheet is cut into level strips, and each strip fills from left
 * to right. Nothing is given back, so a strip only fills up.
 */
#include "art/interface/SpriteSheets.h"

#include <algorithm>
#include <utility>

namespace Tevo::Art {
namespace {

constexpr int SheetSide = 2048;
/// A larger sprite has a sheet of its own, as it would leave most of its shelf empty.
constexpr int LargestSharedCell = SheetSide / 4;

}  // namespace

SpriteSheets::Cell SpriteSheets::CellFor(glm::ivec2 size) {
  const int width = PaintedSheet::CellFor(size.x), height = PaintedSheet::CellFor(size.y);
  if (std::max(width, height) > LargestSharedCell) return {PaintedSheet::Create(width, height), {}};
  Shelf& shelf = ShelfFor(width, height);
  // The exchange yields the old end of the shelf, which is the cell's left edge, and moves it on
  // by the width.
  return {shelf.Sheet, {std::exchange(shelf.Used, shelf.Used + width), shelf.Bottom}};
}

// The reference holds only until the next shelf is added, as the vector may then move its
// elements.
SpriteSheets::Shelf& SpriteSheets::ShelfFor(int width, int height) {
  for (Shelf& shelf : _shelves) {
    // A shelf may be half as tall again as the cell: for a height of 100 one of 150 will do, but
    // not one of 151.
    if (shelf.Height >= height && shelf.Height <= height * 3 / 2 && shelf.Used + width <= SheetSide) return shelf;
  }
  // Only the newest sheet takes further shelves.
  if (!_shelves.empty()) {
    const Shelf last = _shelves.back();
    const int bottom = last.Bottom + last.Height;
    if (bottom + height <= SheetSide) return _shelves.emplace_back(Shelf{last.Sheet, bottom, height});
  }
  return _shelves.emplace_back(Shelf{PaintedSheet::Create(SheetSide, SheetSide), 0, height});
}

}  // namespace Tevo::Art
