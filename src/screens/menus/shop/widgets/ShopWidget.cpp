/*
 * Binds a slot's data to the widget that shows it, and finds the template for a slot's kind.
 * BuildElement stores the data before it calls the derived RefreshWidget, which reads it; a later
 * Refresh works on the same stored data.
 */
#include "screens/menus/shop/widgets/ShopWidget.h"

#include "controllers/Hub.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ShopWidget::Describe(TypeBuilder<ShopWidget>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Operation("HandleOnClickPurchaseButton", &ShopWidget::HandleOnClickPurchaseButton);
}

void ShopWidget::BuildElement(int index, std::shared_ptr<Slot> data, Action<ShopWidget*> onTryPurchaseProduct) {
  Index = index;
  ShopWidgetData = std::move(data);
  // Cleared for widgets whose refresh sets no product, such as a banner: an earlier slot's product
  // would otherwise give the object its name.
  ProductData = nullptr;
  _onTryPurchaseProduct = std::move(onTryPurchaseProduct);
  // Has to come before the naming, because it decides ProductData.
  RefreshWidget();
  Owner()->SetName(ProductData ? ProductData->Id : ShopWidgetData->Widget);  // Input scripts find it by this name.
}

std::string ShopWidget::GetBreadcrumbNotificationPath(const Slot& data) const {
  return data.Promotion.empty() ? "" : BreadcrumbNotificationsHelper::ShopNotification(data.Promotion);
}

ShopWidget::Promotion ShopWidget::FindValidPromotionData(const Slot& data) const {
  return Hub::Shop().FindValidPromotionForWidget(data);
}

Handle<ShopWidget> ShopWidgetCollection::TemplateFor(const ShopWidget::Slot& slot) const {
  const Handle<ShopWidget> original = GetAsset(slot.Widget);
  // The missing handle is still returned, so the caller has to test it.
  if (!original) Console::WriteWarning("No ShopWidget found for Widget Type '{0}'", slot.Widget);
  return original;
}

}  // namespace Tevo::Vaskor
