/*
 * Splits marked-up text into bare characters and a parallel list of marks. Read empties the lists
 * and runs a Reader over the text, which at every step takes either a whole tag or one code point.
 * Open tints form a stack and the open link is a single index, and Add copies the present state of
 * both onto the character.
 */
#include "platform/ui/fonts/RichText.h"

#include "platform/text/Unicode.h"

namespace Platform {
namespace {

/// The value of a tag such as `link="terms"`, without its quotes.
std::optional<std::string_view> ValueOf(std::string_view tag, std::string_view name) {
  // The equals sign must follow at once, so `colors=red` is not taken for `color`.
  if (!tag.starts_with(name) || !tag.substr(name.size()).starts_with('=')) return std::nullopt;
  const std::string_view value = tag.substr(name.size() + 1);
  const bool isQuoted = value.size() >= 2 && value.front() == value.back() && (value[0] == '"' || value[0] == '\'');
  return isQuoted ? value.substr(1, value.size() - 2) : value;
}

class Reader {
 public:
  explicit Reader(RichText& result) : _result(result) {}

  void Read(std::string_view text, bool knowsTags) {
    while (!text.empty()) {
      // TakeTag leaves the text untouched when it fails, so the bracket is then added as an
      // ordinary character.
      if (!knowsTags || !TakeTag(text)) Add(TakeCodePoint(text));
    }
  }

 private:
  void Add(char32_t character) {
    // Windows line ends thus leave a single '\n'.
    if (character == '\r') return;
    _result.Characters += character == '\t' ? ' ' : character;
    _result.MarksOfCharacters.push_back({_tints.empty() ? std::nullopt : std::optional(_tints.back()), _link});
  }

  bool TakeTag(std::string_view& text) {
    if (text.front() != '<') return false;
    // Stops at either bracket: in `1 < 2<br>` the first '<' meets another before any '>' and stays
    // text, while the break is still read.
    const size_t end = text.find_first_of("<>", 1);
    if (end == text.npos || text[end] != '>' || !Apply(text.substr(1, end - 1))) return false;
    text.remove_prefix(end + 1);
    return true;
  }

  bool Apply(std::string_view tag) {
    if (const auto colorText = ValueOf(tag, "color")) {
      const std::optional<Color> color = ParseColor(*colorText);
      // A colour that cannot be parsed leaves its tag visible in the text.
      if (!color) return false;
      _tints.push_back(*color);
    } else if (const auto id = ValueOf(tag, "link")) {
      // The index is taken before the link is appended. Links do not nest: a new one replaces the
      // open one, and `</link>` leaves none.
      _link = static_cast<int>(_result.Links.size());
      _result.Links.emplace_back(*id);
    } else if (tag == "/color") {
      if (!_tints.empty()) _tints.pop_back();
    } else if (tag == "/link") {
      _link = -1;
    } else if (tag == "br") {
      Add('\n');
    } else {
      return false;
    }
    return true;
  }

  RichText& _result;
  std::vector<Color32> _tints;
  int _link = -1;
};

}  // namespace

RichText RichText::Parse(std::string_view text) {
  RichText parsed;
  parsed.Read(text, true);
  return parsed;
}

RichText RichText::Plain(std::string_view text) {
  RichText plain;
  plain.Read(text, false);
  return plain;
}

void RichText::Read(std::string_view text, bool knowsTags) {
  Characters.clear();
  MarksOfCharacters.clear();
  Links.clear();
  Reader(*this).Read(text, knowsTags);
}

}  // namespace Platform
