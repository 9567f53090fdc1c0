/*
 * Adds to the shared board logic the purchase through the shop and a refresh whenever the
 * achievements are updated.
 */
#pragma once

#include "controllers/owned/BaseBoardsMetaController.h"

namespace Tevo::Vaskor {

class BoardsMetaController final : public BaseBoardsMetaController {
 public:
  BoardsMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage);

  void TryPurchaseBoardOrUpgrade(BoardUpgradeIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) override;
};

}  // namespace Tevo::Vaskor
