#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "meta/wallet/Currency.h"
#include "offers/fwd.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// An amount beside the icon of its currency.
class PriceDisplay : public Component {
 public:
  static void Describe(TypeBuilder<PriceDisplay>& type);

  /// {0} is the amount. Nothing to pay reads "Free", without an icon.
  void SetPrice(Currency currency, std::string_view priceTextFormat);
  /// {0} is what the player has, {1} what he needs.
  void SetTokenPrice(Currency currency, int currentTokens, std::string_view priceTextFormat);
  void ForcePriceText(std::string text, bool showIcon);
  void HidePrice() { ForcePriceText("", false); }
  /// Missing while it shows something else than what has to be paid.
  const std::optional<Currency>& Price() const { return _price; }

 private:
  void UpdateIcon(Currency currency);
  void ShowIcon(bool isShown);

  Handle<Label> _priceText;
  // These may be missing.
  Handle<Image> _currencyIcon;
  Handle<UIItemVisualsSystem> _itemVisualsSystem;
  /// The disc behind the icon, which comes and goes with it.
  Handle<SceneObject> _iconBackground;

  std::optional<Currency> _price;
};

}  // namespace Tevo::Vaskor
