#pragma once

#include <string>
#include <string_view>

// All texts of the game are UTF-8. These functions take any bytes: what is not UTF-8 counts as U+FFFD, byte by byte.
namespace Platform {

inline constexpr char32_t ReplacementCharacter = 0xFFFD;

/// True for every byte of a character but its first.
constexpr bool IsContinuationByte(char byte) { return (byte & 0xC0) == 0x80; }

/// Takes the first character off a text, which must not be empty.
char32_t TakeCodePoint(std::string_view& text);
void AppendCodePoint(std::string& text, char32_t codePoint);
bool IsValidUtf8(std::string_view text);

std::u16string ToUtf16(std::string_view text);
std::u32string ToUtf32(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(std::u32string_view text);

/// The length in UTF-16 units, in which stored formats and peers count.
std::size_t Utf16Length(std::string_view text);
/// The longest beginning of at most so many UTF-16 units; never half a character.
std::string_view Utf16Prefix(std::string_view text, std::size_t units);

}  // namespace Platform
