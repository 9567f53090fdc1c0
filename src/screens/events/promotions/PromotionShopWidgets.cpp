/*
 * Fills the shop's promotion widgets: banners that announce a running sale with texts, colours and
 * a countdown, and a one-time bundle with its rewards and price. A banner's decision to show and
 * its refresh both go through the virtual FindValidPromotionData, so overriding that one method,
 * as the sales banner does, changes both alike. The bundle instead adds ownership to its base
 * class's decision and builds itself from ProductData and PromotionData.
 */
#include "screens/events/promotions/PromotionShopWidgets.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/ProductWidget.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/promotions/PromotionColorReceiver.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void PromotionBannerWidget::Describe(TypeBuilder<PromotionBannerWidget>& type) {
  type.Base<ShopWidget>();
  type.Field("_headerText", &PromotionBannerWidget::_headerText, UI::Required());
  type.Field("_descriptionText", &PromotionBannerWidget::_descriptionText, UI::Required());
  type.Field("_timeIndicator", &PromotionBannerWidget::_timeIndicator, UI::Required());
  type.Field("_colorReceiver", &PromotionBannerWidget::_colorReceiver, UI::Required());
}

// The promotion is looked up each time, as the list hands one instance from slot to slot.
void PromotionBannerWidget::RefreshWidget() {
  using enum Meta::Data::PromotionShopWidgetType;
  // The lookup is virtual, so a SalesBannerWidget may get another promotion here than the one its
  // slot leads to.
  const Promotion promotion = FindValidPromotionData(*ShopWidgetData);
  if (!promotion)
    return Console::WriteWarning("PromotionData for this {0} is null. This message shouldn't be seen",
                                 ShopWidgetData->Widget);
  // The first display of either banner type is taken, in the order of the promotion's list;
  // displays with another shop widget type are passed over.
  const auto display = std::ranges::find_if(promotion->PromotionDisplays, [](const auto& each) {
    return each->PromotionShopWidgetType == CoinBanner || each->PromotionShopWidgetType == KeyBanner;
  });
  // Leaves before anything is written, so labels, colours and timer keep what they had.
  if (display == promotion->PromotionDisplays.end()) {
    return Console::WriteWarning("display data for this {0} is null. Currency promotion Game data isnt setup correcly",
                                 ShopWidgetData->Widget);
  }
  ShowTextOrHide(_headerText, (*display)->HeadlineTextKey);
  ShowTextOrHide(_descriptionText, (*display)->BodyTextKey);
  _colorReceiver->ApplyColors(**display);
  _timeIndicator->StartAutoUpdate(EndOf(*promotion));
}

void SalesBannerWidget::Describe(TypeBuilder<SalesBannerWidget>& type) {
  type.Base<PromotionBannerWidget>();
  type.Field("_currencyType", &SalesBannerWidget::_currencyType);
}

// The slot's own promotion comes first. Only without it are the running ones searched, in
// catalogue order: for Coins, a key sale followed by two coin sales gives the first coin sale.
// Null makes ShouldShowWidget answer false.
ShopWidget::Promotion SalesBannerWidget::FindValidPromotionData(const Slot& data) const {
  using enum Meta::Data::PromotionShopWidgetType;
  if (const Promotion named = PromotionBannerWidget::FindValidPromotionData(data)) return named;
  // Each currency other than Coins looks for a key banner.
  for (const Promotion& promotion : RunningPromotions())
    if (promotion->GetDisplayOfType(Meta::Data::DisplayInfoType::ShopWidget,
                                    _currencyType == CurrencyType::Coins ? CoinBanner : KeyBanner))
      return promotion;
  return nullptr;
}

void WelcomePackShopWidget::Describe(TypeBuilder<WelcomePackShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_timeIndicator", &WelcomePackShopWidget::_timeIndicator, UI::Required());
  type.Field("_rewardItemWidgets", &WelcomePackShopWidget::_rewardItemWidgets);
  type.Field("_priceDisplay", &WelcomePackShopWidget::_priceDisplay, UI::Required());
}

// A missing promotion does not hide the bundle by itself, as the base class's answer then stands
// alone.
bool WelcomePackShopWidget::ShouldShowWidget(const Slot& data) const {
  const Promotion promotion = FindValidPromotionData(data);
  return ProductShopWidget::ShouldShowWidget(data) &&
         !(promotion && Hub::Shop().IsBuyOncePromotionProductOwned(*promotion));
}

void WelcomePackShopWidget::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  SetRenderElementsOf(_rewardItemWidgets, camera, modelRoot);
}

void WelcomePackShopWidget::BuildProduct() {
  // Without a promotion only the timer is left out; the rewards and the price need ProductData
  // alone, which must be set by now.
  if (PromotionData) _timeIndicator->StartAutoUpdate(EndOf(*PromotionData));
  ShowAllRewards(*ProductData, _rewardItemWidgets);
  _priceDisplay->SetPrice(ProductData->Cost, "{0}");
}

}  // namespace Tevo::Vaskor
