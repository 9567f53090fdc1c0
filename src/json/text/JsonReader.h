#pragma once

#include "json/text/JsonScanner.h"

namespace Tevo::Components::Json::Internal {

/// How deep objects and arrays may lie in one another; far above what real data needs.
inline constexpr int MaximumTextDepth = 1000;

/// The grammar. It tells a listener what it meets, each with the byte position `at` where that begins:
///
/// - `Scalar(value, at)`, the value being a nullptr, bool, int32, int64, double or string_view;
/// - `BeginObject(at)`, `Key(name, at)` before each value in it, and `EndObject(memberCount)`;
/// - `BeginArray(at)` and `EndArray(elementCount)`.
///
/// Commas are optional and may be repeated. Texts hold only during the call.
template <class Listener>
class JsonReader {
 public:
  JsonReader(std::string_view text, Listener& listener) : _scanner(text), _listener(listener) {}

  /// Reads one value and leaves what follows it. On failure the scanner stands where the text went wrong.
  bool Read() { return ReadValue(_scanner.LookAhead()); }
  JsonScanner& Scanner() { return _scanner; }
  /// Why the reading failed, for whoever wrote the text.
  std::string_view Problem() const { return _problem; }

 private:
  bool ReadValue(Token token) {
    const std::size_t at = _scanner.Position();
    switch (token) {
      case Token::CurlyOpen: return ReadObject(at);
      case Token::SquaredOpen: return ReadArray(at);
      case Token::String: return ReadString(at);
      case Token::Number: return ReadNumber(at);
      case Token::True:
      case Token::False: _listener.Scalar(token == Token::True, at); break;
      case Token::Null: _listener.Scalar(nullptr, at); break;
      default: return Fail("a value is expected");
    }
    _scanner.Skip(token);
    return true;
  }

  bool ReadString(std::size_t at) {
    std::string_view text;
    if (!_scanner.ReadString(text)) return Fail("a text is malformed");
    _listener.Scalar(text, at);
    return true;
  }

  bool ReadNumber(std::size_t at) {
    JsonScanner::Number number;
    if (!_scanner.ReadNumber(number)) return Fail("a number is malformed or too large");
    std::visit([&](auto value) { _listener.Scalar(value, at); }, number);
    return true;
  }

  bool ReadObject(std::size_t at) {
    if (!Open(Token::CurlyOpen)) return false;
    _listener.BeginObject(at);
    std::size_t count = 0;
    for (Token token; (token = SkipCommas()) != Token::CurlyClose; ++count)
      if (!ReadMember(token)) return false;
    Close(Token::CurlyClose);
    _listener.EndObject(count);
    return true;
  }

  bool ReadMember(Token token) {
    if (token != Token::String) return Fail("a key in quotes or } is expected");
    const std::size_t at = _scanner.Position();
    std::string_view key;
    if (!_scanner.ReadString(key)) return Fail("a key is malformed");
    _listener.Key(key, at);
    if (_scanner.LookAhead() != Token::Colon) return Fail("a colon is expected");
    _scanner.Skip(Token::Colon);
    return ReadValue(_scanner.LookAhead());
  }

  bool ReadArray(std::size_t at) {
    if (!Open(Token::SquaredOpen)) return false;
    _listener.BeginArray(at);
    std::size_t count = 0;
    for (Token token; (token = SkipCommas()) != Token::SquaredClose; ++count)
      if (!ReadValue(token)) return false;
    Close(Token::SquaredClose);
    _listener.EndArray(count);
    return true;
  }

  Token SkipCommas() {
    Token token;
    while ((token = _scanner.LookAhead()) == Token::Comma) _scanner.Skip(token);
    return token;
  }

  bool Open(Token bracket) {
    if (++_depth > MaximumTextDepth) return Fail("values are nested too deeply");
    _scanner.Skip(bracket);
    return true;
  }

  void Close(Token bracket) {
    --_depth;
    _scanner.Skip(bracket);
  }

  bool Fail(std::string_view problem) {
    _problem = _scanner.AtEnd() ? "the text ends too early" : problem;
    return false;
  }

  JsonScanner _scanner;
  Listener& _listener;
  int _depth = 0;
  std::string_view _problem;
};

}  // namespace Tevo::Components::Json::Internal
