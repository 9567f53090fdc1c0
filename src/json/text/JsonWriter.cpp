/*
 * Turns a tree of values into JSON text by recursion, appending everything to one string.
 * Containers write their entries through the overloads of Write, and one depth counter serves both
 * the indentation and the nesting limit. Each call of WriteJson takes a new writer, because the
 * finished text is moved out of it and an exception leaves the depth raised.
 */
#include "json/text/JsonWriter.h"

#include <charconv>
#include <cmath>

#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/text/JsonReader.h"
#include "platform/text/Numbers.h"
#include "platform/text/Unicode.h"

namespace Tevo::Components::Json::Internal {
namespace {

// Bytes of multi-byte characters fail this test whether char is signed or not, which keeps the
// output ASCII.
bool NeedsNoEscape(char byte) { return byte >= ' ' && byte <= '~' && byte != '"' && byte != '\\'; }

class JsonWriter {
 public:
  // A negative capacity counts as 0; converted to an unsigned size it would ask for a huge block.
  explicit JsonWriter(Layout layout) : _layout(layout) { _text.reserve(std::max(0, BuilderCapacity.load())); }

  template <class Value>
  std::string TextOf(const Value& value) {
    Write(value);
    return std::move(_text);
  }

 private:
  void Write(const JsonValue& value) {
    using enum JsonValue::Kind;
    switch (value.GetKind()) {
      case Null: _text += "null"; break;
      case Boolean: _text += *value.AsBool() ? "true" : "false"; break;
      case Int32:
      case Int64: WriteInteger(value.ToInt64()); break;
      case Single:
      case Double: WriteFloat(value.ToDouble()); break;
      case String: WriteString(*value.AsString()); break;
      case Dict: Write(*value.AsDict()); break;
      case List: Write(*value.AsList()); break;
    }
  }

  void Write(const JsonDict& dict) {
    Open('{');
    bool isFirst = true;
    for (const auto& [key, value] : dict) {
      BeginEntry(isFirst);
      WriteString(key);
      _text += ':';
      Write(value);
    }
    --_depth;
    // The depth is lowered first, so that the closing brace lines up with the line that opened the
    // dict.
    BreakLine();
    _text += '}';
  }

  void Write(const JsonList& list) {
    Open('[');
    bool isFirst = true;
    for (const JsonValue& element : list) {
      BeginEntry(isFirst);
      Write(element);
    }
    --_depth;
    // An empty list stays [] on one line, whereas an empty dict gets a line break between its
    // braces.
    if (!list.empty()) BreakLine();
    _text += ']';
  }

  // Shares its limit with JsonReader: 1000 levels pass, the next one throws. This also ends the
  // recursion for a tree that contains itself.
  void Open(char bracket) {
    if (++_depth > MaximumTextDepth)
      throw JsonSerializationException("Nesting depth must be less than " + std::to_string(MaximumTextDepth));
    _text += bracket;
  }

  void BeginEntry(bool& isFirst) {
    // The exchange clears the flag and returns its old value, so only the first entry goes without
    // a comma.
    if (!std::exchange(isFirst, false)) _text += ',';
    BreakLine();
  }

  void BreakLine() {
    if (_layout == Layout::Compact) return;
    _text += '\n';
    _text.append(_depth, '\t');
  }

  void WriteInteger(std::int64_t number) {
    // The longest int64, -9223372036854775808, takes 20 characters. No terminator is written, so
    // the length comes from the returned pointer.
    char digits[24];
    _text.append(digits, std::to_chars(digits, std::end(digits), number).ptr - digits);
  }

  void WriteFloat(double number) {
    if (std::isinf(number)) throw JsonSerializationException("Cannot serialize infinity to JSON.");
    if (std::isnan(number)) throw JsonSerializationException("Cannot serialize NaN to JSON.");
    AppendNumber(_text, number, "R", InvariantNumbers());
  }

  // Appends each run of plain bytes at once, then escapes the one character that stopped it. The
  // loop relies on TakeCodePoint shortening `text`.
  void WriteString(std::string_view text) {
    _text += '"';
    while (!text.empty()) {
      std::size_t plain = 0;
      while (plain < text.size() && NeedsNoEscape(text[plain])) ++plain;
      _text.append(text.data(), plain);
      text.remove_prefix(plain);
      if (!text.empty()) WriteEscaped(TakeCodePoint(text));
    }
    _text += '"';
  }

  void WriteEscaped(char32_t character) {
    switch (character) {
      case '"': _text += "\\\""; return;
      case '\\': _text += "\\\\"; return;
      case '\b': _text += "\\b"; return;
      case '\t': _text += "\\t"; return;
      case '\n': _text += "\\n"; return;
      case '\f': _text += "\\f"; return;
      case '\r': _text += "\\r"; return;
    }
    if (character <= 0xFFFF) return WriteCodeUnit(character);
    // Beyond 0xFFFF a character becomes a surrogate pair: 0x1F600 less 0x10000 is 0xF600, whose
    // upper bits 0x3D give d83d, and the low ten bits 0x200 give de00. The subtraction leaves
    // those ten bits unchanged, so the second line can do without it.
    WriteCodeUnit(0xD800 + ((character - 0x10000) >> 10));
    WriteCodeUnit(0xDC00 + (character & 0x3FF));
  }

  void WriteCodeUnit(char32_t unit) {
    _text += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4) _text += "0123456789abcdef"[unit >> shift & 0xF];
  }

  Layout _layout;
  int _depth = 0;
  std::string _text;
};

}  // namespace

std::string WriteJson(const JsonValue& value, Layout layout) { return JsonWriter(layout).TextOf(value); }
std::string WriteJson(const JsonDict& dict, Layout layout) { return JsonWriter(layout).TextOf(dict); }

}  // namespace Tevo::Components::Json::Internal
