#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Platform {

/// Channels from 0 to 1. Starts as transparent black; given three channels it is opaque.
struct Color {
  float r = 0, g = 0, b = 0, a = 0;

  constexpr Color() = default;
  constexpr Color(float red, float green, float blue, float alpha = 1) : r(red), g(green), b(blue), a(alpha) {}

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

  bool operator==(const Color&) const = default;
  constexpr Color operator+(Color other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
  constexpr Color operator-(Color other) const { return {r - other.r, g - other.g, b - other.b, a - other.a}; }
  constexpr Color operator*(Color other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
  constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
};

/// One byte for each channel, as vertices and textures store it.
struct Color32 {
  std::uint8_t r = 0, g = 0, b = 0, a = 0;

  constexpr Color32() = default;
  constexpr Color32(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha = 255)
      : r(red), g(green), b(blue), a(alpha) {}
  /// Clamps and rounds each channel.
  Color32(Color color);
  constexpr operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }

  bool operator==(const Color32&) const = default;
};

namespace Colors {
inline constexpr Color Clear{0, 0, 0, 0};
inline constexpr Color Black{0, 0, 0};
inline constexpr Color Grey{0.5f, 0.5f, 0.5f};
inline constexpr Color White{1, 1, 1};
inline constexpr Color Red{1, 0, 0};
inline constexpr Color Green{0, 1, 0};
inline constexpr Color Blue{0, 0, 1};
inline constexpr Color Cyan{0, 1, 1};
inline constexpr Color Magenta{1, 0, 1};
inline constexpr Color Yellow{1, 1, 0};
}  // namespace Colors

Color Lerp(Color from, Color to, float fraction);
Color LerpUnclamped(Color from, Color to, float fraction);

/// Reads "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a common name such as "red", in either case.
std::optional<Color> ParseColor(std::string_view text);
/// Upper-case digits without a hash sign: "FF0000" and "FF0000FF".
std::string ToHexRgb(Color color);
std::string ToHexRgba(Color color);

}  // namespace Platform
