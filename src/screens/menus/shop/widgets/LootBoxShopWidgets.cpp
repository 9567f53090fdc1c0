/*
 * Sells loot boxes, hands out the free ones, and opens the popup with a box's contents. The paid
 * widgets build on the product refresh; the token box lets that run first and then replaces its
 * button states. The free box has no product: it asks the free-stuff controller for the seconds
 * left, shows either the button or the checkmark, and counts down frame by frame until a refresh
 * asks the controller again.
 */
#include "screens/menus/shop/widgets/LootBoxShopWidgets.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "meta/GameDataManager.h"
#include "meta/data/LootData.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/menus/shop/FreeTokenBox.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// A null box opens nothing, so callers may pass on a lookup's result unchecked. The popup itself
// is not tested and has to be set, as the Required mark on both callers' fields demands.
void ShowPrizesOf(std::shared_ptr<Meta::Data::LootBoxData> box, UI::ViewConfig* popup) {
  if (!box) return;
  const auto payload = std::make_shared<LootTableContentPopupStateInfo>();
  payload->LootBoxData = std::move(box);
  popup->NavigateToHere(payload);
}

}  // namespace

void LootBoxProductShopWidget::Describe(TypeBuilder<LootBoxProductShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_breadcrumbNode", &LootBoxProductShopWidget::_breadcrumbNode);
  type.Field("_lootBoxContentPopupView", &LootBoxProductShopWidget::_lootBoxContentPopupView, UI::Required());
  type.Operation("HandleOnClickInfoButton", &LootBoxProductShopWidget::HandleOnClickInfoButton);
}

std::string LootBoxProductShopWidget::GetBreadcrumbNotificationPath(const Slot& data) const {
  const auto box = data.Product ? data.Product->GetAssociatedLootBox() : nullptr;
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  // Only the box with MysteryBoxId gets the Tuesday path, and the weekday tested is that of the
  // latest event's start, not today's: an event that began on a Tuesday and is still the latest on
  // Friday gives the same path.
  if (box && box->ID == BaseRewardsMetaController::MysteryBoxId &&
      events.GetTimeStatusForEvent(events.GetLatestEventId()).StartTime.DayOfWeek() == DayOfWeek::Tuesday)
    return BreadcrumbNotificationsHelper::TerrificTuesdayNotification();
  return ProductShopWidget::GetBreadcrumbNotificationPath(data);
}

void LootBoxProductShopWidget::BuildProduct() {
  ProductShopWidget::BuildProduct();
  if (!_breadcrumbNode) return;
  const std::string path = GetBreadcrumbNotificationPath(*ShopWidgetData);
  // Switched on as well as off, because the same widget can be built for another slot: one without
  // a path would otherwise leave the node hidden for the next.
  _breadcrumbNode->Owner()->SetActive(!path.empty());
  if (path.empty()) return;
  // The path goes in before the check, so that the check concerns this slot and not the one before
  // it.
  _breadcrumbNode->SetPath(path);
  _breadcrumbNode->CheckForNotifications();
}

void LootBoxProductShopWidget::HandleOnClickInfoButton() {
  // Without a product, as when the slot's promotion is not valid, the click does nothing.
  if (ProductData) ShowPrizesOf(ProductData->GetAssociatedLootBox(), _lootBoxContentPopupView);
}

// The token box

void TokenBoxShopWidget::Describe(TypeBuilder<TokenBoxShopWidget>& type) {
  type.Base<LootBoxProductShopWidget>();
  type.Field("_freePurchaseButton", &TokenBoxShopWidget::_freePurchaseButton, UI::Required());
  type.Field("_rewardViewSystem", &TokenBoxShopWidget::_rewardViewSystem, UI::Required());
  type.Operation("GiveFreeTokenBox", &TokenBoxShopWidget::GiveFreeTokenBox);
}

