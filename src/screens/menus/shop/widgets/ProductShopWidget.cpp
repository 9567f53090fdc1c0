/*
 * Fills a slot that sells one product, either the slot's own or the first of its promotion. A
 * refresh clears the old data and then takes the promotion path or the plain one; each calls
 * BuildProduct before SetLowerPanelButtons. Derived widgets rely on that order, since their
 * IsAlreadyOwned answers for the item that BuildProduct noted.
 */
#include "screens/menus/shop/widgets/ProductShopWidget.h"

#include "offers/products/ProductWidget.h"
#include "offers/products/PurchaseFlowController.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/promotions/PromotionsHelper.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void ProductShopWidget::Describe(TypeBuilder<ProductShopWidget>& type) {
  type.Base<ShopWidget>();
  type.Field("_productWidget", &ProductShopWidget::_productWidget);
  type.Field("_purchaseButton", &ProductShopWidget::_purchaseButton, UI::Required());
  type.Field("_alreadyOwned", &ProductShopWidget::_alreadyOwned, UI::Required());
  type.Field("_viewConfigLibrary", &ProductShopWidget::_viewConfigLibrary);
  type.Field("_viewButton", &ProductShopWidget::_viewButton);
  type.Field("_promotionHeader", &ProductShopWidget::_promotionHeader);
  type.Field("_promotionBodyText", &ProductShopWidget::_promotionBodyText);
  type.Field("_timeLeftText", &ProductShopWidget::_timeLeftText);
  type.Field("_timer", &ProductShopWidget::_timer);
  type.Operation("HandleOnClickViewButton", &ProductShopWidget::HandleOnClickViewButton);
}

void ProductShopWidget::SetPurchaseFlowController(PurchaseFlowController* controller) {
  _purchaseFlowController = controller;
}

void ProductShopWidget::RefreshWidget() {
  // SetLowerPanelButtons reads PromotionDisplayData, so data left from an earlier slot would make
  // a plain product look like a promoted one.
  CleanupPreviousProduct();
  const bool isPromotion = !ShopWidgetData->Promotion.empty();
  if (_timer) _timer->SetActive(isPromotion);
  // A slot that names a promotion does not fall back to its own product, even when it has both.
  if (isPromotion) return BuildPromotion();
  ProductData = ShopWidgetData->Product;
  if (ProductData) BuildProduct();
  SetLowerPanelButtons();
}

void ProductShopWidget::CleanupPreviousProduct() {
  ProductData = nullptr;
  PromotionData = nullptr;
  PromotionDisplayData = nullptr;
}

void ProductShopWidget::BuildProduct() {
  if (_productWidget) _productWidget->SetData(ProductData);
}

void ProductShopWidget::BuildPromotion() {
  PromotionData = FindValidPromotionData(*ShopWidgetData);
  // This return does not stop an override that called here first, so such an override has to test
  // PromotionData itself.
  if (!PromotionData) return;
  PromotionDisplayData = PromotionData->GetDisplayOfType(Meta::Data::DisplayInfoType::ShopWidget);
  ProductData = FirstProductOf(*PromotionDisplayData);
  if (ProductData) BuildProduct();
  // They may be the product's own labels, which then keep its texts.
  ShowTextOrKeep(_promotionHeader, PromotionDisplayData->HeadlineTextKey);
  ShowTextOrKeep(_promotionBodyText, PromotionDisplayData->BodyTextKey);
  _timeLeft.Start(_timeLeftText, SecondsLeftOf(*PromotionData));
  SetLowerPanelButtons();
}

void ProductShopWidget::SetLowerPanelButtons() {
  const bool isOwned = IsAlreadyOwned();
  // A plain product has no display data and is sold here. For a promotion only PurchaseDirectly
  // gives the purchase button; any other call to action gives the view button, if the template has
  // one. An owned item gets neither, just the mark.
  const bool sellsHere =
      !PromotionDisplayData || PromotionDisplayData->CallToActionType == Meta::Data::CallToActionType::PurchaseDirectly;
  _purchaseButton->SetActive(!isOwned && sellsHere);
  if (_viewButton) _viewButton->SetActive(!isOwned && !sellsHere);
  _alreadyOwned->SetActive(isOwned);
}

void ProductShopWidget::HandleOnClickViewButton() {
  // GetAction only hands back the action; the trailing parentheses run it. A plain product has no
  // display data, so nothing happens for it.
  if (PromotionDisplayData)
    PromotionsHelper::GetAction(_viewConfigLibrary, _purchaseFlowController, *PromotionDisplayData, PromotionData)();
}

}  // namespace Tevo::Vaskor
