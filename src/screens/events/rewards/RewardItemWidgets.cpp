/*
 * Fills a list of reward widgets from shop products, either with everything that one product gives
 * or with one reward per product. Both ways ask the shop controller for the rewards and pair them
 * with the widgets by index. Camera and model root are handed over separately, to all the widgets
 * at once.
 */
#include "screens/events/rewards/RewardItemWidgets.h"

#include "controllers/Hub.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/console/Console.h"
#include "screens/events/rewards/RewardItemWidget.h"

namespace Tevo::Vaskor {

void SetRenderElementsOf(const RewardItemWidgets& widgets, Camera* camera, SceneObject* modelRoot) {
  if (!camera) return;
  for (const Handle<RewardItemWidget>& widget : widgets) widget->SetRenderElements(camera, modelRoot);
}

void ShowAllRewards(const Meta::Data::ProductData& product, const RewardItemWidgets& widgets) {
  const auto rewards = Hub::Shop().GetRewardsFromProduct(product);
  for (std::size_t index = 0; index < widgets.size(); ++index) {
    // With 3 widgets and 2 rewards, indices 0 and 1 are switched on and filled, while index 2 is
    // only switched off and gets no new data.
    widgets[index]->Owner()->SetActive(index < rewards.size());
    if (index < rewards.size()) widgets[index]->SetData(rewards[index], false, true);
  }
  if (rewards.size() > widgets.size()) Console::WriteWarning("Not enough reward item widgets to display rewards");
}

bool TryShowOneRewardEach(const Meta::Data::ProductList& products, const RewardItemWidgets& widgets) {
  if (products.size() != widgets.size()) return false;
  for (std::size_t index = 0; index < products.size(); ++index)
    if (const auto rewards = Hub::Shop().GetRewardsFromProduct(*products[index]); !rewards.empty())
      widgets[index]->SetData(rewards.front(), false, true);
  // Also reached when a product had no rewards; its widget is then left as it was.
  return true;
}

}  // namespace Tevo::Vaskor
