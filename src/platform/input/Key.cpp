/*
 * Turns a key's written name into a Key by trying the named keys, then F1 to F12, Space, and a
 * lone capital or digit; whatever else comes gives nullopt.
 */
#include "platform/input/Key.h"

#include <string>

namespace Platform {

std::optional<Key> ParseKey(std::string_view name) {
  constexpr std::string_view FromEscapeOn[] = {"Escape",   "Enter", "Tab",     "Backspace", "Delete", "Left",
                                               "Right",    "Up",    "Down",    "Home",      "End",    "PageUp",
                                               "PageDown", "Shift", "Control", "Alt"};
  // The list must follow the enum from Escape on: "Tab" at index 2 becomes 1 + 2 = 3, Key::Tab.
  for (int i = 0; i < int(std::size(FromEscapeOn)); ++i)
    if (name == FromEscapeOn[i]) return Key(int(Key::Escape) + i);
  for (int key = int(Key::F1); key <= int(Key::F12); ++key)
    if (name.starts_with('F') && name.substr(1) == std::to_string(key - int(Key::F1) + 1)) return Key(key);
  if (name == "Space") return Key::Space;
  if (name.size() == 1 && ((name[0] >= 'A' && name[0] <= 'Z') || (name[0] >= '0' && name[0] <= '9')))
    return Key(name[0]);
  return std::nullopt;
}

}  // namespace Platform
