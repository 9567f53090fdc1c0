#pragma once

#include <memory>
#include <string>

#include "meta/data/PromotionData.h"
#include "offers/fwd.h"
#include "platform/events/Action.h"
#include "ui/navigation/NavigationContext.h"
#include "ui/navigation/ViewConfigLibrary.h"

namespace Tevo::Vaskor {

/// The payload of every promotion's popup.
struct ProductPromotionStateInfo : UI::StateInfo {
  std::shared_ptr<Meta::Data::PromotionData> PromotionData;
  std::shared_ptr<Meta::Data::PromotionDisplayData> PromotionDisplayData;
};

/// Turns a promotion's call to action into what its button does.
namespace PromotionsHelper {

using Promotion = std::shared_ptr<Meta::Data::PromotionData>;

/// Empty, with a warning, when the game data names nothing to open or to buy.
Action<> GetAction(const ViewConfigLibrary* library, PurchaseFlowController* purchaseFlow,
                   Meta::Data::CallToActionType type, const std::string& destination,
                   std::shared_ptr<Meta::Data::ProductData> product, const Promotion& promotion);
/// For the display's first product.
Action<> GetAction(const ViewConfigLibrary* library, PurchaseFlowController* purchaseFlow,
                   const Meta::Data::PromotionDisplayData& display, const Promotion& promotion);

/// Null, with a warning, without a popup of a known type.
std::shared_ptr<ProductPromotionStateInfo> PopupStateInfo(const Promotion& promotion);

}  // namespace PromotionsHelper

}  // namespace Tevo::Vaskor
