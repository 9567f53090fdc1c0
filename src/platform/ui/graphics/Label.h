#pragma once

#include "platform/ui/fonts/Font.h"
#include "platform/ui/fonts/TextLayout.h"
#include "platform/ui/graphics/Graphic.h"

namespace Platform {

/// Shows a text, which may hold line breaks, `<color=#RRGGBBAA>` and `<link=id>`. It is given as it is written; the
/// label brings right-to-left text into display order.
class Label : public Graphic {
 public:
  static void Describe(TypeBuilder<Label>& type);

  const std::string& Text() const { return _text; }
  void SetText(const std::string& text);
  /// Shows tags as they stand, for what players have typed.
  void SetIsPlain(bool isPlain) { ChangeText(_isPlain, isPlain); }
  Handle<Platform::Font> Font() const { return _font; }
  void SetFont(Handle<Platform::Font> font) { ChangeText(_font, font); }
  void SetAlignment(Alignment alignment) { ChangeText(_alignment, alignment); }

  /// While it sizes itself, the size it has chosen; also on an inactive object.
  float FontSize() { return _autoSizes ? LaidOut().FontSize : _fontSize; }
  /// While it sizes itself, also the largest size it may take.
  void SetFontSize(float size);
  /// Takes the largest size at which the text fits the rectangle.
  void SetAutoSizes(bool autoSizes) { ChangeText(_autoSizes, autoSizes); }
  void SetAutoSizeRange(float smallest, float largest);

  /// Lays the text out now instead of before drawing; also on an inactive object.
  void ForceRebuild() { LaidOut(); }
  /// The room the text takes as it is laid out.
  Vector2 TextSize() { return LaidOut().Size; }
  int LineCount() { return LaidOut().LineCount; }
  /// False when the text is wider or higher than the rectangle, or a word had to be cut.
  bool Fits() { return LaidOut().Fits(Area().Size()); }
  /// Where a character begins, or the text ends when it has no such one: the middle of the line's height, in the
  /// label's own space.
  Vector2 PlaceBefore(int character);
  /// In a text of one line, the character that begins nearest to `x`; the number of characters for the text's end.
  int CharacterAfter(float x);

  /// The index of the link under a point of the screen as a camera sees it (none for an overlay), or -1.
  int LinkAt(Vector2 screenPoint, const Camera* camera);
  const std::vector<std::string>& LinkIds() { return Shaped().Source.Links; }

  Handle<Texture> MainTexture() const override;
  SizeWish WishAlong(int axis) override;
  void HandleFieldsChanged() override;

 protected:
  void BuildMesh(GraphicMesh& mesh) override;
  void CheckForChanges() override;

 private:
  template <class T>
  void ChangeText(T& setting, const T& value) {
    if (std::exchange(setting, value) != value) HandleFieldsChanged();
  }

  const ShapedText& Shaped();
  const TextLayout& LaidOut();
  TextBox BoxOf(Vector2 size) const;
  float LargestSize() const;
  Vector2 TopLeft() const;
  const ShapedText::Glyph& GlyphOf(const TextLayout::Glyph& placed) const { return _shaped.Glyphs[placed.Index]; }

  std::string _text;
  Handle<Platform::Font> _font;
  float _fontSize = 42;
  float _lineHeight = 1.2f;
  Alignment _alignment = Alignment::Centre;
  bool _wraps = true;
  bool _isPlain = false;
  bool _autoSizes = false;
  float _smallestSize = 0;  // 0 for four fifths of the largest.
  float _largestSize = 0;   // 0 for the authored font size.
  bool _hasEqualDigits = false;
  bool _groupsDigits = false;
  float _rimWidth = 0;  // In ems.
  Platform::Color _rimColor = Colors::Black;

  // Both keep their memory when they are out of date, so that a counting number does not allocate.
  ShapedText _shaped;
  TextLayout _layout;
  bool _isShaped = false;
  std::optional<Vector2> _unwrappedSize;
  std::optional<Vector2> _laidOutFor;
  int _fontRevision = 0;
  int _atlasGeneration = 0;
};

}  // namespace Platform
