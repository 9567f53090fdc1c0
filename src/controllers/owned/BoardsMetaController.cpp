/*
 * Sells boards and their upgrades through the shop and tidies up after a sale. An id is first
 * turned into the product that unlocks it; without one the caller hears at once that it is not for
 * sale. Otherwise the shop decides, and after a success the matching notifications are removed and
 * the item is put to use before the caller gets the result.
 */
#include "controllers/owned/BoardsMetaController.h"

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

namespace {

// Null stands for an unknown board, an unknown upgrade or an item without a product. An id without
// an upgrade means the board itself.
std::shared_ptr<Meta::Data::ProductData> ProductThatUnlocks(const Meta::Data::BoardDataCollection& boards,
                                                            const BoardUpgradeIdentifier& id) {
  const auto board = boards.GetBoard(id.Board.value_or(""));
  if (!board) return nullptr;
  if (IsNullOrEmpty(id.Upgrade)) return board->UnlockProduct;
  const auto upgrade = board->GetUpgrade(*id.Upgrade);
  return upgrade ? upgrade->UnlockProduct : nullptr;
}

}  // namespace

BoardsMetaController::BoardsMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage)
    : BaseBoardsMetaController(manager, localStorage) {
  manager.AchievementsController().AchievementsUpdated.Add(this, [this] { RefreshAchievements(true); });
}

void BoardsMetaController::TryPurchaseBoardOrUpgrade(BoardUpgradeIdentifier id,
                                                     Action<PurchaseEventData> onPurchaseConcluded) {
  const auto product = ProductThatUnlocks(BoardDataCollection(), id);
  if (!product) return onPurchaseConcluded(PurchaseEventData::BuildNotForSale(id.ToString()));

  Manager.ShopController().TryPurchaseProduct(product, [&](const PurchaseEventData& result) {
    if (result.Status == PurchaseStatus::Success) {
      if (product->IsFree()) RemoveBoardUpgradeNotification(id, UINotificationType::Gift);
      if (product->Origin == Meta::Data::ProductOrigin::Event) {
        // The event mark belongs to the board as a whole, so buying an upgrade from an event
        // removes it too.
        Manager.BreadcrumbsController().RemoveNotification(BreadcrumbNotificationsHelper::BoardNotification(*id.Board),
                                                           UINotificationType::Event);
      }
      UseBought(id);
    }
    onPurchaseConcluded(result);
  });
}

}  // namespace Tevo::Vaskor
