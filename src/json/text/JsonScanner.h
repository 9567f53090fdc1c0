#pragma once

#include <bit>
#include <cstdint>
#include <cstring>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

#include "json/fwd.h"

namespace Tevo::Components::Json::Internal {

enum class Token {
  None,
  CurlyOpen,
  CurlyClose,
  SquaredOpen,
  SquaredClose,
  Colon,
  Comma,
  String,
  Number,
  True,
  False,
  Null
};

/// Cuts a JSON text into its tokens. After a failure the position is that of the offending character.
class JsonScanner {
 public:
  using Number = std::variant<std::int32_t, std::int64_t, double>;

  explicit JsonScanner(std::string_view text) : _start(text.data()), _next(_start), _end(_start + text.size()) {}

  /// In bytes from the start of the text.
  std::size_t Position() const { return _next - _start; }
  bool AtEnd() const { return _next == _end; }

  /// Skips white space and tells what stands behind it.
  Token LookAhead() {
    SkipWhiteSpace();
    if (_next == _end) return Token::None;
    switch (*_next) {
      case '"': return Token::String;
      case ':': return Token::Colon;
      case ',': return Token::Comma;
      case '{': return Token::CurlyOpen;
      case '}': return Token::CurlyClose;
      case '[': return Token::SquaredOpen;
      case ']': return Token::SquaredClose;
      default: return *_next == '-' || (*_next >= '0' && *_next <= '9') ? Token::Number : LookAtWord();
    }
  }

  /// Passes the mark or word that LookAhead has just seen.
  void Skip(Token token) { _next += token == Token::False ? 5 : token == Token::True || token == Token::Null ? 4 : 1; }
  /// The text holds until the next call.
  bool ReadString(std::string_view& text) {
    Skip(Token::String);
    text = ReadPlainRun();
    if ((AtEnd() || *_next == '\\') && !ReadEscapedRest(text)) return false;
    Skip(Token::String);
    return true;
  }
  bool ReadNumber(Number& number);

  /// What had been collected of a string when the text ended inside it.
  std::optional<std::string_view> UnterminatedString() const;

 private:
  /// Sets the top bit of the lowest byte of `word` that equals `character`; higher bytes may be marked wrongly.
  static std::uint64_t MarkByte(std::uint64_t word, char character) {
    constexpr std::uint64_t Ones = 0x0101010101010101;
    const std::uint64_t difference = word ^ (Ones * character);
    return (difference - Ones) & ~difference & (Ones << 7);
  }

  /// The first quote or backslash, sought eight bytes at a time.
  static const char* FindQuoteOrEscape(const char* next, const char* end) {
    static_assert(std::endian::native == std::endian::little);
    for (std::uint64_t word; end - next >= 8; next += 8) {
      std::memcpy(&word, next, 8);
      if (const std::uint64_t marks = MarkByte(word, '"') | MarkByte(word, '\\'))
        return next + std::countr_zero(marks) / 8;
    }
    while (next != end && *next != '"' && *next != '\\') ++next;
    return next;
  }

  std::string_view ReadPlainRun() {
    const char* first = _next;
    _next = FindQuoteOrEscape(first, _end);
    return {first, _next};
  }

  void SkipWhiteSpace() {
    const char* next = _next;  // A local, or the member would be stored anew for every character.
    while (next != _end && *next <= ' ' && (*next == '\t' || *next == '\n' || *next == ' ' || *next == '\r')) ++next;
    _next = next;
  }

  Token LookAtWord() const;
  bool ReadEscapedRest(std::string_view& text);
  bool ReadEscape();
  bool ReadUnicodeEscapes();

  const char* _start;
  const char* _next;
  const char* _end;
  std::string _unescaped;
  bool _endedInString = false;
};

}  // namespace Tevo::Components::Json::Internal
