/*
 * Shows the player's balance on a currency pack and keeps it up to date. SetProductItemVisuals
 * finds out which currency the product gives and writes the first amount; while the widget is
 * enabled, the wallet's event rewrites it when that same currency changes.
 */
#include "offers/products/CurrencyProductWidget.h"

#include "controllers/Hub.h"
#include "meta/data/ProductData.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Vaskor {

void CurrencyProductWidget::Describe(TypeBuilder<CurrencyProductWidget>& type) {
  type.Base<ProductWidget>();
  type.Field("_ownedCurrencyText", &CurrencyProductWidget::_ownedCurrencyText);
}

void CurrencyProductWidget::HandleEnable() {
  const auto profile = Hub::Profile();
  // Without the label there is no subscription, which is why HandleCurrencyUpdated can use the
  // label unchecked.
  if (!_ownedCurrencyText || !profile) return;
  _profile = profile;
  profile->Wallet.CurrencyUpdated.Add(this, &CurrencyProductWidget::HandleCurrencyUpdated);
}

void CurrencyProductWidget::HandleDisable() {
  // Once the profile is gone, lock gives null and nothing is left to unsubscribe from.
  if (const auto profile = _profile.lock())
    profile->Wallet.CurrencyUpdated.Remove(this, &CurrencyProductWidget::HandleCurrencyUpdated);
}

void CurrencyProductWidget::SetProductItemVisuals(const Product& product) {
  ProductWidget::SetProductItemVisuals(product);
  if (!_ownedCurrencyText) return;
  // An id that names no currency counts as None.
  _currencyType = Currency::TryToCurrency(product->GetMainItemId()).value_or(CurrencyType::None);
  _ownedCurrencyText->SetText(std::to_string(Hub::Profile()->Wallet.GetCurrency(_currencyType)));
}

void CurrencyProductWidget::HandleCurrencyUpdated(const Currency& currency, int) {
  if (currency.CurrencyType == _currencyType) _ownedCurrencyText->SetText(std::to_string(currency.Value));
}

}  // namespace Tevo::Vaskor
