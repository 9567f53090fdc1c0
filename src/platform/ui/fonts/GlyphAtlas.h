#pragma once

#include <compare>
#include <map>
#include <optional>

#include "platform/rendering/Texture.h"
#include "platform/ui/fonts/FontFile.h"

namespace Platform {

/// Packs glyph pictures, drawn on first use, into one square sheet.
class GlyphAtlas {
 public:
  /// A glyph in one look. Measures are in pixels.
  struct Key {
    const FontFile* File = nullptr;
    uint32_t Glyph = 0;
    float Size = 0;
    float Swell = 0;
    float Shift = 0;
    auto operator<=>(const Key&) const = default;
  };

  struct Place {
    glm::ivec2 InSheet;
    glm::ivec2 Size;
    glm::ivec2 Corner;  ///< The bottom left corner, seen from the pen.
  };

  static constexpr int FirstSide = 1024;
  static constexpr int LargestSide = 4096;

  /// `nullopt` when the sheet has no room left.
  std::optional<Place> Find(const Key& key);
  Handle<Texture> Sheet();

  /// When a glyph has found no room, forgets them all, so that those still in use come back. If that was already
  /// done for this frame or the last, the sheet grows too. False when there was no need, or nothing more can be done.
  bool MakeRoom(std::int64_t frame);
  /// Changes when the places that were handed out mean nothing any more.
  int Generation() const { return _generation; }

 private:
  struct Shelf {
    int Bottom = 0;
    int Height = 0;
    int Used = 0;
  };

  std::optional<glm::ivec2> Reserve(glm::ivec2 size);
  void Paste(const GlyphPicture& picture, glm::ivec2 at);

  Handle<Texture> _sheet;
  int _side = FirstSide;
  std::vector<Shelf> _shelves;
  std::map<Key, Place> _places;
  bool _isFull = false;
  int _generation = 0;
  std::int64_t _frameOfClearing = -2;
};

}  // namespace Platform
