#pragma once

#include "platform/ui/fonts/GlyphAtlas.h"
#include "platform/ui/fonts/TextLayout.h"
#include "platform/ui/graphics/GraphicMesh.h"

namespace Platform {

/// How a laid-out text is drawn.
struct TextInk {
  Vector2 TopLeft;
  float PixelsPerUnit = 1;
  Color Tint = Colors::White;  ///< Its alpha also fades what has a colour of its own.
  float RimWidth = 0;          ///< In ems.
  Color RimColor = Colors::Black;
};

/// Adds a quad for each glyph, drawn at the size it will have on the screen and lying on whole pixels.
void AddText(GraphicMesh& mesh, const ShapedText& text, const TextLayout& layout, const TextInk& ink,
             GlyphAtlas& atlas);

}  // namespace Platform
