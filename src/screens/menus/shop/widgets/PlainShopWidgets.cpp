/*
 * Fills two simple slots straight from their data: the coin doubler's product and a heading's
 * text. Neither goes through the product widget's refresh, so neither handles promotions or an
 * owned mark.
 */
#include "screens/menus/shop/widgets/PlainShopWidgets.h"

#include "controllers/Hub.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/ProductWidget.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void CoinDoublerShopWidget::Describe(TypeBuilder<CoinDoublerShopWidget>& type) {
  type.Base<ShopWidget>();
  type.Field("_productWidget", &CoinDoublerShopWidget::_productWidget, UI::Required());
}

bool CoinDoublerShopWidget::ShouldShowWidget(const Slot&) const {
  // May be asked of the template, which need not have been built, so it goes by the profile and
  // not by ShopWidgetData.
  return !Hub::Profile()->UpgradeInfo.DoubleCoinsActive;
}

void CoinDoublerShopWidget::RefreshWidget() {
  // Kept in the base's field as well, from which BuildElement names the object after the refresh.
  ProductData = ShopWidgetData->Product;
  _productWidget->SetData(ProductData);
}

void BannerShopWidget::Describe(TypeBuilder<BannerShopWidget>& type) {
  type.Base<ShopWidget>();
  type.Field("_bannerText", &BannerShopWidget::_bannerText, UI::Required());
}

void BannerShopWidget::RefreshWidget() { ShowTextOrHide(_bannerText, ShopWidgetData->Text); }

}  // namespace Tevo::Vaskor
