#include "art/interface/SpriteSheets.h"

#include <algorithm>

namespace Tevo::Art {
namespace {

constexpr int SheetSide = 2048;
/// Each sprite's edge is repeated so far outward, and cells are multiples of it: the smaller copies of the sheet, which
/// a small window draws from, then mix no neighbours.
constexpr int Margin = 8;

static_assert(Painting::LargestSide + 2 * Margin <= SheetSide);

int CellFor(int pixels) { return (pixels + 3 * Margin - 1) / Margin * Margin; }

}  // namespace

Handle<Texture> SpriteSheets::TextureOf(Pixels pixels) {
  const Handle<Texture> sheet = Texture::Create(std::move(pixels));
  sheet->Filter = TextureFilter::Mipmapped;
  sheet->IsPremultiplied = true;
  sheet->SetFlags(HideFlags::KeptWhenUnused);
  return sheet;
}

SpriteSheets::Place SpriteSheets::Add(const Painting& painting) {
  const int width = painting.Width(), height = painting.Height();
  Shelf& shelf = ShelfFor(CellFor(width), CellFor(height));
  const int left = std::exchange(shelf.Used, shelf.Used + CellFor(width)) + Margin, bottom = shelf.Bottom + Margin;

  const Pixels source = painting.ToPixels();
  Pixels& sheet = shelf.Sheet->EditPixels();
  for (int y = -Margin; y < height + Margin; ++y) {
    const auto* from = reinterpret_cast<const Color32*>(source.Bytes.data()) + std::clamp(y, 0, height - 1) * width;
    auto* to = reinterpret_cast<Color32*>(sheet.Bytes.data()) + (bottom + y) * sheet.Width + left;
    std::fill_n(to - Margin, Margin, from[0]);
    std::copy_n(from, width, to);
    std::fill_n(to + width, Margin, from[width - 1]);
  }
  return {shelf.Sheet, Rect::FromMinMax(Vector2(left, bottom), Vector2(left + width, bottom + height))};
}

SpriteSheets::Shelf& SpriteSheets::ShelfFor(int width, int height) {
  for (Shelf& shelf : _shelves) {
    if (shelf.Height >= height && shelf.Height <= height * 3 / 2 && shelf.Used + width <= SheetSide) return shelf;
  }
  if (!_shelves.empty()) {
    const Shelf last = _shelves.back();
    const int bottom = last.Bottom + last.Height;
    if (bottom + height <= SheetSide) return _shelves.emplace_back(Shelf{last.Sheet, bottom, height});
  }
  return _shelves.emplace_back(Shelf{TextureOf(Pixels(SheetSide, SheetSide)), 0, height});
}

}  // namespace Tevo::Art
