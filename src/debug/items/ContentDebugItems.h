/*
 * Declares two debug components that act on state in the Hub: one mirrors four flags as toggles,
 * the other adds an authored amount of one currency.
 */
#pragma once

#include "meta/wallet/Currency.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows or unlocks every character and board, until the game ends.
class ContentDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<ContentDebugItem>& type);

  // The argument is the state wanted, not a request to flip: two calls with true leave the flag
  // on.
  void ToggleDisplayAllCharacters(bool isOn);
  void ToggleUnlockAllCharacters(bool isOn);
  void ToggleDisplayAllBoards(bool isOn);
  void ToggleUnlockAllBoards(bool isOn);

 private:
  void HandleStart() override;

  Handle<UI::ToggleButton> _displayCharactersToggle, _unlockCharactersToggle, _displayBoardsToggle, _unlockBoardsToggle;
};

class AddCurrencyButton : public Component {
 public:
  static void Describe(TypeBuilder<AddCurrencyButton>& type);

  void AddCurrency();

 private:
  CurrencyType _currencyType = CurrencyType::None;
  int _addedAmount = 1;
};

}  // namespace Tevo::Vaskor
