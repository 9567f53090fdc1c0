/*
 * Draws a line of text into a coverage picture when the sprite loads. The text is shaped with the
 * font's faces, laid out at the clamped size, and stamped glyph by glyph at the pen positions.
 */
#include "art/interface/Lettering.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/fonts/TextLayout.h"

namespace Tevo::Art {
namespace {

void Stamp(const GlyphPicture& glyph, glm::ivec2 pen, Pixels& picture) {
  for (int y = 0; y < glyph.Size.y; ++y) {
    for (int x = 0; x < glyph.Size.x; ++x) {
      const glm::ivec2 at = pen + glyph.Corner + glm::ivec2(x, y);
      // Parts of a glyph beyond the picture are cut off, which also keeps the index within the
      // bytes.
      if (at.x < 0 || at.y < 0 || at.x >= picture.Width || at.y >= picture.Height) continue;
      std::uint8_t& coverage = picture.Bytes[at.y * picture.Width + at.x];
      // The larger coverage wins, so a glyph's empty corner does not wipe out a neighbour it
      // overlaps.
      coverage = std::max(coverage, glyph.Coverage[y * glyph.Size.x + x]);
    }
  }
}

}  // namespace

void Lettering::Describe(TypeBuilder<Lettering>& type) {
  type.Base<Sprite>();
  type.Field("Text", &Lettering::Text);
  type.Field("Font", &Lettering::Font);
  type.Field("FontSize", &Lettering::FontSize);
}

void Lettering::HandleLoad() {
  constexpr float EmsWithRoomForMarks = 1.8f, EmsAtEachSide = 0.2f;
  const float size = std::clamp(FontSize, 8.f, 256.f);
  const ShapedText text = ShapedText::Of(RichText::Plain(Text), ModuleOf<FontLibrary>().FacesOf(Font));
  const TextLayout layout = TextLayout::Of(text, {.FontSize = size, .LineHeight = EmsWithRoomForMarks});
  const Vector2 topLeft(EmsAtEachSide * size, layout.Size.y);

  // At size 100 this leaves 20 pixels free on the left and on the right.
  Pixels picture(static_cast<int>(layout.Size.x + 2 * topLeft.x), static_cast<int>(layout.Size.y), PixelFormat::Alpha8);
  for (const TextLayout::Glyph& placed : layout.Glyphs) {
    const ShapedText::Glyph& glyph = text.Glyphs[placed.Index];
    const Typeface& face = text.Faces[glyph.Face];
    const Vector2 pen = topLeft + placed.Pen + glyph.Offset * size;
    // A pen at x 12.3 stamps at column 12 and has the glyph itself drawn 0.3 pixels along, which
    // keeps the spacing even.
    Stamp(face.File->Draw(glyph.Id, size * face.Scale, size * face.Swell, glm::fract(pen.x)), glm::floor(pen), picture);
  }
  const Handle<Platform::Texture> texture = Platform::Texture::Create(std::move(picture));
  texture->Filter = TextureFilter::Mipmapped;
  SetPicture(texture);
}

}  // namespace Tevo::Art
