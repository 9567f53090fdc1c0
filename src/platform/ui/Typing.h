#pragma once

#include <limits>
#include <string>

namespace Platform {

/// Where typing goes in a text of one line: before the character of this index, or at the end when there is none.
struct Caret {
  static constexpr int AtTheEnd = std::numeric_limits<int>::max();
  int Index = AtTheEnd;
};

/// Whether this frame's keys edit a text, move its caret or end the typing.
bool SomethingIsTyped();

/// Applies this frame's typed characters, erasing keys and caret keys. `limit` counts characters; 0 is none.
std::string AfterTyping(std::string_view text, Caret& caret, int limit = 0);

/// Whether this frame's keys end the typing.
bool TypingEnds();

}  // namespace Platform
