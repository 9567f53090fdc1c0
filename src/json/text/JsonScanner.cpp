#include "json/text/JsonScanner.h"

#include <array>
#include <charconv>

#include "platform/text/Unicode.h"

namespace Tevo::Components::Json::Internal {
namespace {

using Number = JsonScanner::Number;

constexpr auto ContinuesNumber = [] {
  std::array<bool, 256> table{};
  for (const unsigned char character : std::string_view("0123456789+-.abcdefABCDEFxX")) table[character] = true;
  return table;
}();

/// `nullopt` unless the whole text is such a number, and fits.
template <class T, class... Base>
std::optional<T> ParseWhole(std::string_view text, Base... base) {
  T value{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base...);
  return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

/// The digits are a bit pattern, so 0xFFFFFFFF is -1.
std::optional<Number> ParseHex(std::string_view digits) {
  const auto bits = ParseWhole<std::uint64_t>(digits, 16);
  if (!bits) return std::nullopt;
  if (digits.size() <= 8) return static_cast<std::int32_t>(*bits);
  return static_cast<std::int64_t>(*bits);
}

std::optional<Number> ParseFloat(std::string_view text) {
  if (const auto value = ParseWhole<double>(text)) return *value;
  // What is too small for a double is zero; only what is too large is refused.
  const auto wide = ParseWhole<long double>(text);
  if (wide && *wide > -1 && *wide < 1) return 0.0;
  return std::nullopt;
}

std::optional<Number> ParseHexOrFloat(std::string_view text) {
  if (text.size() > 2 && text[0] == '0' && (text[1] == 'x' || text[1] == 'X')) return ParseHex(text.substr(2));
  for (const char character : text)
    if (character == '.' || character == 'e' || character == 'E') return ParseFloat(text);
  return std::nullopt;
}

}  // namespace

Token JsonScanner::LookAtWord() const {
  const std::string_view rest(_next, _end);
  if (rest.starts_with("false")) return Token::False;
  if (rest.starts_with("true")) return Token::True;
  return rest.starts_with("null") ? Token::Null : Token::None;
}

bool JsonScanner::ReadNumber(Number& number) {
  std::int64_t whole = 0;
  const auto [digitsEnd, error] = std::from_chars(_next, _end, whole);
  const char* end = digitsEnd;
  while (end != _end && ContinuesNumber[static_cast<unsigned char>(*end)]) ++end;
  if (error == std::errc() && end == digitsEnd)
    number = whole;
  else if (const auto other = ParseHexOrFloat({_next, end}))
    number = *other;
  else
    return false;
  _next = end;
  return true;
}

/// Goes on from a backslash to the closing quote; `text` is what came before, and becomes the whole.
bool JsonScanner::ReadEscapedRest(std::string_view& text) {
  _unescaped = text;
  while (!AtEnd() && *_next == '\\') {
    if (!ReadEscape()) return false;
    _unescaped += ReadPlainRun();
  }
  text = _unescaped;
  _endedInString = AtEnd();
  return !_endedInString;
}

bool JsonScanner::ReadEscape() {
  if (++_next == _end) return true;
  switch (const char letter = *_next++) {
    case '"':
    case '\\':
    case '/': _unescaped += letter; break;
    case 'b': _unescaped += '\b'; break;
    case 'f': _unescaped += '\f'; break;
    case 'n': _unescaped += '\n'; break;
    case 'r': _unescaped += '\r'; break;
    case 't': _unescaped += '\t'; break;
    case 'u': return ReadUnicodeEscapes();
    default:  // An unknown escape is dropped, with all bytes of its character.
      while (!AtEnd() && IsContinuationByte(*_next)) ++_next;
  }
  return true;
}

/// Takes a whole run of such escapes, because two of them may be the halves of one character.
bool JsonScanner::ReadUnicodeEscapes() {
  std::u16string units;
  while (_end - _next >= 4) {
    const auto unit = ParseWhole<std::uint16_t>({_next, 4}, 16);
    if (!unit) return false;
    units += *unit;
    _next += 4;
    if (!std::string_view(_next, _end).starts_with("\\u")) {
      _unescaped += ToUtf8(units);
      return true;
    }
    _next += 2;
  }
  _unescaped += ToUtf8(units);
  _next = _end;
  return true;
}

std::optional<std::string_view> JsonScanner::UnterminatedString() const {
  return _endedInString ? std::optional<std::string_view>(_unescaped) : std::nullopt;
}

}  // namespace Tevo::Components::Json::Internal
