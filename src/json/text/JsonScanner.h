#pragma once

#include <cstdint>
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
    while (_next != _end && (*_next == '\t' || *_next == '\n' || *_next == ' ' || *_next == '\r')) ++_next;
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
  std::optional<std::string_view> ReadString();
  std::optional<Number> ReadNumber();

  /// What had been collected of a string when the text ended inside it.
  std::optional<std::string_view> UnterminatedString() const;

 private:
  Token LookAtWord() const;
  std::string_view ReadPlainRun();
  bool ReadEscape();
  bool ReadUnicodeEscapes();

  const char* _start;
  const char* _next;
  const char* _end;
  std::string _unescaped;
  bool _endedInString = false;
};

}  // namespace Tevo::Components::Json::Internal
