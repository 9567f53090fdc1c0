/*
 * Carries a purchase from the press to the reward screens while an overlay covers the menu and
 * input is blocked. DoPurchase starts the flow and gives the shop a callback that ends it; a
 * screen with a request of its own makes the same two calls around it. A success leads to the
 * rewards, after an online save if that is switched on, and a lack of funds leads to the offer.
 * The hold in _busy tells whether this controller covers the screen.
 */
#include "offers/products/PurchaseFlowController.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/channels/EventChannel.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/InteractionBlocker.h"

namespace Tevo::Vaskor {
namespace {

std::vector<std::string> HoldBoxesOf(const Meta::Data::ProductData& product) {
  std::vector<std::string> ids;
  for (const auto& reward : Hub::Shop().GetRewardsFromProduct(product))
    if (reward.Type == Meta::Data::RewardType::LootBox) Hub::Rewards().HoldLootBox(ids.emplace_back(reward.ID));
  return ids;
}

/// All of them, or none.
bool TakeBack(std::vector<std::string> heldBoxes) {
  const std::size_t count = heldBoxes.size();
  // Erases the IDs that could not be removed from the queue, so what stays is what was taken out.
  // If A is removed and B has been opened already, only A stays: 1 is not 2, so A is held again.
  // An empty list succeeds.
  std::erase_if(heldBoxes, [](const std::string& id) {
    return !Hub::Rewards().RemoveLootBoxFromQueue(id, BaseRewardsMetaController::HeldLootBoxes);
  });
  if (heldBoxes.size() == count) return true;
  for (const std::string& id : heldBoxes) Hub::Rewards().HoldLootBox(id);
  return false;
}

}  // namespace

void PurchaseFlowController::Describe(TypeBuilder<PurchaseFlowController>& type) {
  type.Base<Component>();
  type.Field("_updateThinkingOverlay", &PurchaseFlowController::_updateThinkingOverlay, UI::Required());
  type.Field("_rewardViewSystem", &PurchaseFlowController::_rewardViewSystem, UI::Required());
  type.Field("_notEnoughCoinsOrKeysSystem", &PurchaseFlowController::_notEnoughCoinsOrKeysSystem, UI::Required());
  type.Field("_rewardPlacement", &PurchaseFlowController::_rewardPlacement);
  type.Field("_saveOnlineAfterPurchase", &PurchaseFlowController::_saveOnlineAfterPurchase);
  type.Field("_thinkingOverlayTimeout", &PurchaseFlowController::_thinkingOverlayTimeout);
}

void PurchaseFlowController::DoPurchase(std::shared_ptr<Meta::Data::ProductData> productData,
                                        Action<> onPurchaseSucceeded) {
  StartPurchaseFlow();
  const auto end = [this, onPurchaseSucceeded](const PurchaseEventData& result) {
    EndPurchaseFlow(result, onPurchaseSucceeded);
  };
  Hub::Shop().TryPurchaseProduct(std::move(productData), {this, end});
}

void PurchaseFlowController::StartPurchaseFlow() {
  ++_latestPurchaseNumber;
  _thinkingOverlayTimer = 0;
  // A start while the screen is still covered keeps the one hold and just restarts the timeout.
  if (!_busy) _busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay);
  UI::InteractionBlocker::SetIsBlocking(true);
}

void PurchaseFlowController::EndPurchaseFlow(const PurchaseEventData& purchaseEventData, Action<> onPurchaseSucceeded) {
  if (purchaseEventData.Status == PurchaseStatus::Success) {
    const Purchase purchase{_latestPurchaseNumber, purchaseEventData, std::move(onPurchaseSucceeded)};
    if (!_saveOnlineAfterPurchase) return ConcludePurchaseSuccessfully(purchase, true);
    // When the save ends, the player may have left, opened the boxes, or chosen the save of another device.
    const auto conclude = [this, purchase, buyer = Hub::Profile(), heldBoxes = HoldBoxesOf(*purchase.Result.Product)] {
      const bool isStillBuyers = Hub::Profile() == buyer;
      // With another profile TakeBack is not called, and that queue stays untouched. Otherwise the
      // boxes must leave the queue first, because showing the rewards holds them once more.
      ConcludePurchaseSuccessfully(purchase, isStillBuyers && TakeBack(heldBoxes));
    };
    return Hub::ProfileController().SaveProfileOnline({this, conclude});
  }
  HideOverlay();
  if (purchaseEventData.Status != PurchaseStatus::InsufficientFunds) return;
  const Currency missing = purchaseEventData.MissingCurrency;
  _notEnoughCoinsOrKeysSystem->Show(missing.CurrencyType, missing.Value,
                                    {_notEnoughCoinsOrKeysSystem, &NotEnoughCoinsOrKeysSystem::Dismiss});
}

void PurchaseFlowController::HideOverlay() {
  // Unblocks input only if this controller had covered the screen, so a repeated call or a
  // destruction while idle changes nothing.
  if (std::exchange(_busy, nullptr)) UI::InteractionBlocker::SetIsBlocking(false);
}

void PurchaseFlowController::ConcludePurchaseSuccessfully(const Purchase& purchase, bool showsRewards) {
  // If purchase 1 is still saving when purchase 2 starts, the latest number is 2, and the overlay
  // stays up for 2 when 1 concludes.
  if (purchase.Number == _latestPurchaseNumber) HideOverlay();
  if (showsRewards) _rewardViewSystem->ShowRewardViewForProduct(*purchase.Result.Product, _rewardPlacement);
  purchase.OnSucceeded();
}

void PurchaseFlowController::HandleFrame() {
  if (!_busy) return;
  _thinkingOverlayTimer += Time::DeltaTime();
  // The timeout only uncovers the screen. The purchase is not cancelled, and its result is still
  // handled.
  if (_thinkingOverlayTimer > _thinkingOverlayTimeout) HideOverlay();
}

}  // namespace Tevo::Vaskor
