#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/maths/Color.h"

namespace Platform {

/// A text with its tags taken out and turned into marks on the characters.
struct RichText {
  struct Marks {
    std::optional<Color32> Tint;
    int Link = -1;  ///< Index into `Links`.
  };

  std::u32string Characters;
  std::vector<Marks> MarksOfCharacters;
  std::vector<std::string> Links;

  /// Knows `<color=…>`, `<link=…>`, their closing tags and `<br>`. Anything else is text.
  static RichText Parse(std::string_view text);
  /// Shows tags as they stand.
  static RichText Plain(std::string_view text);
  /// Either of the two, in the memory of the text that it held before.
  void Read(std::string_view text, bool knowsTags);
};

}  // namespace Platform
