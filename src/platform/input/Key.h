#pragma once

#include <optional>
#include <string_view>

namespace Platform {

/// Letters and digits are their upper-case characters: `Key('W')`.
enum class Key {
  /// Also the back key.
  Escape = 1,
  Enter,
  Tab,
  Backspace,
  Delete,
  Left,
  Right,
  Up,
  Down,
  Home,
  End,
  PageUp,
  PageDown,
  Shift,
  Control,
  Alt,
  Space = ' ',
  /// The other function keys follow it.
  F1 = 'Z' + 1,
  F12 = F1 + 11,
};

inline constexpr int KeyCount = int(Key::F12) + 1;

/// Reads names such as "Escape", "Left", "W", "7" and "F5".
std::optional<Key> ParseKey(std::string_view name);

}  // namespace Platform
