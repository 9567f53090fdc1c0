/*
 * Offers the price and season hunt steps of the action buttons as free functions. The caller
 * passes in its own display or view, so nothing is stored here between calls.
 */
#include "screens/menus/crew/CrewActions.h"

#include "controllers/goals/BaseHuntsMetaController.h"
#include "offers/products/PriceDisplay.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor::CrewActions {

using namespace Meta::Data;

namespace {

std::optional<RewardItemData> FindSeasonReward(RewardType type, std::string_view id) {
  const auto& season = GameStateManager::Instance().HuntsController().ActiveSeasonHunt();
  if (!season) return std::nullopt;
  for (const auto& entry : season->GetRewards()) {
    const RewardItemData& reward = entry->Reward;
    const auto given =
        type == RewardType::Character ? reward.GetCharacterOutfitId().Character : reward.GetBoardUpgradeId().Board;
    // Both tests are needed: the id above was read by the wanted type, whatever type this reward
    // has.
    if (reward.Type == type && given == id) return reward;
  }
  return std::nullopt;
}

}  // namespace

void ShowPrice(PriceDisplay& display, const std::shared_ptr<ProductData>& product) {
  // Tested before IsFree and Cost, which need a product.
  if (!product)
    display.HidePrice();
  else if (product->IsFree())
    display.ForcePriceText(Localization::Instance().GetString(FreePurchaseKey), false);
  else
    display.SetPrice(product->Cost, "{0}");
}

void OpenSeasonHunt(const Handle<UI::ViewConfig>& view, RewardType type, std::string_view id) {
  if (!view) return;
  const auto payload = std::make_shared<SeasonHuntWidgetStateInfo>();
  // An empty result still opens the view, only without a reward to scroll to.
  payload->AutoScrollReward = FindSeasonReward(type, id);
  view->NavigateToHere(payload);
}

}  // namespace Tevo::Vaskor::CrewActions
