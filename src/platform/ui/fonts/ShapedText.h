#pragma once

#include "platform/ui/fonts/FontFile.h"
#include "platform/ui/fonts/RichText.h"

namespace Platform {

struct DigitStyle {
  bool EqualWidths = false;  ///< A counting number does not jitter.
  bool Grouped = false;      ///< A gap opens before every third digit from the right.
};

/// A text turned into glyphs, in the order of reading. Its measures are in ems, so it serves every size and every
/// width.
struct ShapedText {
  struct Glyph {
    uint32_t Id = 0;
    int Face = 0;       ///< Index into `Faces`.
    int Character = 0;  ///< Index into the characters of `Source`.
    float Advance = 0;
    Vector2 Offset;
    bool IsSpace = false;
    bool MayStartLine = false;
    bool ReadsFromRight = false;
    int DrawnPlace = 0;  ///< Among the glyphs of a paragraph that holds right-to-left letters, from left to right.
  };

  /// What stands between two line breaks of the text.
  struct Paragraph {
    int First = 0;
    int End = 0;
    bool ReadsFromRight = false;
  };

  RichText Source;
  std::vector<Typeface> Faces;
  std::vector<Glyph> Glyphs;
  std::vector<Paragraph> Paragraphs;

  /// Takes each character from the first of `faces` that has it. Without any face there are no glyphs.
  static ShapedText Of(RichText text, std::vector<Typeface> faces, DigitStyle digits = {});
  /// The same for its present source and faces, in the memory of its former glyphs.
  void Shape(DigitStyle digits);
};

}  // namespace Platform
