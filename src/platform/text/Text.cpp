/*
 * Works on UTF-8 in two ways. Case and white space go by code point: TakeCodePoint takes one off
 * the front of a view and ICU judges or maps it. Splitting, and trimming of given characters,
 * search the bytes directly. Both Split functions and SplitAtAny hand their search to SplitWith,
 * and Replace is built from Split and Join.
 */
#include "platform/text/Text.h"

#include <unicode/uchar.h>

#include "platform/text/Unicode.h"

namespace Platform {
namespace {

std::string MapCharacters(std::string_view text, UChar32 (*map)(UChar32)) {
  std::string mapped;
  // Only a first estimate, as a mapped character can take a different number of bytes.
  mapped.reserve(text.size());
  while (!text.empty()) AppendCodePoint(mapped, map(TakeCodePoint(text)));
  return mapped;
}

/// What is left of the text behind `start`; nothing when it starts otherwise.
std::optional<std::string_view> AfterIgnoringCase(std::string_view text, std::string_view start) {
  // Each round takes one character from both views, so they advance together even where upper and
  // lower case differ in bytes.
  while (!start.empty())
    if (text.empty() || u_toupper(TakeCodePoint(text)) != u_toupper(TakeCodePoint(start))) return std::nullopt;
  return text;
}

template <class FindSeparator>
std::vector<std::string> SplitWith(std::string_view text, FindSeparator find, std::size_t separatorSize,
                                   EmptyPieces empty) {
  std::vector<std::string> pieces;
  while (true) {
    const std::size_t end = find(text);
    const std::string_view piece = text.substr(0, end);
    // With Keep, "a,,b" gives "a", "" and "b", a separator at the end adds an empty piece, and an
    // empty text gives one empty piece.
    if (!piece.empty() || empty == EmptyPieces::Keep) pieces.emplace_back(piece);
    // Must return before the next line, where adding to npos would wrap around.
    if (end == text.npos) return pieces;
    text.remove_prefix(end + separatorSize);
  }
}

}  // namespace

bool IsWhiteSpace(char32_t codePoint) { return u_isUWhiteSpace(codePoint); }
bool IsUpper(char32_t codePoint) { return u_isupper(codePoint); }

std::string ToUpper(std::string_view text) { return MapCharacters(text, u_toupper); }
std::string ToLower(std::string_view text) { return MapCharacters(text, u_tolower); }

// A mismatch gives nullopt, which is unequal to "", so only a match with no text left counts.
bool EqualsIgnoringCase(std::string_view a, std::string_view b) { return AfterIgnoringCase(a, b) == ""; }

bool StartsWithIgnoringCase(std::string_view text, std::string_view start) {
  return AfterIgnoringCase(text, start).has_value();
}

bool ContainsIgnoringCase(std::string_view text, std::string_view part) {
  return Contains(ToUpper(text), ToUpper(part));
}

bool IsBlank(std::string_view text) { return TrimStart(text).empty(); }

std::string_view Trim(std::string_view text) { return TrimEnd(TrimStart(text)); }

std::string_view TrimStart(std::string_view text) {
  // `text` follows `rest` only after white space, so the first other character is kept though
  // `rest` is already past it.
  for (std::string_view rest = text; !rest.empty() && IsWhiteSpace(TakeCodePoint(rest));) text = rest;
  return text;
}

// Scans forwards and remembers where the last character other than white space ended: "a b " keeps
// 3 bytes, a blank text 0.
std::string_view TrimEnd(std::string_view text) {
  std::size_t kept = 0;
  for (std::string_view rest = text; !rest.empty();)
    if (!IsWhiteSpace(TakeCodePoint(rest))) kept = text.size() - rest.size();
  return text.substr(0, kept);
}

std::string_view Trim(std::string_view text, std::string_view characters) {
  return TrimEnd(TrimStart(text, characters), characters);
}

std::string_view TrimStart(std::string_view text, std::string_view characters) {
  // If all characters are trimmed the search gives npos, and substr would throw without the limit.
  return text.substr(std::min(text.find_first_not_of(characters), text.size()));
}

std::string_view TrimEnd(std::string_view text, std::string_view characters) {
  // When nothing is kept, npos + 1 wraps to 0 and the result is empty.
  return text.substr(0, text.find_last_not_of(characters) + 1);
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
  // Relies on Split keeping empty pieces: "a--b" splits into "a", "", "b" and so becomes "a++b".
  return Join(to, Split(text, from));
}

std::vector<std::string> Split(std::string_view text, char separator, EmptyPieces empty) {
  return SplitAtAny(text, {&separator, 1}, empty);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator, EmptyPieces empty) {
  // An empty separator would be found at 0 and remove nothing, so SplitWith would never end.
  const auto find = [separator](std::string_view rest) { return separator.empty() ? rest.npos : rest.find(separator); };
  return SplitWith(text, find, separator.size(), empty);
}

std::vector<std::string> SplitAtAny(std::string_view text, std::string_view separators, EmptyPieces empty) {
  const auto find = [separators](std::string_view rest) { return rest.find_first_of(separators); };
  return SplitWith(text, find, 1, empty);
}

}  // namespace Platform
