/*
 * Registers the promotion widgets and popups in one call, with PromotionBannerWidget and
 * PromotionPopup ahead of the types here that derive from them.
 */
#include "screens/events/promotions/PromotionTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/promotions/DownloadedPicture.h"
#include "screens/events/promotions/PromotionColorReceiver.h"
#include "screens/events/promotions/PromotionMenuButton.h"
#include "screens/events/promotions/PromotionShopWidgets.h"
#include "screens/events/promotions/SingleCharacterPromotionPopup.h"
#include "screens/events/promotions/SingleProductPromotionPopup.h"
#include "screens/events/promotions/ThreeSeparateProductsPromotionsPopup.h"

namespace Tevo::Vaskor {

void RegisterPromotionTypes() {
  RegisterAll<AdditionalColorReceiver, PromotionColorReceiver, DownloadedPicture, PromotionMenuButton>();
  RegisterAll<PromotionBannerWidget, SalesBannerWidget, WelcomePackShopWidget>();
  // Keep PromotionPopup and SingleProductPromotionPopup in this order, in front of the popups
  // whose Describe names them as their base.
  RegisterAll<PromotionPopup, SingleProductPromotionPopup, WelcomePackPromotionPopup>();
  RegisterAll<SingleCharacterPromotionPopup, ThreeSeparateProductsPromotionsPopup>();
}

}  // namespace Tevo::Vaskor
