/*
 * Gives the action buttons their shared parts: a price, a locked text and a way to the season
 * hunt. The derived button decides when each is needed and passes in the product, the text key or
 * the reward it wants. Nothing is kept between calls except the handles that Describe binds.
 */
#include "screens/menus/crew/CrewActionButton.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/PurchaseFlowController.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/Localization.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

// Goes through the active season's rewards in their own order and returns a copy of the first
// match. No active season and no match both give nullopt.
std::optional<RewardItemData> FindSeasonReward(RewardType type, std::string_view id) {
  const auto& season = Hub::Hunts().ActiveSeasonHunt();
  if (!season) return std::nullopt;
  for (const auto& entry : season->GetRewards()) {
    const RewardItemData& reward = entry->Reward;
    // The wanted type, not the reward's own, picks which id is read, so the id means something
    // only together with the type test below.
    const auto given =
        type == RewardType::Character ? reward.GetCharacterOutfitId().Character : reward.GetBoardUpgradeId().Board;
    if (reward.Type == type && given == id) return reward;
  }
  return std::nullopt;
}

}  // namespace

void CrewActionButton::Describe(TypeBuilder<CrewActionButton>& type) {
  type.Field("_purchaseButtonPrice", &CrewActionButton::_purchaseButtonPrice, UI::Required());
  type.Field("_purchaseButtonNotification", &CrewActionButton::_purchaseButtonNotification, UI::Required());
  type.Field("_seasonHuntView", &CrewActionButton::_seasonHuntView);
  type.Field("_purchaseFlowController", &CrewActionButton::_purchaseFlowController, UI::Required());
  type.Field("_lockedText", &CrewActionButton::_lockedText, UI::Required());
  type.Field("_nextUnlockableColor", &CrewActionButton::_nextUnlockableColor);
}

BreadcrumbNotificationNode& CrewActionButton::ButtonNotificationNode() const { return *_purchaseButtonNotification; }

void CrewActionButton::ShowPrice(PriceDisplay& display, const std::shared_ptr<ProductData>& product) {
  // The null test has to come first, since both other branches read the product. A free product
  // gets a localized word in place of its cost.
  if (!product)
    display.HidePrice();
  else if (product->IsFree())
    display.ForcePriceText(Localization::Instance().GetString("ui.store.free"), false);
  else
    display.SetPrice(product->Cost, "{0}");
}

void CrewActionButton::ShowPurchasePrice(const std::shared_ptr<ProductData>& product) const {
  ShowPrice(*_purchaseButtonPrice, product);
}

void CrewActionButton::ShowLockedText(std::string_view key, std::string_view name) const {
  // The name is coloured first and then put into the localized text, so each translation decides
  // where it stands.
  _lockedText->SetText(Localization::Instance().FormatString(key, UIHelper::ColorText(name, _nextUnlockableColor)));
}

void CrewActionButton::OpenSeasonHunt(RewardType type, std::string_view id) const {
  // Describe does not mark this view as required, so a button may come without one.
  if (!_seasonHuntView) return;
  const auto payload = std::make_shared<SeasonHuntWidgetStateInfo>();
  // Without a match this stays empty, and the view opens all the same.
  payload->AutoScrollReward = FindSeasonReward(type, id);
  _seasonHuntView->NavigateToHere(payload);
}

}  // namespace Tevo::Vaskor
