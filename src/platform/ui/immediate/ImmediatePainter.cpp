/*
 * Turns styled controls into textured meshes, kept in the order of calls until HandOver passes
 * them to a sink. Measuring and drawing both go through LayOut, so a text breaks alike in both
 * when given the same width. Shaped texts are cached over two frames: BeginFrame sets the current
 * ones aside, and Shaped takes back those that are asked for again. Rectangles come in with y down
 * and are turned over just before they enter a mesh or the sink.
 */
#include "platform/ui/immediate/ImmediatePainter.h"

#include <algorithm>

#include "platform/rendering/Screen.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/fonts/TextMesh.h"

namespace Platform {
namespace {

constexpr float BoldSwell = 0.02f;
constexpr float RoundingError = 0.001f;

/// The same rectangle on whole pixels, counted from the bottom of the screen.
Rect Flipped(const Rect& rect) {
  // Edges are rounded, not the size, so neighbours that share an edge leave no gap. On a screen
  // 600 high, a Y of 10 with a height of 20 becomes 570 to 590.
  const float height = static_cast<float>(Screen::Height());
  return Rect::FromMinMax(glm::round(Vector2(rect.X, height - rect.YMax())),
                          glm::round(Vector2(rect.XMax(), height - rect.Y)));
}

Vector2 SizeOf(const Handle<Texture>& texture) {
  return texture ? Vector2(texture->Width(), texture->Height()) : Vector2();
}

}  // namespace

void ImmediatePainter::BeginFrame() {
  Discard();
  _textsOfLastFrame = std::exchange(_texts, {});
}

Vector2 ImmediatePainter::Measure(const ImmediateContent& content, const ImmediateStyle& style, float width) {
  const Vector2 image = SizeOf(content.Image), inset = style.Inset.Total();
  const Vector2 text = LayOut(content.Text, style, width - inset.x - image.x).Size;
  const float emptyLine = content.Image ? 0 : style.FontSize * TextBox().LineHeight;
  // Without the small deduction, a sum such as 20.0004 would be rounded up to 21. Content with
  // neither text nor image still gets the height of a line.
  return glm::ceil(Vector2(image.x + text.x, std::max({image.y, text.y, emptyLine})) - RoundingError) + inset;
}

void ImmediatePainter::DrawBackground(const Rect& place, const ImmediateStyle& style, bool isPressed,
                                      const Rect& clip) {
  const Handle<Texture> texture = isPressed && style.PressedBackground ? style.PressedBackground : style.Background;
  if ((!texture && !style.BackgroundColor) || !place.Overlaps(clip)) return;
  const Vector2 low(style.Border.Left, style.Border.Bottom), high(style.Border.Right, style.Border.Top);
  // At least 1, so that a background of colour alone does not divide by zero. A border of 8 on a
  // texture of 32 puts the stretched part at 0.25 to 0.75.
  const Vector2 size = glm::max(SizeOf(texture), 1.f);
  MeshFor(texture, clip)
      .AddSliced(Flipped(place), {low, high}, {0, 0, 1, 1}, Rect::FromMinMax(low / size, 1.f - high / size),
                 style.BackgroundColor.value_or(Colors::White));
}

void ImmediatePainter::DrawContent(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style,
                                   Rect clip) {
  if (!place.Overlaps(clip)) return;
  if (style.Clips) clip = clip.Intersection(place);
  const Vector2 room = glm::max(place.Size() - style.Inset.Total(), 0.f), share = SpareRoomBefore(style.Align);
  const Vector2 fit = room / glm::max(SizeOf(content.Image), 1.f);
  // Images shrink to fit but do not grow: 64 by 32 in a room of 32 by 32 is halved, to 32 by 16.
  const Vector2 image = SizeOf(content.Image) * std::min({fit.x, fit.y, 1.f});
  const TextLayout text = LayOut(content.Text, style, room.x - image.x);

  const Vector2 corner = place.Min() + Vector2(style.Inset.Left, style.Inset.Top);
  // Image and text share the spare width as one block, but each is aligned by its own height.
  const float left = corner.x + (room.x - image.x - text.Size.x) * share.x;
  if (content.Image) {
    const Rect imagePlace{left, corner.y + (room.y - image.y) * share.y, image.x, image.y};
    MeshFor(content.Image, clip).AddQuad(Flipped(imagePlace), {0, 0, 1, 1}, Colors::White);
  }
  if (text.Glyphs.empty()) return;
  GlyphAtlas& atlas = ModuleOf<FontLibrary>().Atlas();
  const Vector2 topLeft(left + image.x, Screen::Height() - corner.y - (room.y - text.Size.y) * share.y);
  AddText(MeshFor(atlas.Sheet(), clip), Shaped(content.Text, style), text, {topLeft, 1, style.TextColor}, atlas);
}

void ImmediatePainter::HandOver(BatchSink& sink) const {
  for (const Piece& piece : std::span(_pieces).first(_pieceCount)) {
    sink.Add({.Vertices = piece.Mesh.Vertices,
              .Indices = piece.Mesh.Indices,
              .Texture = piece.Texture,
              .Clip = Flipped(piece.Clip)});
  }
}

const ShapedText& ImmediatePainter::Shaped(const std::string& text, const ImmediateStyle& style) {
  TextKey key(text, style.Font ? style.Font->Id() : 0, style.IsBold);
  // Moving the node over spares shaping the text again; a key that the last frame did not have
  // inserts nothing. Font size and wrapping are not in the key, since they matter only to LayOut.
  _texts.insert(_textsOfLastFrame.extract(key));
  if (const auto known = _texts.find(key); known != _texts.end()) return known->second;
  std::vector<Typeface> faces = ModuleOf<FontLibrary>().FacesOf(style.Font);
  for (Typeface& face : faces) face.Swell += style.IsBold ? BoldSwell : 0;
  return _texts[std::move(key)] = ShapedText::Of(RichText::Parse(text), std::move(faces));
}

TextLayout ImmediatePainter::LayOut(const std::string& text, const ImmediateStyle& style, float width) {
  if (text.empty()) return {};
  return TextLayout::Of(
      Shaped(text, style),
      {.Size = {width, TextBox::Endless}, .FontSize = static_cast<float>(style.FontSize), .Wraps = style.Wraps});
}

GraphicMesh& ImmediatePainter::MeshFor(Handle<Texture> texture, const Rect& clip) {
  // Pieces past the count are leftovers whose meshes are used again. Growing the vector may move
  // them all, so a returned mesh must be filled before the next call.
  if (_pieceCount == _pieces.size()) _pieces.emplace_back();
  Piece& piece = _pieces[_pieceCount++];
  piece.Mesh.Clear();
  piece.Texture = texture;
  piece.Clip = clip;
  return piece.Mesh;
}

}  // namespace Platform
