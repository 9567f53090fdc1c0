/*
 * Adds to a product widget the amount of currency, a banner and, for a sale, the amount it
 * replaces and the promotion's colors. The sale is read from the slot's product and the amount
 * from ProductData, so both have to be in place when BuildProduct sets its texts.
 */
#include "screens/menus/shop/widgets/CurrencyShopWidget.h"

#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "offers/products/ProductWidget.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/promotions/PromotionColorReceiver.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void CurrencyShopWidget::Describe(TypeBuilder<CurrencyShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_amountText", &CurrencyShopWidget::_amountText, UI::Required());
  type.Field("_previousProduct", &CurrencyShopWidget::_previousProduct, UI::Required());
  type.Field("_previousAmountText", &CurrencyShopWidget::_previousAmountText, UI::Required());
  type.Field("_colorReceiver", &CurrencyShopWidget::_colorReceiver);
  type.Field("_bannerGroup", &CurrencyShopWidget::_bannerGroup, UI::Required());
  type.Field("_bannerText", &CurrencyShopWidget::_bannerText, UI::Required());
}

std::string CurrencyShopWidget::GetBreadcrumbNotificationPath(const Slot& data) const {
  // A product on sale answers to the sale's marker instead of its own.
  if (data.Product && data.Product->ProductSalesInfo) return BreadcrumbNotificationsHelper::CoinOrKeySaleNotification();
  return ProductShopWidget::GetBreadcrumbNotificationPath(data);
}

void CurrencyShopWidget::RefreshWidget() {
  ProductShopWidget::RefreshWidget();
  _bannerGroup->SetActive(!ShopWidgetData->Text.empty());
  ShowTextOrHide(_bannerText, ShopWidgetData->Text);
}

void CurrencyShopWidget::BuildProduct() {
  ProductShopWidget::BuildProduct();
  _amountText->SetText(std::to_string(ProductData->GetMainQuantity()));
  const auto& product = ShopWidgetData->Product;
  const Meta::Data::ProductSalesInfo* sale =
      product && product->ProductSalesInfo ? &*product->ProductSalesInfo : nullptr;
  // A sale may lack a replaced product, and the old amount is then hidden. If a pack of 500 gives
  // way to one of 750, 750 is shown with 500 as the previous amount.
  const bool replacesProduct = sale && sale->ReplacedProduct;
  _previousProduct->SetActive(replacesProduct);
  if (replacesProduct) _previousAmountText->SetText(std::to_string(sale->ReplacedProduct->GetMainQuantity()));
  if (!_colorReceiver) return;
  _colorReceiver->RestoreColors();  // The instance may have shown a pack on sale before.
  // Without a sale or a matching display, the restored colors stay.
  if (const auto display = sale ? FindSaleDisplay() : nullptr) _colorReceiver->ApplyColors(*display);
}

std::shared_ptr<Meta::Data::PromotionDisplayData> CurrencyShopWidget::FindSaleDisplay() const {
  using enum Meta::Data::PromotionShopWidgetType;
  const auto currency = Currency::TryToCurrency(ProductData->GetMainItemId());
  // The comparison below takes whatever is not coins for keys, so other currencies have to leave
  // here. Of several matching displays the first wins, in the order of the promotions.
  if (currency != CurrencyType::Coins && currency != CurrencyType::Keys) return nullptr;
  for (const Promotion& promotion : RunningPromotions())
    for (const auto& display : promotion->PromotionDisplays)
      if (display->PromotionShopWidgetType == (currency == CurrencyType::Coins ? CoinWidget : KeyWidget))
        return display;
  return nullptr;
}

}  // namespace Tevo::Vaskor
