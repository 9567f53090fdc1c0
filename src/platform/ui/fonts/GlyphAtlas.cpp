/*
 * Draws glyphs when they are first asked for and packs them into shelves, rows of one height
 * stacked from the bottom of the sheet. Find answers from its map, or draws, reserves room and
 * pastes. A failed Reserve only sets a flag; the caller must then call MakeRoom, which empties the
 * sheet and raises the generation, and look its glyphs up again.
 */
#include "platform/ui/fonts/GlyphAtlas.h"

#include <algorithm>
#include <utility>

namespace Platform {
namespace {

constexpr int Gap = 2;        // Keeps a neighbour out of a glyph that is turned or scaled.
constexpr int ShelfStep = 8;  // Glyphs of nearly one height share a shelf.

}  // namespace

std::optional<GlyphAtlas::Place> GlyphAtlas::Find(const Key& key) {
  if (const auto known = _places.find(key); known != _places.end()) return known->second;
  const GlyphPicture picture = key.File->Draw(key.Glyph, key.Size, key.Swell, key.Shift);
  // A glyph without ink gets an empty place, so it takes no room and is not drawn again.
  if (picture.Coverage.empty()) return _places[key];
  // The gap lies to the right and above; the sheet's left and bottom edges get theirs from where
  // shelves start.
  const std::optional<glm::ivec2> room = Reserve(picture.Size + Gap);
  _isFull |= !room;
  if (!room) return std::nullopt;
  Paste(picture, *room);
  return _places[key] = {*room, picture.Size, picture.Corner};
}

Handle<Texture> GlyphAtlas::Sheet() {
  if (!_sheet) {
    _sheet = Texture::Create(Pixels(_side, _side, PixelFormat::Alpha8));
    _sheet->SetFlags(HideFlags::KeptWhenUnused);
  }
  return _sheet;
}

bool GlyphAtlas::MakeRoom(std::int64_t frame) {
  if (!std::exchange(_isFull, false)) return false;
  if (frame == _frameOfClearing && _side == LargestSide) return false;
  // The initial -2 keeps a first clearing in frame 0 from growing the sheet.
  if (frame <= _frameOfClearing + 1) _side = std::min(_side * 2, LargestSide);
  _frameOfClearing = frame;
  _shelves.clear();
  _places.clear();
  Sheet()->SetPixels(Pixels(_side, _side, PixelFormat::Alpha8));
  ++_generation;
  return true;
}

std::optional<glm::ivec2> GlyphAtlas::Reserve(glm::ivec2 size) {
  // Rounds up to a whole step: 21 rows need a shelf of 24.
  const int height = (size.y + ShelfStep - 1) / ShelfStep * ShelfStep;
  auto shelf = std::find_if(_shelves.begin(), _shelves.end(), [&](const Shelf& candidate) {
    return candidate.Height == height && candidate.Used + size.x <= _side;
  });
  if (shelf == _shelves.end()) {
    const int bottom = _shelves.empty() ? Gap : _shelves.back().Bottom + _shelves.back().Height;
    if (bottom + height > _side || Gap + size.x > _side) return std::nullopt;
    shelf = _shelves.insert(shelf, {bottom, height, Gap});
  }
  return glm::ivec2(std::exchange(shelf->Used, shelf->Used + size.x), shelf->Bottom);
}

void GlyphAtlas::Paste(const GlyphPicture& picture, glm::ivec2 at) {
  std::vector<uint8_t>& bytes = Sheet()->EditPixels().Bytes;
  for (int row = 0; row < picture.Size.y; ++row) {
    std::copy_n(&picture.Coverage[row * picture.Size.x], picture.Size.x, &bytes[(at.y + row) * _side + at.x]);
  }
}

}  // namespace Platform
