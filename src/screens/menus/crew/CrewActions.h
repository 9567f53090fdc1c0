#pragma once

#include <memory>
#include <string_view>

#include "meta/data/ProductData.h"
#include "meta/data/RewardItemData.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class PriceDisplay;

/// What the action buttons of characters and boards do alike.
namespace CrewActions {

inline constexpr const char* FreePurchaseKey = "ui.store.free";

/// What has no product shows no price.
void ShowPrice(PriceDisplay& display, const std::shared_ptr<Meta::Data::ProductData>& product);
/// Opens the season's track at the first reward that gives this character or board. Without a view it does nothing.
void OpenSeasonHunt(const Handle<UI::ViewConfig>& view, Meta::Data::RewardType type, std::string_view id);

}  // namespace CrewActions
}  // namespace Tevo::Vaskor
