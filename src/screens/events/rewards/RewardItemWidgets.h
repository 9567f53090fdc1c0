#pragma once

#include <vector>

#include "meta/data/ProductData.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

class RewardItemWidget;
/// For what a product gives, or several products.
using RewardItemWidgets = std::vector<Handle<RewardItemWidget>>;

/// Without a camera, the widgets keep their own.
void SetRenderElementsOf(const RewardItemWidgets& widgets, Camera* camera, SceneObject* modelRoot);
/// One reward in each widget. Those that are left over are hidden.
void ShowAllRewards(const Meta::Data::ProductData& product, const RewardItemWidgets& widgets);
/// The first reward of each product. False, with nothing shown, when the counts differ.
bool TryShowOneRewardEach(const Meta::Data::ProductList& products, const RewardItemWidgets& widgets);

}  // namespace Tevo::Vaskor
