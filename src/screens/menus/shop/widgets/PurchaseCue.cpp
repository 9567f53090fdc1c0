/*
 * Raises a designer's event when a product is acquired with currency, as long as the component is
 * enabled. Enabling fills the optional subscription holder, and disabling empties it to end the
 * listening.
 */
#include "screens/menus/shop/widgets/PurchaseCue.h"

#include "controllers/GameStateManager.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "offers/products/ProductWidget.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PurchaseCue::Describe(TypeBuilder<PurchaseCue>& type) {
  type.Base<Component>();
  type.Field("_productWidget", &PurchaseCue::_productWidget);
  type.Field("_onPurchased", &PurchaseCue::_onPurchased);
}

void PurchaseCue::HandleEnable() {
  // If the manager is not yet initialised nothing is subscribed, and the next try comes only with
  // the next enable.
  if (const GameStateManager& hub = GameStateManager::Instance(); hub.IsInitialized())
    hub.ShopController().ProductAcquiredWithCurrency.Add(&_whileEnabled.emplace(), this,
                                                         &PurchaseCue::HandleProductAcquired);
}

void PurchaseCue::HandleProductAcquired(const ProductAcquiredEventData& purchase) {
  // Reads the widget's product at the time of purchase, so the cue follows a widget that is given
  // another product.
  if (!_productWidget || _productWidget->ProductData() == purchase.ProductData) _onPurchased.Raise();
}

}  // namespace Tevo::Vaskor
