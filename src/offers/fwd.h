/*
 * Lets headers name the offers classes in handles, pointers and references without including their
 * definitions.
 */
#pragma once

#include "reporting/fwd.h"

namespace Tevo::Vaskor {

class CurrencyConfig;
class CurrencyVisuals;
class IconCollection;
class PowerupUpgradeProductWidget;
class PriceDisplay;
class ProductWidget;
class PurchaseFlowController;
class RewardViewSystem;
class ShopSectionWidget;
class UIItemVisualsSystem;

}  // namespace Tevo::Vaskor
