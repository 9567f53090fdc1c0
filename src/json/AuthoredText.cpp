#include "json/AuthoredText.h"

#include <algorithm>
#include <set>
#include <utility>

#include "json/text/JsonReader.h"

namespace Tevo::Components::Json {
namespace {

using Platform::Document;
using Platform::DocumentError;
using Kinds = Document::Kinds;

/// Comments become blanks, so that everything else keeps its place.
std::string WithoutComments(std::string_view authored) {
  std::string text(authored);
  bool inQuotes = false;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text[i] == '"') {
      inQuotes = !inQuotes;
    } else if (inQuotes) {
      if (text[i] == '\\') ++i;
    } else if (text[i] == '/' && text[i + 1] == '/') {
      for (; i < text.size() && text[i] != '\n'; ++i) text[i] = ' ';
    }
  }
  return text;
}

class DocumentBuilder {
 public:
  explicit DocumentBuilder(std::string_view text) : _text(text) {}

  void Scalar(std::nullptr_t, std::size_t at) { Append(Kinds::Null, at); }
  void Scalar(bool value, std::size_t at) { Append(Kinds::Bool, at).Integer = value; }
  void Scalar(std::int32_t value, std::size_t at) { Append(Kinds::Integer, at).Integer = value; }
  void Scalar(std::int64_t value, std::size_t at) { Append(Kinds::Integer, at).Integer = value; }
  void Scalar(double value, std::size_t at) { Append(Kinds::Real, at).Real = value; }
  void Scalar(std::string_view value, std::size_t at) { Append(Kinds::Text, at).Text = value; }
  void Key(std::string_view name, std::size_t) { _key = name; }
  void BeginObject(std::size_t at) { Open(Kinds::Record, at); }
  void BeginArray(std::size_t at) { Open(Kinds::List, at); }
  void EndArray(std::size_t) { _open.pop_back(); }

  void EndObject(std::size_t) {
    std::set<std::string_view> keys;
    for (const Document& member : _open.back()->Items) {
      if (!keys.insert(member.Key).second) throw DocumentError(member.Line, "\"" + member.Key + "\" stands twice");
    }
    _open.pop_back();
  }

  /// Positions only ever grow, so the text is counted through once.
  int LineAt(std::size_t position) {
    position = std::clamp(position, _counted, _text.size());
    _line += std::count(_text.begin() + _counted, _text.begin() + position, '\n');
    _counted = position;
    return _line;
  }

  Document Take() { return std::move(_root); }

 private:
  Document& Append(Kinds kind, std::size_t at) {
    Document& value = _open.empty() ? _root : _open.back()->Items.emplace_back();
    value = {.Kind = kind, .Line = LineAt(at), .Key = std::exchange(_key, {})};
    return value;
  }

  void Open(Kinds kind, std::size_t at) {
    if (_open.size() == Document::MaxDepth) throw DocumentError(LineAt(at), "values are nested too deeply");
    _open.push_back(&Append(kind, at));
  }

  std::string_view _text;
  std::size_t _counted = 0;
  int _line = 1;
  Document _root;
  std::vector<Document*> _open;
  std::string _key;
};

}  // namespace

Document ReadAuthoredText(std::string_view authored) {
  const std::string text = WithoutComments(authored);
  DocumentBuilder builder(text);
  Internal::JsonReader reader(text, builder);
  Internal::JsonScanner& scanner = reader.Scanner();
  if (!reader.Read()) throw DocumentError(builder.LineAt(scanner.Position()), std::string(reader.Problem()));
  scanner.LookAhead();
  if (!scanner.AtEnd()) throw DocumentError(builder.LineAt(scanner.Position()), "the text goes on after its end");
  return builder.Take();
}

}  // namespace Tevo::Components::Json
