#include "platform/text/RightToLeft.h"

#include <fribidi.h>

#include <algorithm>
#include <numeric>
#include <vector>

#include "platform/text/Text.h"
#include "platform/text/Unicode.h"

namespace Platform {
namespace {

/// A placeholder is ordered as the number that it mostly becomes.
constexpr char32_t PlaceholderStandIn = U'0';

/// One character of the text, or one placeholder, with the tags that are open around it, outermost first.
struct Unit {
  char32_t Character = 0;
  std::string_view Placeholder;
  std::vector<std::string_view> Tags;
};

std::string_view TagName(std::string_view tag) {
  tag = TrimStart(tag, "</");
  return tag.substr(0, tag.find_first_of("=> "));
}

/// The beginning of the text up to and including `closing`; empty when it never comes.
std::string_view Through(std::string_view text, char closing) { return text.substr(0, text.find(closing) + 1); }

std::vector<Unit> ReadUnits(std::string_view text) {
  std::vector<Unit> units;
  std::vector<std::string_view> open;
  while (!text.empty()) {
    const std::string_view tag = text.starts_with('<') ? Through(text, '>') : "";
    const bool opensPlaceholder = text.size() > 1 && text[0] == '{' && IsAsciiDigit(text[1]);
    const std::string_view placeholder = opensPlaceholder ? Through(text, '}') : "";
    if (tag.starts_with("</") && !open.empty()) {
      open.pop_back();
      text.remove_prefix(tag.size());
    } else if (!tag.empty() && IsAsciiLetter(tag[1])) {
      open.push_back(tag);
      text.remove_prefix(tag.size());
    } else if (!placeholder.empty()) {
      units.push_back({PlaceholderStandIn, placeholder, open});
      text.remove_prefix(placeholder.size());
    } else {
      units.push_back({TakeCodePoint(text), {}, open});
    }
  }
  return units;
}

bool IsRightToLeft(char32_t character) { return FRIBIDI_IS_RTL(fribidi_get_bidi_type(character)); }

/// Joins the letters of one line and brings it into display order.
std::vector<Unit> ShapeLine(const std::vector<Unit>& line) {
  const auto count = static_cast<FriBidiStrIndex>(line.size());
  std::vector<FriBidiChar> characters;
  for (const Unit& unit : line) characters.push_back(unit.Character);
  if (std::none_of(characters.begin(), characters.end(), IsRightToLeft)) return line;

  std::vector<FriBidiCharType> types(count);
  std::vector<FriBidiBracketType> brackets(count);
  std::vector<FriBidiLevel> levels(count);
  std::vector<FriBidiArabicProp> joins(count);
  std::vector<FriBidiStrIndex> order(count);
  std::iota(order.begin(), order.end(), 0);
  FriBidiParType direction = FRIBIDI_PAR_RTL;
  constexpr FriBidiFlags Flags = FRIBIDI_FLAGS_DEFAULT | FRIBIDI_FLAGS_ARABIC;

  fribidi_get_bidi_types(characters.data(), count, types.data());
  fribidi_get_bracket_types(characters.data(), count, types.data(), brackets.data());
  if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data()))
    return line;
  fribidi_get_joining_types(characters.data(), count, joins.data());
  fribidi_join_arabic(types.data(), count, levels.data(), joins.data());
  fribidi_shape(Flags, levels.data(), count, joins.data(), characters.data());
  if (!fribidi_reorder_line(Flags, types.data(), count, 0, direction, levels.data(), nullptr, order.data()))
    return line;

  std::vector<Unit> shaped;
  for (FriBidiStrIndex index : order)
    if (characters[index] != FRIBIDI_CHAR_FILL)  // Left behind by the second letter of a ligature.
      shaped.push_back({characters[index], line[index].Placeholder, line[index].Tags});
  return shaped;
}

class Writer {
 public:
  void Write(const Unit& unit) {
    SwitchTags(unit.Tags);
    if (unit.Placeholder.empty())
      AppendCodePoint(_text, unit.Character);
    else
      _text += unit.Placeholder;
  }

  std::string Finish() {
    SwitchTags({});
    return std::move(_text);
  }

 private:
  void SwitchTags(const std::vector<std::string_view>& tags) {
    const std::size_t shared =
        std::mismatch(_open.begin(), _open.end(), tags.begin(), tags.end()).first - _open.begin();
    for (; _open.size() > shared; _open.pop_back()) _text.append("</").append(TagName(_open.back())).append(">");
    while (_open.size() < tags.size()) _text += _open.emplace_back(tags[_open.size()]);
  }

  std::string _text;
  std::vector<std::string_view> _open;
};

}  // namespace

std::string ShapeRightToLeft(std::string_view text) {
  const std::vector<Unit> units = ReadUnits(text);
  Writer writer;
  for (auto start = units.begin(); start != units.end();) {
    const auto end = std::find_if(start, units.end(), [](const Unit& unit) { return unit.Character == '\n'; });
    for (const Unit& unit : ShapeLine({start, end})) writer.Write(unit);
    if (end == units.end()) break;
    writer.Write(*end);
    start = end + 1;
  }
  return writer.Finish();
}

}  // namespace Platform
