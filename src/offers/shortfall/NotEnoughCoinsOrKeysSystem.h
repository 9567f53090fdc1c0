#pragma once

#include "core/systems/SystemAsset.h"
#include "meta/wallet/Currency.h"
#include "platform/events/Action.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct NotEnoughCoinsOrKeysStateInfo : UI::StateInfo {
  /// What is still missing.
  int AmountNeeded = 0;
  Vaskor::CurrencyType CurrencyType = Vaskor::CurrencyType::Coins;
  /// Called with true when that is covered now. It has to close the offer.
  Action<bool> Callback;
};

/// Opens the offer for a player who lacks coins or keys.
class NotEnoughCoinsOrKeysSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<NotEnoughCoinsOrKeysSystem>& type);

  void Show(CurrencyType currencyType, int amountNeeded, Action<bool> callback);
  void Dismiss();

 private:
  Handle<UI::ViewConfig> _notEnoughCoinsOrKeysView;
};

}  // namespace Tevo::Vaskor
