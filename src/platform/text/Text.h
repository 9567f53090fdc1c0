#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Everyday operations on UTF-8 texts. None of them depends on the device's culture.
namespace Platform {

constexpr bool IsAsciiDigit(char letter) { return letter >= '0' && letter <= '9'; }
constexpr char ToUpperAscii(char letter) { return letter >= 'a' && letter <= 'z' ? letter - 'a' + 'A' : letter; }
constexpr char ToLowerAscii(char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; }
constexpr bool IsAsciiLetter(char letter) { return ToUpperAscii(letter) != ToLowerAscii(letter); }

bool IsWhiteSpace(char32_t codePoint);
bool IsUpper(char32_t codePoint);

/// Character for character, in all scripts: "ß" stays as it is.
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);
bool StartsWithIgnoringCase(std::string_view text, std::string_view start);
bool ContainsIgnoringCase(std::string_view text, std::string_view part);

inline bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }
inline bool IsNullOrEmpty(const std::optional<std::string>& text) { return !text || text->empty(); }
/// Empty, or nothing but white space.
bool IsBlank(std::string_view text);

/// Without white space at its ends.
std::string_view Trim(std::string_view text);
std::string_view TrimStart(std::string_view text);
std::string_view TrimEnd(std::string_view text);
/// Without the given ASCII characters at its ends.
std::string_view Trim(std::string_view text, std::string_view characters);
std::string_view TrimStart(std::string_view text, std::string_view characters);
std::string_view TrimEnd(std::string_view text, std::string_view characters);

/// Replaces every occurrence, from left to right. An empty `from` occurs nowhere.
std::string Replace(std::string_view text, std::string_view from, std::string_view to);

enum class EmptyPieces { Keep, Drop };
std::vector<std::string> Split(std::string_view text, char separator, EmptyPieces empty = EmptyPieces::Keep);
std::vector<std::string> Split(std::string_view text, std::string_view separator,
                               EmptyPieces empty = EmptyPieces::Keep);
/// Splits at each one of the given ASCII characters.
std::vector<std::string> SplitAtAny(std::string_view text, std::string_view separators,
                                    EmptyPieces empty = EmptyPieces::Keep);

/// The texts that `textOf` gives for the items, with the separator between them.
template <class Items, class TextOfItem>
std::string Join(std::string_view separator, const Items& items, TextOfItem textOf) {
  std::string joined;
  std::string_view before;
  for (const auto& item : items) {
    joined += before;
    joined += textOf(item);
    before = separator;
  }
  return joined;
}

template <class Texts = std::initializer_list<std::string_view>>
std::string Join(std::string_view separator, const Texts& texts) {
  return Join(separator, texts, [](std::string_view text) { return text; });
}

}  // namespace Platform
