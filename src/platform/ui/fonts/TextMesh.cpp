#include "platform/ui/fonts/TextMesh.h"

namespace Platform {
namespace {

constexpr float LargestGlyph = 512;  // Pixels to the em; anything larger is blown up from this.

/// Small letters are drawn at fractions of a pixel, or their spacing would look uneven.
float StepsPerPixel(float sizeInPixels) { return sizeInPixels < 24 ? 4 : sizeInPixels < 56 ? 2 : 1; }

template <class TintOf>
void AddLayer(GraphicMesh& mesh, const ShapedText& text, const TextLayout& layout, const TextInk& ink,
              GlyphAtlas& atlas, float extraSwell, TintOf tintOf) {
  const float pixelsPerUnit = std::min(ink.PixelsPerUnit, LargestGlyph / layout.FontSize);
  const float size = layout.FontSize * pixelsPerUnit;
  const float steps = StepsPerPixel(size);
  const float side = static_cast<float>(atlas.Sheet()->Width());
  for (const TextLayout::Glyph& placed : layout.Glyphs) {
    const ShapedText::Glyph& glyph = text.Glyphs[placed.Index];
    if (glyph.IsSpace) continue;
    const Typeface& face = text.Faces[glyph.Face];
    const Vector2 exact = (ink.TopLeft + placed.Pen) * pixelsPerUnit + glyph.Offset * size;
    const float x = std::round(exact.x * steps) / steps;
    const Vector2 pen(std::floor(x), std::round(exact.y));
    const auto place =
        atlas.Find({face.File, glyph.Id, size * face.Scale, size * (face.Swell + extraSwell), x - pen.x});
    if (!place || place->Size.x == 0) continue;
    const Vector2 corner = pen + Vector2(place->Corner);
    mesh.AddQuad(Rect::FromMinMax(corner / pixelsPerUnit, (corner + Vector2(place->Size)) / pixelsPerUnit),
                 Rect::FromMinMax(Vector2(place->InSheet) / side, Vector2(place->InSheet + place->Size) / side),
                 tintOf(text.Source.MarksOfCharacters[glyph.Character]));
  }
}

}  // namespace

void AddText(GraphicMesh& mesh, const ShapedText& text, const TextLayout& layout, const TextInk& ink,
             GlyphAtlas& atlas) {
  if (layout.Glyphs.empty()) return;
  const auto faded = [&](Color color) { return color.WithAlpha(color.a * ink.Tint.a); };
  if (ink.RimWidth > 0) {
    // It lies below the letters too, and would shine through them if it faded as slowly as they do.
    const Color rim = ink.RimColor.WithAlpha(ink.RimColor.a * ink.Tint.a * ink.Tint.a * ink.Tint.a);
    AddLayer(mesh, text, layout, ink, atlas, ink.RimWidth, [&](const RichText::Marks&) { return rim; });
  }
  AddLayer(mesh, text, layout, ink, atlas, 0,
           [&](const RichText::Marks& marks) { return marks.Tint ? faded(*marks.Tint) : ink.Tint; });
}

}  // namespace Platform
