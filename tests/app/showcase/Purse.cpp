/*
 * Raises a total at once and lets the number on the label run after it for one second.
 */
#include "app/showcase/Purse.h"

#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Showcase {

void Purse::Describe(TypeBuilder<Purse>& type) {
  type.Base<Component>();
  type.Field("_label", &Purse::_label);
  type.Field("_coins", &Purse::_coins);
  type.Operation("Add", &Purse::Add);
}

void Purse::Add(int coins) {
  constexpr float CountingSeconds = 1;
  _coins += coins;
  // Without this the old count would go on writing the label beside the new one, which starts from
  // the number now on display.
  _counting.Kill();
  _counting = Tweens::FromTo(this, _shown, _coins, CountingSeconds, [this](int shown) { Show(shown); });
}

void Purse::Show(int coins) {
  _shown = coins;
  _label->SetText(std::to_string(coins));
}

}  // namespace Tevo::Showcase
