#pragma once

#include <limits>

#include "platform/ui/Alignment.h"
#include "platform/ui/fonts/ShapedText.h"

namespace Platform {

/// The box that a text is set into, and how.
struct TextBox {
  static constexpr float Endless = std::numeric_limits<float>::infinity();

  Vector2 Size{Endless};
  float FontSize = 1;
  float LineHeight = 1.2f;  ///< In ems. Capitals stand in the middle of their line.
  Alignment Align = Alignment::TopLeft;
  bool Wraps = true;
};

/// A shaped text broken into lines. Positions count from the top left corner of the box, y up.
struct TextLayout {
  struct Glyph {
    int Index = 0;  ///< Into the glyphs of the shaped text.
    Vector2 Pen;    ///< On the baseline.
  };

  std::vector<Glyph> Glyphs;  ///< Line by line, each from left to right.
  Vector2 Size;
  int LineCount = 0;
  float FontSize = 0;
  float LineAscent = 0;      ///< From the baseline to the top of the line.
  bool BreaksAWord = false;  ///< A word was wider than the box.

  static TextLayout Of(const ShapedText& text, const TextBox& box);
  /// All but the glyphs, and so without allocating.
  static TextLayout MeasuresOf(const ShapedText& text, const TextBox& box);
  /// As `Of`, in the memory of its former glyphs.
  void LayOut(const ShapedText& text, const TextBox& box);
  /// Whether it stays inside a box of this size, with every word whole.
  bool Fits(Vector2 boxSize) const;
};

/// The largest whole font size from `smallest` to `largest` at which the text fits the box, or else `smallest`.
/// A text shrinks by up to a fifth before it is wrapped.
float FittingFontSize(const ShapedText& text, TextBox box, float smallest, float largest);

}  // namespace Platform