void TokenBoxShopWidget::RefreshWidget() {
  // The base refresh sets the purchase button and the owned mark too, so it has to run before the
  // lines below, which replace its choice.
  LootBoxProductShopWidget::RefreshWidget();
  const bool isFree = Hub::FreeStuff().IsFreeTokenBoxOnOffer();
  const bool hasAllTokens = Hub::Characters().AreAllRequiredTokensOwned();
  _freePurchaseButton->SetActive(isFree);
  // A free offer takes the place of the purchase button. Owning all tokens hides that button and
  // shows the mark, but does not withdraw a free box: with both true, the free button stands
  // beside the mark.
  _purchaseButton->SetActive(!isFree && !hasAllTokens);
  _alreadyOwned->SetActive(hasAllTokens);
}

void TokenBoxShopWidget::GiveFreeTokenBox() {
  GiveFreeTokenBoxOnce(*_rewardViewSystem);
  // Asks the controllers again, so that the buttons follow what the gift has changed.
  Refresh();
}

// The free box

void FreeLootBoxShopWidget::Describe(TypeBuilder<FreeLootBoxShopWidget>& type) {
  type.Base<ShopWidget>();
  type.Field("_lootBoxContentPopupView", &FreeLootBoxShopWidget::_lootBoxContentPopupView, UI::Required());
  type.Field("_collectButton", &FreeLootBoxShopWidget::_collectButton, UI::Required());
  type.Field("_collectedCheckmark", &FreeLootBoxShopWidget::_collectedCheckmark, UI::Required());
  type.Field("_nameText", &FreeLootBoxShopWidget::_nameText, UI::Required());
  type.Field("_timeLeftText", &FreeLootBoxShopWidget::_timeLeftText, UI::Required());
  type.Field("_rewardViewSystem", &FreeLootBoxShopWidget::_rewardViewSystem, UI::Required());
  type.Operation("HandleOnClickCollectButton", &FreeLootBoxShopWidget::HandleOnClickCollectButton);
  type.Operation("HandleOnClickInfoButton", &FreeLootBoxShopWidget::HandleOnClickInfoButton);
}

std::string FreeLootBoxShopWidget::GetBreadcrumbNotificationPath(const Slot&) const {
  return BreadcrumbNotificationsHelper::FreeLootboxNotification();
}

void FreeLootBoxShopWidget::RefreshWidget() {
  const int seconds = Hub::FreeStuff().GetTimeToNextFreeLootBox();
  // Zero and negative values both count as ready; at exactly 1 the box still shows as collected.
  const bool isReady = seconds < 1;
  _collectButton->SetActive(isReady);
  _collectedCheckmark->SetActive(!isReady);
  _nameText->SetText(isReady ? Localization::Instance().GetString(ShopWidgetData->Text)
                             : LocalizationHelper::GetUIFlowText("collected"));
  // Each refresh restarts the countdown from the controller's figure, so the label's own count
  // does not decide whether the box may be collected.
  _timeLeft.Start(_timeLeftText, static_cast<float>(seconds));
}

void FreeLootBoxShopWidget::HandleFrame() {
  // When Tick returns true, the refresh asks the controller for the time again, and the button
  // appears only if that answer is below 1.
  if (_timeLeft.Tick(_timeLeftText)) Refresh();
}

void FreeLootBoxShopWidget::HandleOnClickCollectButton() {
  // Asked again at the click, since the button's state dates from the last refresh.
  if (Hub::FreeStuff().GetTimeToNextFreeLootBox() < 1) {
    if (const auto reward = Hub::FreeStuff().HandleCollectFreeLootBox())
      _rewardViewSystem->ShowRewardView(*reward, RewardPlacement::Store);
    // Runs for any box that was due, even if the collection returned no reward to show.
    Hub::Breadcrumbs().RemoveNotification(BreadcrumbNotificationsHelper::FreeLootboxNotification(),
                                          UINotificationType::Generic);
  }
  Refresh();
}

void FreeLootBoxShopWidget::HandleOnClickInfoButton() {
  const auto& reward = ShopCatalogue().FreeStuff.FreeLootBoxReward;
  // The box comes from the catalogue's free reward and not from this widget's slot; with no such
  // reward the click does nothing.
  if (reward)
    ShowPrizesOf(Meta::GameDataManager::Instance().LootBoxes()->GetLootBoxData(reward->ID), _lootBoxContentPopupView);
}

}  // namespace Tevo::Vaskor
