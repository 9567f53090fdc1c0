/*
 * Lets testers show or unlock all characters and boards, and add currency. The four flags live in
 * the Hub's character and board controllers, and the component keeps no copy: HandleStart brings
 * the toggles in line with them, and each toggle operation writes one flag and then refreshes its
 * controller. The currency button works on the profile's wallet and saves afterwards.
 */
#include "debug/items/ContentDebugItems.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {

void ContentDebugItem::Describe(TypeBuilder<ContentDebugItem>& type) {
  type.Base<Component>();
  type.Field("_displayCharactersToggle", &ContentDebugItem::_displayCharactersToggle, UI::Required());
  type.Field("_unlockCharactersToggle", &ContentDebugItem::_unlockCharactersToggle, UI::Required());
  type.Field("_displayBoardsToggle", &ContentDebugItem::_displayBoardsToggle, UI::Required());
  type.Field("_unlockBoardsToggle", &ContentDebugItem::_unlockBoardsToggle, UI::Required());
  type.Operation("ToggleDisplayAllCharacters", &ContentDebugItem::ToggleDisplayAllCharacters);
  type.Operation("ToggleUnlockAllCharacters", &ContentDebugItem::ToggleUnlockAllCharacters);
  type.Operation("ToggleDisplayAllBoards", &ContentDebugItem::ToggleDisplayAllBoards);
  type.Operation("ToggleUnlockAllBoards", &ContentDebugItem::ToggleUnlockAllBoards);
}

void ContentDebugItem::HandleStart() {
  // The flags belong to the controllers, so they may have been set before this component started.
  // The toggles take over what they find.
  _displayCharactersToggle->SilentToggle(Hub::Characters().DebugAllCharactersVisible);
  _unlockCharactersToggle->SilentToggle(Hub::Characters().DebugAllCharactersUnlocked);
  _displayBoardsToggle->SilentToggle(Hub::Boards().DebugAllBoardsVisible);
  _unlockBoardsToggle->SilentToggle(Hub::Boards().DebugAllBoardsUnlocked);
}

void ContentDebugItem::ToggleDisplayAllCharacters(bool isOn) {
  Hub::Characters().DebugAllCharactersVisible = isOn;
  // Has to follow the write, so that the refresh works with the new flag. The same order holds in
  // the three operations below.
  Hub::Characters().ForceRefreshAvailableCharacters();
}

void ContentDebugItem::ToggleUnlockAllCharacters(bool isOn) {
  // Leaves DebugAllCharactersVisible as it is, so showing and unlocking can be switched
  // separately.
  Hub::Characters().DebugAllCharactersUnlocked = isOn;
  Hub::Characters().ForceRefreshAvailableCharacters();
}

void ContentDebugItem::ToggleDisplayAllBoards(bool isOn) {
  Hub::Boards().DebugAllBoardsVisible = isOn;
  // Boards have a controller and a refresh of their own; the characters are not touched.
  Hub::Boards().ForceRefreshAvailableBoards();
}

void ContentDebugItem::ToggleUnlockAllBoards(bool isOn) {
  Hub::Boards().DebugAllBoardsUnlocked = isOn;
  Hub::Boards().ForceRefreshAvailableBoards();
}

void AddCurrencyButton::Describe(TypeBuilder<AddCurrencyButton>& type) {
  type.Base<Component>();
  // Type and amount are both authored, so one class serves buttons for different currencies and
  // sums.
  type.Field("_currencyType", &AddCurrencyButton::_currencyType);
  type.Field("_addedAmount", &AddCurrencyButton::_addedAmount);
  type.Operation("AddCurrency", &AddCurrencyButton::AddCurrency);
}

void AddCurrencyButton::AddCurrency() {
  Hub::Profile()->Wallet.AddCurrency(_currencyType, _addedAmount);
  // Has to come after AddCurrency, or the saved profile would lack the new amount.
  GameStateManager::Instance().SaveProfileLocally(false);
}

}  // namespace Tevo::Vaskor
