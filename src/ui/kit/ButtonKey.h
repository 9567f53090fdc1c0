#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Lets a key press the `TevoButton` on its object, where a finger could reach it. When several buttons have the key,
/// none is the obvious one, and nothing happens.
class ButtonKey : public Component {
 public:
  static void Describe(TypeBuilder<ButtonKey>& type);

 private:
  struct Keyboard;

  void HandleEnable() override;
  void HandleDisable() override;

  /// As ParseKey reads it: "Enter", "Q".
  std::string _key;
  /// The key presses this button only while no other has it.
  bool _isSecondChoice = false;
};

}  // namespace Tevo::Components::UI
