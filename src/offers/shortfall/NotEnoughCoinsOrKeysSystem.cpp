/*
 * Opens the offer view with a payload that says which currency is missing and how much. The view
 * reports through the payload's callback, and Dismiss can serve as that callback when closing is
 * all that is needed.
 */
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"

#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void NotEnoughCoinsOrKeysSystem::Describe(TypeBuilder<NotEnoughCoinsOrKeysSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_notEnoughCoinsOrKeysView", &NotEnoughCoinsOrKeysSystem::_notEnoughCoinsOrKeysView, UI::Required());
}

void NotEnoughCoinsOrKeysSystem::Show(CurrencyType currencyType, int amountNeeded, Action<bool> callback) {
  const auto payload = std::make_shared<NotEnoughCoinsOrKeysStateInfo>();
  payload->AmountNeeded = amountNeeded;
  payload->CurrencyType = currencyType;
  payload->Callback = std::move(callback);
  _notEnoughCoinsOrKeysView->NavigateToHere(payload);
}

// Goes back from whatever view is current, so call it only while the offer is in front.
void NotEnoughCoinsOrKeysSystem::Dismiss() { UI::UIManager::Instance()->NavigationManager()->GoBack(); }

}  // namespace Tevo::Vaskor
