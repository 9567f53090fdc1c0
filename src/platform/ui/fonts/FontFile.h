#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/maths/Vector.h"

namespace Platform {

/// A glyph as the font places it, in ems.
struct FontGlyph {
  uint32_t Id = 0;
  int Character = 0;  ///< Index of the first character it stands for.
  float Advance = 0;
  Vector2 Offset;
};

/// How much of each pixel a glyph covers, bottom row first.
struct GlyphPicture {
  glm::ivec2 Size;
  glm::ivec2 Corner;  ///< The bottom left corner, seen from the pen.
  std::vector<uint8_t> Coverage;
};

/// One face of a font file, opened for shaping and drawing.
class FontFile {
 public:
  /// Throws IoError when the file is absent or holds no such outline face.
  FontFile(const std::string& path, int faceIndex);
  ~FontFile();

  bool Has(char32_t character) const;
  /// Height of a capital letter, in ems.
  float CapitalHeight() const;

  /// Kerns and joins the characters. They stay in the order given, from left to right. The next call
  /// overwrites the result.
  std::span<const FontGlyph> Shape(std::span<const char32_t> characters) const;

  /// Draws a glyph `size` pixels to the em, its outline swollen by `swell` pixels and moved right by `shift` pixels.
  GlyphPicture Draw(uint32_t glyph, float size, float swell, float shift) const;

 private:
  struct Faces;
  std::unique_ptr<Faces> _faces;
};

/// A face as a designer uses it. All measures are in ems.
struct Typeface {
  const FontFile* File = nullptr;
  float Scale = 1;  ///< Evens out faces whose letters look smaller or larger than their neighbours'.
  float Swell = 0;
  float LetterSpacing = 0;
};

}  // namespace Platform
