#pragma once

#include "core/systems/SystemAsset.h"
#include "meta/wallet/Currency.h"
#include "platform/events/Action.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct NotEnoughOtherCurrencyStateInfo : UI::StateInfo {
  Vaskor::CurrencyType CurrencyType = Vaskor::CurrencyType::None;
  /// Called with true when the player has bought or earned some. May be empty.
  Action<bool> Callback;
};

/// Opens the offer for a player who lacks boards, boosters or tokens. Its name is stored with this spelling.
class NotEnoughOtherCurrecySystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<NotEnoughOtherCurrecySystem>& type);

  /// Pauses a run first.
  void Show(CurrencyType currencyType, Action<bool> callback, bool queueNavigation);
  void Show(Currency currency, Action<bool> callback, bool queueNavigation) {
    Show(currency.CurrencyType, std::move(callback), queueNavigation);
  }

 private:
  Handle<UI::ViewConfig> _notEnoughOtherCurrencyView;
  Handle<Common::EventChannel> _pauseEvent;
  Handle<Common::BoolVariable> _isInPlayVariable;
};

}  // namespace Tevo::Vaskor
