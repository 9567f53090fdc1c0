#pragma once

#include <memory>
#include <string>
#include <vector>

#include "meta/data/PromotionData.h"
#include "platform/rendering/fwd.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

// What the buttons, shop widgets and popups of promotions have in common.

class RewardItemWidget;
using RewardItemWidgets = std::vector<Handle<RewardItemWidget>>;

/// In the catalogue's order.
std::vector<std::shared_ptr<Meta::Data::PromotionData>> RunningPromotions();
/// Of the occurrence that is running, in local time.
DateTime EndOf(const Meta::Data::PromotionData& promotion);
float SecondsLeftOf(const Meta::Data::PromotionData& promotion);

/// Null when it has none.
std::shared_ptr<Meta::Data::ProductData> FirstProductOf(const Meta::Data::PromotionDisplayData& display);
/// Empty when it has no main item.
std::string MainItemIdOf(const Meta::Data::ProductData& product);

/// Without a label or a key, nothing changes.
void SetPromotionText(Label* label, const std::string& key);

/// Without a camera, the widgets keep their own.
void SetRenderElementsOf(const RewardItemWidgets& widgets, Camera* camera, SceneObject* modelRoot);
/// One reward in each widget. Those that are left over are hidden.
void ShowAllRewards(const Meta::Data::ProductData& product, const RewardItemWidgets& widgets);
/// The first reward of each product. False, with nothing shown, when the counts differ.
bool TryShowOneRewardEach(const Meta::Data::ProductList& products, const RewardItemWidgets& widgets);

}  // namespace Tevo::Vaskor
