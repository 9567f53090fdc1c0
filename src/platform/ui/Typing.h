#pragma once

#include <string>

namespace Platform {

/// Applies this frame's backspace and typed characters to the end of a text of one line.
/// `limit` counts characters; 0 is none.
std::string AfterTyping(std::string_view text, int limit = 0);

/// Whether this frame's keys end the typing.
bool TypingEnds();

}  // namespace Platform
