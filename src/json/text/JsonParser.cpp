/*
 * Builds a tree of values from a JSON text. JsonReader walks the grammar and calls DomBuilder,
 * which folds finished containers bottom-up on two stacks until one value is left. The outcome
 * stays in thread-local variables that the getters read, so ask on the thread that decoded, before
 * its next decode.
 */
#include "json/text/JsonParser.h"

#include <algorithm>
#include <forward_list>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/text/JsonReader.h"
#include "log/Log.h"
#include "platform/text/Unicode.h"

namespace Tevo::Components::Json::Internal {
namespace {

constexpr std::size_t SnippetBefore = 5;
constexpr std::size_t SnippetAfter = 15;

thread_local int lastErrorIndex = -1;
thread_local std::string lastErrorSnippet;

/// Keeps keys and values on stacks until their container ends, so that each container is allocated once.
class DomBuilder {
 public:
  explicit DomBuilder(std::string_view text) : _text(text) {}

  template <class Value>
  void Scalar(Value value, std::size_t) {
    _values.emplace_back(value);
  }
  // A name without escapes is a view into the text, one byte behind its opening quote. An
  // unescaped one lies in the scanner's buffer, which later strings overwrite, so it is copied
  // into a list whose nodes stay put while it grows.
  void Key(std::string_view name, std::size_t at) {
    const bool liesInText = name.data() == _text.data() + at + 1;
    _keys.emplace_back(liesInText ? name.data() : _unescapedKeys.emplace_front(name).data(), name.size());
  }
  void BeginObject(std::size_t) {}
  void BeginArray(std::size_t) {}

  // Inner containers have already shrunk to one value each, so the last `count` entries are this
  // object's own. In {"a":1,"b":[2,3]} EndArray(2) turns 1, 2, 3 into 1 and a list, and
  // EndObject(2) takes those two.
  void EndObject(std::size_t count) {
    auto dict = std::make_shared<JsonDict>(count);
    const auto keys = _keys.end() - count;
    const auto values = _values.end() - count;
    for (std::size_t i = 0; i < count; ++i) dict->Set(keys[i], std::move(values[i]));
    _keys.erase(keys, _keys.end());
    _values.erase(values, _values.end());
    _values.emplace_back(std::move(dict));
  }

  void EndArray(std::size_t count) {
    auto list = std::make_shared<JsonList>();
    const auto values = _values.end() - count;
    list->assign(std::make_move_iterator(values), std::make_move_iterator(_values.end()));
    _values.erase(values, _values.end());
    _values.emplace_back(std::move(list));
  }

  // Valid only after a successful Read, when exactly the outermost value is left.
  JsonValue TakeResult() { return std::move(_values.back()); }

 private:
  std::string_view _text;
  std::forward_list<std::string> _unescapedKeys;
  std::vector<std::string_view> _keys;
  std::vector<JsonValue> _values;
};

std::string SnippetAround(std::string_view text, std::size_t index) {
  const auto isInsideCharacter = [&](std::size_t at) { return at < text.size() && IsContinuationByte(text[at]); };
  std::size_t first = index - std::min(index, SnippetBefore);
  // `end` is exclusive: index 2 in 30 bytes gives bytes 0 to 17. The loops below then drop
  // characters cut at either edge.
  std::size_t end = std::min(text.size(), index + SnippetAfter + 1);
  while (first < end && isInsideCharacter(first)) ++first;
  while (end > first && isInsideCharacter(end)) --end;
  return std::string(text.substr(first, end - first));
}

// Relies on the order of Token: all that stands from String on must begin a value.
bool BeginsValue(Token token) {
  return token == Token::CurlyOpen || token == Token::SquaredOpen || token >= Token::String;
}

}  // namespace

JsonValue JsonParser::DeserializeDom(std::string_view json) {
  DomBuilder builder(json);
  JsonReader reader(json, builder);
  // Asked before Read, which moves the scanner. Looking ahead passes only white space, so Read
  // meets the same token.
  const bool hasValue = BeginsValue(reader.Scanner().LookAhead());
  if (reader.Read()) {
    lastErrorIndex = -1;
    return builder.TakeResult();
  }
  if (const auto collected = reader.Scanner().UnterminatedString())
    Log::Json.LogFormat("Failed parsing after accumulating '{0}' ({1})", *collected, Utf16Length(*collected));
  const std::size_t index = hasValue ? reader.Scanner().Position() : 0;
  // Clamped, so that a huge position cannot turn negative and pass for the -1 of a success.
  lastErrorIndex = static_cast<int>(std::min<std::size_t>(index, INT32_MAX));
  lastErrorSnippet = SnippetAround(json, index);
  return {};
}

int JsonParser::GetLastErrorIndex() { return lastErrorIndex; }

std::string JsonParser::GetLastErrorSnippet() { return LastDecodeSuccessful() ? std::string() : lastErrorSnippet; }

}  // namespace Tevo::Components::Json::Internal
