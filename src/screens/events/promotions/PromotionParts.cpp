/*
 * Answers the questions that several promotion widgets ask: which promotions are running, when
 * they end, and what their products contain. The functions keep no state; times come from the
 * scheduler and rewards from the shop at each call, so a caller that needs an end time every frame
 * does better to store it. The display functions work on widgets that the caller owns.
 */
#include "screens/events/promotions/PromotionParts.h"

#include "controllers/Hub.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/time/DateTimeCache.h"
#include "meta/GameDataManager.h"
#include "platform/console/Console.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

TimeSlotStatus StatusOf(const Meta::Data::PromotionData& promotion) {
  return Hub::Scheduler().GetTimeSlotStatus(promotion.TimeSlot);
}

std::vector<Meta::Data::RewardItemData> RewardsOf(const Meta::Data::ProductData& product) {
  return Hub::Shop().GetRewardsFromProduct(product);
}

}  // namespace

std::vector<std::shared_ptr<Meta::Data::PromotionData>> RunningPromotions() {
  const auto section = Meta::GameDataManager::Instance().Promotions();
  if (!section) return {};
  // A copy of the list, as the erasing below must not remove anything from the catalogue. The
  // promotions themselves are shared with it.
  auto promotions = section->Promotions;
  std::erase_if(promotions, [](const auto& promotion) { return !StatusOf(*promotion).Happening; });
  return promotions;
}

DateTime EndOf(const Meta::Data::PromotionData& promotion) { return StatusOf(promotion).EndTime; }

float SecondsLeftOf(const Meta::Data::PromotionData& promotion) {
  return static_cast<float>(DateTimeCache::TimeUntil(EndOf(promotion)).TotalSeconds());
}

std::shared_ptr<Meta::Data::ProductData> FirstProductOf(const Meta::Data::PromotionDisplayData& display) {
  return display.Products.empty() ? nullptr : display.Products.front();
}

std::string MainItemIdOf(const Meta::Data::ProductData& product) {
  const Meta::Data::ProductItemData* item = product.GetMainItem();
  return item ? item->Id : "";
}

void SetPromotionText(Label* label, const std::string& key) {
  if (label && !key.empty()) label->SetText(Localization::Instance().GetString(key));
}

void SetRenderElementsOf(const RewardItemWidgets& widgets, Camera* camera, SceneObject* modelRoot) {
  if (!camera) return;
  for (const Handle<RewardItemWidget>& widget : widgets) widget->SetRenderElements(camera, modelRoot);
}

// Two rewards in three widgets leave the third hidden. With four rewards the last is left out and
// a warning is written. A widget's object is switched on before it gets its data.
void ShowAllRewards(const Meta::Data::ProductData& product, const RewardItemWidgets& widgets) {
  const auto rewards = RewardsOf(product);
  for (std::size_t index = 0; index < widgets.size(); ++index) {
    widgets[index]->Owner()->SetActive(index < rewards.size());
    if (index < rewards.size()) widgets[index]->SetData(rewards[index], false, true);
  }
  if (rewards.size() > widgets.size()) Console::WriteWarning("Not enough reward item widgets to display rewards");
}

// Pairs products and widgets by index. A product without rewards leaves its widget as it was, and
// the result is still true. Unlike ShowAllRewards, this switches no object on or off, so the
// widgets must already be visible.
bool TryShowOneRewardEach(const Meta::Data::ProductList& products, const RewardItemWidgets& widgets) {
  if (products.size() != widgets.size()) return false;
  for (std::size_t index = 0; index < products.size(); ++index)
    if (const auto rewards = RewardsOf(*products[index]); !rewards.empty())
      widgets[index]->SetData(rewards.front(), false, true);
  return true;
}

}  // namespace Tevo::Vaskor
