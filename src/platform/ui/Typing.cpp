#include "platform/ui/Typing.h"

#include "platform/input/Input.h"
#include "platform/text/Unicode.h"

namespace Platform {

std::string AfterTyping(std::string_view text, int limit) {
  const bool erases = Input::KeyWasTyped(Key::Backspace);
  if (!erases && Input::TypedText().empty()) return std::string(text);
  std::u32string characters = ToUtf32(text);
  if (erases && !characters.empty()) characters.pop_back();
  for (const char32_t typed : ToUtf32(Input::TypedText())) {
    if (typed >= ' ' && (limit <= 0 || characters.size() < static_cast<size_t>(limit))) characters += typed;
  }
  return ToUtf8(characters);
}

bool TypingEnds() { return Input::KeyWentDown(Key::Enter) || Input::KeyWentDown(Key::Escape); }

}  // namespace Platform
