/*
 * Decodes and encodes UTF-8, UTF-16 and UTF-32. One strict decoder judges the front of a text. The
 * conversions reach it through TakeCodePoint, which turns a failure into U+FFFD and a step of one
 * byte, so their loops always advance. UTF-8 is written through AppendCodePoint, which replaces
 * what is not a character.
 */
#include "platform/text/Unicode.h"

#include <bit>
#include <optional>

namespace Platform {
namespace {

constexpr char32_t FirstHighSurrogate = 0xD800;
constexpr char32_t FirstLowSurrogate = 0xDC00;
constexpr char32_t FirstPaired = 0x10000;

bool IsHighSurrogate(char32_t unit) { return (unit & ~0x3FFu) == FirstHighSurrogate; }
bool IsLowSurrogate(char32_t unit) { return (unit & ~0x3FFu) == FirstLowSurrogate; }
bool IsCharacter(char32_t value) { return value <= 0x10FFFF && !IsHighSurrogate(value) && !IsLowSurrogate(value); }
std::size_t Utf8Size(char32_t value) { return value < 0x80 ? 1 : value < 0x800 ? 2 : value < FirstPaired ? 3 : 4; }
std::size_t Utf16Size(char32_t value) { return value < FirstPaired ? 1 : 2; }

std::optional<char32_t> FirstCodePoint(std::string_view text) {
  const auto lead = static_cast<unsigned char>(text.front());
  if (lead < 0x80) return lead;
  // The leading one bits of the first byte give the length: 0xE2 has three. A count of one is a
  // stray continuation byte.
  const std::size_t size = std::countl_one(lead);
  if (size < 2 || size > 4 || size > text.size()) return std::nullopt;
  // The mask keeps the payload bits: E2 82 AC starts with 2, then becomes 0x82 and finally 0x20AC.
  char32_t value = lead & (0x7F >> size);
  for (char follower : text.substr(1, size - 1)) {
    if (!IsContinuationByte(follower)) return std::nullopt;
    value = value << 6 | (follower & 0x3F);
  }
  // Refuses surrogates, values above 0x10FFFF and overlong forms: C0 80 decodes to 0, which needs
  // one byte, not two.
  if (!IsCharacter(value) || Utf8Size(value) != size) return std::nullopt;
  return value;
}

}  // namespace

char32_t TakeCodePoint(std::string_view& text) {
  const std::optional<char32_t> codePoint = FirstCodePoint(text);
  text.remove_prefix(codePoint ? Utf8Size(*codePoint) : 1);
  return codePoint.value_or(ReplacementCharacter);
}

void AppendCodePoint(std::string& text, char32_t codePoint) {
  if (!IsCharacter(codePoint)) codePoint = ReplacementCharacter;
  constexpr unsigned char LeadMarks[] = {0x00, 0xC0, 0xE0, 0xF0};
  std::size_t followers = Utf8Size(codePoint) - 1;
  // U+00E9 has one follower: 0xC0 | 3 gives C3 here, and its low six bits give A9 below.
  text += static_cast<char>(LeadMarks[followers] | codePoint >> 6 * followers);
  while (followers-- > 0) text += static_cast<char>(0x80 | (codePoint >> 6 * followers & 0x3F));
}

bool IsValidUtf8(std::string_view text) {
  while (!text.empty()) {
    // TakeCodePoint would not do, as it returns U+FFFD both for an error and for a genuine U+FFFD.
    const std::optional<char32_t> codePoint = FirstCodePoint(text);
    if (!codePoint) return false;
    text.remove_prefix(Utf8Size(*codePoint));
  }
  return true;
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  while (!text.empty()) {
    const char32_t codePoint = TakeCodePoint(text);
    if (codePoint < FirstPaired) {
      units += static_cast<char16_t>(codePoint);
    } else {
      units += static_cast<char16_t>(FirstHighSurrogate + ((codePoint - FirstPaired) >> 10));
      // The subtraction can be left out, as 0x10000 has none of the low ten bits set. U+1F600
      // becomes D83D DE00.
      units += static_cast<char16_t>(FirstLowSurrogate + (codePoint & 0x3FF));
    }
  }
  return units;
}

std::u32string ToUtf32(std::string_view text) {
  std::u32string codePoints;
  while (!text.empty()) codePoints += TakeCodePoint(text);
  return codePoints;
}

std::string ToUtf8(std::u16string_view text) {
  std::string bytes;
  for (std::size_t index = 0; index < text.size(); ++index) {
    char32_t codePoint = text[index];
    // An unpaired half stays as it is, and AppendCodePoint then replaces it.
    if (IsHighSurrogate(codePoint) && index + 1 < text.size() && IsLowSurrogate(text[index + 1]))
      codePoint = FirstPaired + ((codePoint & 0x3FF) << 10 | (text[++index] & 0x3FF));
    AppendCodePoint(bytes, codePoint);
  }
  return bytes;
}

std::string ToUtf8(std::u32string_view text) {
  std::string bytes;
  for (char32_t codePoint : text) AppendCodePoint(bytes, codePoint);
  return bytes;
}

std::size_t Utf16Length(std::string_view text) {
  std::size_t units = 0;
  while (!text.empty()) units += Utf16Size(TakeCodePoint(text));
  return units;
}

std::string_view Utf16Prefix(std::string_view text, std::size_t units) {
  for (std::string_view rest = text; !rest.empty();) {
    // Measured before the next character is taken, so that one that no longer fits is left out
    // whole. With 2 units, "a" followed by U+1F600 yields just "a".
    const std::size_t kept = text.size() - rest.size();
    const std::size_t size = Utf16Size(TakeCodePoint(rest));
    if (size > units) return text.substr(0, kept);
    units -= size;
  }
  return text;
}

}  // namespace Platform
