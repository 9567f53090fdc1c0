/*
 * Brings a text to the screen in steps that keep their results: Shaped reads and shapes it,
 * LaidOut places its glyphs for the size of the rectangle, and BuildMesh turns them into a mesh.
 * Questions about places, links and sizes go through the same steps and so do the work themselves
 * when it is due. HandleFieldsChanged marks the kept results as out of date, so a change to a
 * setting of the text has to reach it. A layout refers to the glyphs of _shaped by index, so the
 * two have to match.
 */
#include "platform/ui/graphics/Label.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/fonts/TextMesh.h"
#include "platform/ui/graphics/ScreenPoints.h"

namespace Platform {

void Label::Describe(TypeBuilder<Label>& type) {
  type.Base<Graphic>();
  type.Field("_text", &Label::_text);
  type.Field("_font", &Label::_font);
  type.Field("_fontSize", &Label::_fontSize);
  type.Field("_lineHeight", &Label::_lineHeight);
  type.Field("_alignment", &Label::_alignment);
  type.Field("_wraps", &Label::_wraps);
  type.Field("_isPlain", &Label::_isPlain);
  type.Field("_autoSizes", &Label::_autoSizes);
  type.Field("_smallestSize", &Label::_smallestSize);
  type.Field("_largestSize", &Label::_largestSize);
  type.Field("_hasEqualDigits", &Label::_hasEqualDigits);
  type.Field("_groupsDigits", &Label::_groupsDigits);
  type.Field("_rimWidth", &Label::_rimWidth);
  type.Field("_rimColor", &Label::_rimColor);
  type.Operation("SetText", &Label::SetText);
}

void Label::SetText(const std::string& text) {
  if (_text == text) return;
  _text = text;
  HandleFieldsChanged();
}

void Label::SetFontSize(float size) {
  ChangeText(_fontSize, size);
  if (_autoSizes) ChangeText(_largestSize, size);
}

void Label::SetAutoSizeRange(float smallest, float largest) {
  ChangeText(_smallestSize, smallest);
  ChangeText(_largestSize, largest);
}

Vector2 Label::PlaceBefore(int character) {
  const TextLayout& layout = LaidOut();
  const float halfLine = _lineHeight * FontSize() / 2;
  if (layout.Glyphs.empty()) {
    // An empty text has its place where the alignment would put a single line. With half of the
    // spare room before it, an area of 200 by 100 and a line of 40 give 100 across and -30 - 20 =
    // -50 down, the middle.
    const Vector2 spare = (Area().Size() - Vector2(0, 2 * halfLine)) * SpareRoomBefore(_alignment);
    return TopLeft() + Vector2(spare.x, -spare.y - halfLine);
  }
  // The character itself, or the last one for the text's end.
  const auto distance = [&](const TextLayout::Glyph& placed) {
    const int ahead = GlyphOf(placed).Character - character;
    // A glyph at or after the character wins over an earlier one, however near that is. Among
    // characters 0, 1 and 3, both 2 and 5 lead to 3: the first as the next one, the second as the
    // last.
    return std::pair(ahead < 0, std::abs(ahead));
  };
  const TextLayout::Glyph& nearest = *std::ranges::min_element(layout.Glyphs, {}, distance);
  const ShapedText::Glyph& glyph = GlyphOf(nearest);
  // A character begins at the left edge of its glyph, or at the right edge if it reads from the
  // right. For the text's end the glyph found lies before the character, and the edges change
  // places.
  const bool isAtItsRight = glyph.ReadsFromRight == (glyph.Character >= character);
  const Vector2 origin = TopLeft() + Vector2(0, layout.LineAscent - halfLine);
  return origin + nearest.Pen + Vector2(isAtItsRight ? glyph.Advance * layout.FontSize : 0, 0);
}

int Label::CharacterAfter(float x) {
  const TextLayout& layout = LaidOut();
  if (layout.Glyphs.empty()) return 0;
  const auto isRightOfX = [&](const TextLayout::Glyph& placed) {
    return TopLeft().x + placed.Pen.x + GlyphOf(placed).Advance * layout.FontSize / 2 > x;
  };
  const auto next = std::ranges::find_if(layout.Glyphs, isRightOfX);
  const bool isBeyondAll = next == layout.Glyphs.end();
  const ShapedText::Glyph& glyph = GlyphOf(isBeyondAll ? layout.Glyphs.back() : *next);
  // A right-to-left glyph ends at its left edge, so a point before its middle belongs to the
  // character after it. Beyond the last glyph it is the other way round: left-to-right adds one,
  // right-to-left does not.
  return glyph.Character + (glyph.ReadsFromRight != isBeyondAll);
}

int Label::LinkAt(Vector2 screenPoint, const Camera* camera) {
  const std::optional<Vector2> point = ScreenToLocal(*Owner(), screenPoint, camera);
  if (!point) return -1;
  const TextLayout& layout = LaidOut();
  const float lineHeight = _lineHeight * layout.FontSize;
  for (const TextLayout::Glyph& placed : layout.Glyphs) {
    const ShapedText::Glyph& glyph = GlyphOf(placed);
    // The cell takes the full height of the line and, like the pen, is measured from the top left
    // corner.
    const Rect cell{placed.Pen.x, placed.Pen.y + layout.LineAscent - lineHeight, glyph.Advance * layout.FontSize,
                    lineHeight};
    if (cell.Contains(*point - TopLeft())) return _shaped.Source.MarksOfCharacters[glyph.Character].Link;
  }
  return -1;
}

Handle<Texture> Label::MainTexture() const { return ModuleOf<FontLibrary>().Atlas().Sheet(); }

SizeWish Label::WishAlong(int axis) {
  const ShapedText& text = Shaped();
  const auto sizeWithin = [&](float width) {
    TextBox box = BoxOf({width, TextBox::Endless});
    // The size that fits would depend on the rectangle this wish is meant for, so the largest one
    // is measured.
    if (_autoSizes) box.FontSize = LargestSize();
    return TextLayout::MeasuresOf(text, box).Size;
  };
  if (!_unwrappedSize) _unwrappedSize = sizeWithin(TextBox::Endless);
  // A wrapped height is measured for the width the rectangle has now, so the width has to be
  // settled before the height is asked for.
  const bool isWrapped = axis == 1 && _wraps && Area().Size().x < _unwrappedSize->x;
  return {.Preferred = isWrapped ? sizeWithin(Area().Size().x).y : (*_unwrappedSize)[axis]};
}

void Label::HandleFieldsChanged() {
  _isShaped = false;
  _laidOutFor.reset();
  _unwrappedSize.reset();
  Graphic::HandleFieldsChanged();
}

void Label::BuildMesh(GraphicMesh& mesh) {
  GlyphAtlas& atlas = ModuleOf<FontLibrary>().Atlas();
  // This also brings _shaped up to date, so it has to come before AddText reads it.
  const TextLayout& layout = LaidOut();
  AddText(mesh, _shaped, layout, {TopLeft(), ScreenPixelsPerUnit(), Color(), _rimWidth, _rimColor}, atlas);
}

void Label::CheckForChanges() {
  ChangeLook(_atlasGeneration, ModuleOf<FontLibrary>().Atlas().Generation());
  // Called for its effect: when the fonts have a new revision, it reports the label as changed.
  Shaped();
}

const ShapedText& Label::Shaped() {
  FontLibrary& fonts = ModuleOf<FontLibrary>();
  if (_isShaped && _fontRevision == fonts.Revision()) return _shaped;
  _fontRevision = fonts.Revision();
  // The text was shaped with an older revision, so its layout and sizes have to go too. This
  // clears _isShaped, which is why that is set at the end.
  if (_isShaped) HandleFieldsChanged();
  _shaped.Source.Read(_text, !_isPlain);
  fonts.ListFaces(_font, _shaped.Faces);
  _shaped.Shape({_hasEqualDigits, _groupsDigits && !_isPlain});
  _isShaped = true;
  return _shaped;
}

const TextLayout& Label::LaidOut() {
  TextBox box = BoxOf(Area().Size());
  // Has to come before the comparison below, because a new font revision resets _laidOutFor.
  const ShapedText& text = Shaped();
  if (_laidOutFor == box.Size) return _layout;
  _laidOutFor = box.Size;
  if (_autoSizes) {
    _largestSize = LargestSize();  // The font size may be overwritten with what is chosen here.
    box.FontSize = FittingFontSize(text, box, _smallestSize > 0 ? _smallestSize : _largestSize * 0.8f, _largestSize);
  }
  _layout.LayOut(text, box);
  return _layout;
}

TextBox Label::BoxOf(Vector2 size) const { return {size, _fontSize, _lineHeight, _alignment, _wraps}; }

float Label::LargestSize() const { return _largestSize > 0 ? _largestSize : _fontSize; }

Vector2 Label::TopLeft() const {
  const Rect rect = Area().LocalRect();
  return {rect.X, rect.YMax()};
}

}  // namespace Platform
