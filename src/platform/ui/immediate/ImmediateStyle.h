#pragma once

#include <optional>
#include <string>

#include "platform/rendering/Texture.h"
#include "platform/ui/Alignment.h"
#include "platform/ui/fonts/Font.h"

namespace Platform {

/// The look of an immediate-mode control. Measures are pixels.
struct ImmediateStyle {
  static void Describe(TypeBuilder<ImmediateStyle>& type);

  /// There is a background when it has a texture or a colour; with both, the colour tints the texture.
  Handle<Texture> Background;
  Handle<Texture> PressedBackground;
  std::optional<Color> BackgroundColor;
  Padding Border;  ///< The edges of the background that are not stretched.
  Padding Margin;
  Padding Inset;
  float FixedWidth = 0;  ///< 0 for none.
  float FixedHeight = 0;

  Handle<Platform::Font> Font;
  int FontSize = 16;
  bool IsBold = false;
  Color TextColor = Colors::Black;
  Alignment Align = Alignment::TopLeft;
  bool Wraps = false;
  bool Clips = false;
};

/// The looks of what has no style of its own.
struct ImmediateSkin {
  static void Describe(TypeBuilder<ImmediateSkin>& type);

  static constexpr Color Rail{0.1f, 0.1f, 0.1f, 0.35f};
  static constexpr Color Thumb{0.6f, 0.6f, 0.6f};
  /// The thickness of a bar, and the length of a slider's thumb, whose style fixes none.
  static constexpr float UsualSize = 14;

  ImmediateStyle VerticalScrollbar{.BackgroundColor = Rail};
  ImmediateStyle VerticalThumb{.BackgroundColor = Thumb};
  ImmediateStyle HorizontalScrollbar{.BackgroundColor = Rail};
  ImmediateStyle HorizontalThumb{.BackgroundColor = Thumb};
  ImmediateStyle Slider{.BackgroundColor = Rail};
  ImmediateStyle SliderThumb{.BackgroundColor = Thumb};
};

/// What a control shows: an image, a text, or the image left of the text. Texts may hold colour tags.
struct ImmediateContent {
  ImmediateContent() = default;
  ImmediateContent(const char* text) : Text(text) {}
  ImmediateContent(std::string text, Handle<Texture> image = {}, std::string tooltip = {})
      : Text(std::move(text)), Image(image), Tooltip(std::move(tooltip)) {}

  std::string Text;
  Handle<Texture> Image;
  std::string Tooltip;  ///< Names the control; a touch screen has no hover to show it on.
};

/// What one call asks of the layout, over its style: `{.Width = 64, .Height = 64}`.
struct ImmediateSize {
  std::optional<float> Width;
  std::optional<float> Height;
  bool Widens = true;  ///< Takes spare width, unless its width is fixed.
};

}  // namespace Platform
