/*
 * Registers the types of the product widgets and the purchase flow, each listed by name. A new
 * class is not picked up by itself: it needs a place in a list and its header above.
 */
#include "offers/products/ProductTypes.h"

#include "offers/products/CurrencyProductWidget.h"
#include "offers/products/PowerupUpgradeProductWidget.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/PurchaseFlowController.h"
#include "offers/products/ShopSectionWidget.h"
#include "offers/products/TooPoorCue.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void RegisterProductTypes() {
  RegisterAll<PriceDisplay, ProductWidget, CurrencyProductWidget, ShopSectionWidget>();
  RegisterAll<PowerupUpgradeLevelWidget, PowerupUpgradeProductWidget, PurchaseFlowController, TooPoorCue>();
}

}  // namespace Tevo::Vaskor
