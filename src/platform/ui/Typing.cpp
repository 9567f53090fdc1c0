/*
 * Applies one frame of keyboard input to a line of text and its caret. The text is edited as
 * UTF-32, so that the caret and the limit count code points rather than bytes, and is then turned
 * back into UTF-8.
 */
#include "platform/ui/Typing.h"

#include <algorithm>

#include "platform/input/Input.h"
#include "platform/text/Unicode.h"

namespace Platform {
namespace {

constexpr Key EditingKeys[] = {Key::Left, Key::Right, Key::Home, Key::End, Key::Backspace, Key::Delete};

// Expects place <= size, and each step keeps it so; Delete at the end erases nothing. Keys of one
// frame apply in this fixed order, whatever order they were pressed in.
void ApplyKeys(std::u32string& characters, std::size_t& place) {
  if (Input::KeyWasTyped(Key::Left) && place > 0) --place;
  if (Input::KeyWasTyped(Key::Right) && place < characters.size()) ++place;
  if (Input::KeyWasTyped(Key::Home)) place = 0;
  if (Input::KeyWasTyped(Key::End)) place = characters.size();
  if (Input::KeyWasTyped(Key::Backspace) && place > 0) characters.erase(--place, 1);
  if (Input::KeyWasTyped(Key::Delete)) characters.erase(place, 1);
}

}  // namespace

bool SomethingIsTyped() {
  return !Input::TypedText().empty() || TypingEnds() ||
         std::any_of(std::begin(EditingKeys), std::end(EditingKeys), Input::KeyWasTyped);
}

std::string AfterTyping(std::string_view text, Caret& caret, int limit) {
  if (!SomethingIsTyped()) return std::string(text);
  std::u32string characters = ToUtf32(text);
  // Brings AtTheEnd, or an index left over from a longer text, back to the end: 9 in a text of 3
  // becomes 3.
  std::size_t place = std::min<std::size_t>(caret.Index, characters.size());
  ApplyKeys(characters, place);
  for (const char32_t typed : ToUtf32(Input::TypedText())) {
    // Drops control characters. The limit stops insertion but does not shorten a text that is
    // already longer.
    if (typed >= ' ' && (limit <= 0 || std::ssize(characters) < limit)) characters.insert(place++, 1, typed);
  }
  // Storing AtTheEnd instead of the number keeps the caret at the end if the text later grows
  // elsewhere.
  caret.Index = place == characters.size() ? Caret::AtTheEnd : static_cast<int>(place);
  return ToUtf8(characters);
}

bool TypingEnds() { return Input::KeyWentDown(Key::Enter) || Input::KeyWentDown(Key::Escape); }

}  // namespace Platform
