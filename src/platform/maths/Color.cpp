/*
 * Turns text into colours, colours into text, and float channels into bytes. A leading hash sends
 * the text to the digit parser, anything else to a search of the name table, and both produce
 * bytes that widen to floats on return. Printing goes the other way through the clamping byte
 * constructor, so values outside 0..1 or finer than a byte do not survive a round trip.
 */
#include "platform/maths/Color.h"

#include <cctype>
#include <charconv>
#include <cstdio>

#include "platform/maths/Scalar.h"

namespace Platform {
namespace {

struct NamedColor {
  std::string_view Name;
  Color32 Value;
};

// Names must be in lower case, because only the given text is lowered before the comparison.
constexpr NamedColor NamedColors[] = {
    {"aqua", {0, 255, 255}},        {"black", {0, 0, 0}},       {"blue", {0, 0, 255}},      {"brown", {165, 42, 42}},
    {"cyan", {0, 255, 255}},        {"darkblue", {0, 0, 139}},  {"fuchsia", {255, 0, 255}}, {"gray", {128, 128, 128}},
    {"green", {0, 128, 0}},         {"grey", {128, 128, 128}},  {"lime", {0, 255, 0}},      {"magenta", {255, 0, 255}},
    {"lightblue", {173, 216, 230}}, {"maroon", {128, 0, 0}},    {"navy", {0, 0, 128}},      {"olive", {128, 128, 0}},
    {"orange", {255, 165, 0}},      {"purple", {128, 0, 128}},  {"red", {255, 0, 0}},       {"silver", {192, 192, 192}},
    {"teal", {0, 128, 128}},        {"white", {255, 255, 255}}, {"yellow", {255, 255, 0}}};

// Clamping first keeps the cast in range: 1.2 gives 255, and 0.5 gives 127.5, which rounds to the
// even 128.
std::uint8_t ToByte(float channel) { return static_cast<std::uint8_t>(RoundToInt(Clamp01(channel) * 255)); }

std::optional<Color> ParseName(std::string_view text) {
  // Taking the letter as unsigned keeps std::tolower defined for bytes above 127.
  const auto sameLetter = [](unsigned char given, char lower) { return std::tolower(given) == lower; };
  for (const auto& [name, value] : NamedColors) {
    // With both ends given, std::equal compares lengths too, so "re" does not match "red".
    if (std::equal(text.begin(), text.end(), name.begin(), name.end(), sameLetter)) return value;
  }
  return std::nullopt;
}

std::optional<Color> ParseDigits(std::string_view digits) {
  if (digits.size() != 3 && digits.size() != 4 && digits.size() != 6 && digits.size() != 8) return std::nullopt;
  const std::size_t width = digits.size() > 4 ? 2 : 1;
  // Alpha starts at 255, so the forms without alpha digits come out opaque.
  std::uint8_t channels[] = {0, 0, 0, 255};
  for (std::size_t i = 0; i < digits.size() / width; ++i) {
    const char* first = digits.data() + i * width;
    // Parsing stops at the first character that is no hex digit, so an end short of the full width
    // rejects the text.
    if (std::from_chars(first, first + width, channels[i], 16).ptr != first + width) return std::nullopt;
    // Doubles a single digit: 8 becomes 0x88 and F becomes 0xFF.
    if (width == 1) channels[i] *= 0x11;
  }
  return Color32(channels[0], channels[1], channels[2], channels[3]);
}

}  // namespace

Color32::Color32(Color color) : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}

Color Lerp(Color from, Color to, float fraction) { return LerpUnclamped(from, to, Clamp01(fraction)); }

Color LerpUnclamped(Color from, Color to, float fraction) { return from + (to - from) * fraction; }

std::optional<Color> ParseColor(std::string_view text) {
  return text.starts_with('#') ? ParseDigits(text.substr(1)) : ParseName(text);
}

std::string ToHexRgb(Color color) { return ToHexRgba(color).substr(0, 6); }

std::string ToHexRgba(Color color) {
  const Color32 bytes = color;
  // Eight digits and the terminating zero.
  char digits[9];
  std::snprintf(digits, sizeof digits, "%02X%02X%02X%02X", bytes.r, bytes.g, bytes.b, bytes.a);
  return digits;
}

}  // namespace Platform
