#pragma once

#include <map>

#include "platform/ui/fonts/TextLayout.h"
#include "platform/ui/graphics/GraphicMesh.h"
#include "platform/ui/immediate/ImmediateStyle.h"

namespace Platform {

/// Measures and draws the controls of immediate mode. Rectangles count from the top left of the screen, y down.
class ImmediatePainter {
 public:
  /// Forgets what was drawn, and the texts that have not been used since the call before.
  void BeginFrame();
  void Discard() { _pieceCount = 0; }

  /// With the style's inset. Given a width, a style that wraps does so.
  Vector2 Measure(const ImmediateContent& content, const ImmediateStyle& style, float width = TextBox::Endless);
  void DrawBackground(const Rect& place, const ImmediateStyle& style, bool isPressed, const Rect& clip);
  void DrawContent(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style, Rect clip);

  void HandOver(BatchSink& sink) const;

 private:
  struct Piece {
    GraphicMesh Mesh;
    Handle<Platform::Texture> Texture;
    Rect Clip;
  };

  using TextKey = std::tuple<std::string, std::int32_t, bool>;

  const ShapedText& Shaped(const std::string& text, const ImmediateStyle& style);
  TextLayout LayOut(const std::string& text, const ImmediateStyle& style, float width);
  GraphicMesh& MeshFor(Handle<Texture> texture, const Rect& clip);

  std::vector<Piece> _pieces;
  size_t _pieceCount = 0;
  std::map<TextKey, ShapedText> _texts;
  std::map<TextKey, ShapedText> _textsOfLastFrame;
};

}  // namespace Platform
