#pragma once

#include "meta/wallet/Currency.h"
#include "offers/products/ProductWidget.h"

namespace Tevo::Vaskor {

/// A pack of a currency, which also says how much of it the player has.
class CurrencyProductWidget : public ProductWidget {
 public:
  static void Describe(TypeBuilder<CurrencyProductWidget>& type);

  void SetProductItemVisuals(const Product& product) override;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  void HandleCurrencyUpdated(const Currency& currency, int delta);

  /// May be missing.
  Handle<Label> _ownedCurrencyText;

  CurrencyType _currencyType = CurrencyType::None;
  /// Whose wallet it listens to; the hub may have another by now.
  std::weak_ptr<ProfileState> _profile;
};

}  // namespace Tevo::Vaskor
