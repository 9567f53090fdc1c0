/*
 * Turns preference values into lines of text and back. ToText writes a line through LineOf for
 * each entry, and ReadText splits the text and gives each non-empty line to ReadLine. Escaped and
 * Unescaped must stay exact inverses, for both directions rely on tabs and line breaks occurring
 * only as separators.
 */
#include "platform/storage/PreferencesText.h"

#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform::Preferences {
namespace {

// Paired by index with Letters, so both must keep the same order and length: a tab is found at 1
// and written as a backslash and Letters[1], a t.
constexpr std::string_view Special = "\\\t\n\r";
constexpr std::string_view Letters = "\\tnr";

std::string Escaped(std::string_view text) {
  std::string escaped;
  for (const char character : text) {
    const std::size_t index = Special.find(character);
    if (index != Special.npos) escaped += '\\';
    escaped += index == Special.npos ? character : Letters[index];
  }
  return escaped;
}

std::optional<std::string> Unescaped(std::string_view escaped) {
  std::string text;
  for (std::size_t i = 0; i < escaped.size(); ++i) {
    if (escaped[i] != '\\') {
      text += escaped[i];
      continue;
    }
    // Steps on to the character after the backslash; a backslash at the very end or before an
    // unknown letter makes the whole text unreadable.
    const std::size_t index = ++i < escaped.size() ? Letters.find(escaped[i]) : Letters.npos;
    if (index == Letters.npos) return std::nullopt;
    text += Special[index];
  }
  return text;
}

std::string LineOf(const std::string& key, const Value& value) {
  if (const int* number = std::get_if<int>(&value)) return Join("\t", {"int", Escaped(key), std::to_string(*number)});
  if (const float* number = std::get_if<float>(&value))
    return Join("\t", {"float", Escaped(key), ShortestText(*number)});
  return Join("\t", {"text", Escaped(key), Escaped(std::get<std::string>(value))});
}

std::optional<Value> ValueOf(std::string_view kind, std::string_view text) {
  if (kind == "int") return TryParseNumber<int>(text);
  if (kind == "float") return TryParseNumber<float>(text);
  if (kind == "text") return Unescaped(text);
  return std::nullopt;
}

bool ReadLine(std::string_view line, Values& values) {
  const std::vector<std::string> columns = Split(line, '\t');
  if (columns.size() != 3) return false;
  const std::optional<std::string> key = Unescaped(columns[1]);
  const std::optional<Value> value = ValueOf(columns[0], columns[2]);
  // Stored only when both parts were read, so a bad line changes nothing; a key that is already
  // there gets the new value.
  if (key && value) values[*key] = *value;
  return key && value;
}

}  // namespace

std::string ToText(const Values& values) {
  std::string text;
  for (const auto& [key, value] : values) text += LineOf(key, value) + '\n';
  return text;
}

int ReadText(std::string_view text, Values& values) {
  int firstBadLine = 0;
  int number = 0;
  for (const std::string& line : Split(text, '\n')) {
    ++number;
    if (!line.empty() && !ReadLine(line, values) && firstBadLine == 0) firstBadLine = number;
  }
  return firstBadLine;
}

}  // namespace Platform::Preferences
