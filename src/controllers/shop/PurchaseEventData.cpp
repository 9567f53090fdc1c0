/*
 * Builds the analytics record of a purchase, adding the screens visited last.
 */
#include "controllers/shop/PurchaseEventData.h"

#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

ProductAcquiredEventData ProductAcquiredEventData::ProductAcquiredSuccessEventData(
    std::shared_ptr<Meta::Data::ProductData> product, int currencyBalanceAfter) {
  ProductAcquiredEventData data{std::move(product), currencyBalanceAfter};
  // Without a UI manager the list of screens stays empty and the rest is still reported.
  if (UI::UIManager::IsInstantiated())
    data.ScreensBefore =
        UI::UIManager::Instance()->NavigationManager()->GetLastVisitedScreens(DefaultLastVisitedScreensCount);
  return data;
}

}  // namespace Tevo::Vaskor
