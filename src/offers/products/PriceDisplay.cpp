/*
 * Writes a price or a text in its place, and shows or hides the currency icon together with its
 * background. SetPrice alone remembers the amount for Price(); the token and forced texts clear
 * it, so nobody reads an old amount as the one on display.
 */
#include "offers/products/PriceDisplay.h"

#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void PriceDisplay::Describe(TypeBuilder<PriceDisplay>& type) {
  type.Base<Component>();
  type.Field("_priceText", &PriceDisplay::_priceText, UI::Required());
  type.Field("_currencyIcon", &PriceDisplay::_currencyIcon);
  type.Field("_itemVisualsSystem", &PriceDisplay::_itemVisualsSystem);
  type.Field("_iconBackground", &PriceDisplay::_iconBackground);
}

void PriceDisplay::SetPrice(Currency currency, std::string_view priceTextFormat) {
  _price = currency;
  // The word for a free product goes through the same format as a number, so fixed text in the
  // format stays around it.
  _priceText->SetText(currency.Value == 0 ? Format(priceTextFormat, LocalizationHelper::GetStoreText("free"))
                                          : Format(priceTextFormat, currency.Value));
  UpdateIcon(currency);
}

void PriceDisplay::SetTokenPrice(Currency currency, int currentTokens, std::string_view priceTextFormat) {
  _price.reset();
  // With the format "{0}/{1}", 3 tokens held and 10 needed read "3/10".
  _priceText->SetText(Format(priceTextFormat, currentTokens, currency.Value));
  UpdateIcon(currency);
}

void PriceDisplay::ForcePriceText(std::string text, bool showIcon) {
  _price.reset();
  _priceText->SetText(std::move(text));
  ShowIcon(showIcon);
}

void PriceDisplay::UpdateIcon(Currency currency) {
  // An amount of 0 hides the icon, so its sprite is left alone. Without the visuals system the
  // icon is still shown for other amounts, with the sprite it already has.
  if (currency.Value != 0 && _currencyIcon && _itemVisualsSystem)
    _currencyIcon->SetSprite(_itemVisualsSystem->GetCurrencyIcon(currency.CurrencyType));
  ShowIcon(currency.Value != 0);
}

void PriceDisplay::ShowIcon(bool isShown) {
  if (_currencyIcon) _currencyIcon->Owner()->SetActive(isShown);
  if (_iconBackground) _iconBackground->SetActive(isShown);
}

}  // namespace Tevo::Vaskor
