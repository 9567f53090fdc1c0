/*
 * Compares the price with the player's wallet in each late frame and switches the button's style
 * when the answer changes. Without a price or a profile the button counts as affordable.
 */
#include "offers/products/TooPoorCue.h"

#include <utility>

#include "controllers/Hub.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/PriceDisplay.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void TooPoorCue::Describe(TypeBuilder<TooPoorCue>& type) {
  type.Base<Component>();
  type.Field("_priceDisplay", &TooPoorCue::_priceDisplay, UI::Required());
  type.Field("_button", &TooPoorCue::_button, UI::Required());
  type.Field("_tooPoorStyle", &TooPoorCue::_tooPoorStyle, UI::Required());
}

void TooPoorCue::HandleLateFrame() {
  const std::optional<Currency>& price = _priceDisplay->Price();
  const auto profile = Hub::Profile();
  const bool isTooPoor = price && profile && !profile->Wallet.CanAfford(*price);
  // The saved style doubles as the flag for the poor state, so the button's own style is read only
  // on the change and never overwritten by the poor one.
  if (isTooPoor == static_cast<bool>(_affordableStyle)) return;
  if (isTooPoor) _affordableStyle = _button->Style();
  _button->SetStyle(isTooPoor ? _tooPoorStyle : std::exchange(_affordableStyle, nullptr));
}

}  // namespace Tevo::Vaskor
