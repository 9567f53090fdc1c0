/*
 * Clicks a button when its key goes down, provided that it is the only one offered. Enabled
 * components list themselves in the `Keyboard` module, which tries the first choices for a key and
 * then the second choices. Disabling must take a component off that list, because the list holds
 * plain pointers.
 */
#include "ui/kit/ButtonKey.h"

#include <vector>

#include "platform/input/Input.h"
#include "platform/input/Key.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/inspection/ScreenState.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Components::UI {

namespace {

// The hit at the button's centre must belong to the button or to something inside it, so a button
// covered there does not count.
bool IsWithinReach(const SceneObject& button) {
  const Vector2 middle = ScreenState::AreaOf(button).Center();
  const InterfaceHit hit = ModuleOf<Canvases>().HitAt(middle);
  return hit && hit.Graphic->Owner()->IsWithin(&button) && ScreenState::WholeScreen().Contains(middle);
}

}  // namespace

/// Acts in the phase of the pointers, as a tap does.
struct ButtonKey::Keyboard : Module {
  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Pointers) return;
    for (const Key key : Input::KeysThatWentDown())
      if (!Press(key, false)) Press(key, true);
  }

  /// False when no such button is within reach.
  bool Press(Key key, bool isSecondChoice) const {
    std::vector<TevoButton*> offered;
    for (const ButtonKey* each : Keys) {
      TevoButton* button = each->GetComponent<TevoButton>();
      if (button && each->_isSecondChoice == isSecondChoice && ParseKey(each->_key) == key &&
          IsWithinReach(*each->Owner()))
        offered.push_back(button);
    }
    // Two first choices press nothing, yet still return true, which keeps the second choices from
    // being tried.
    if (offered.size() == 1) offered.front()->Clicked();
    return !offered.empty();
  }

  std::vector<const ButtonKey*> Keys;
};

void ButtonKey::Describe(TypeBuilder<ButtonKey>& type) {
  type.Base<Component>();
  type.Field("_key", &ButtonKey::_key);
  type.Field("_isSecondChoice", &ButtonKey::_isSecondChoice);
}

void ButtonKey::HandleEnable() { ModuleOf<Keyboard>().Keys.push_back(this); }

void ButtonKey::HandleDisable() { std::erase(ModuleOf<Keyboard>().Keys, this); }

}  // namespace Tevo::Components::UI
