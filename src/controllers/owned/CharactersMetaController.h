/*
 * Completes the shared character logic with the one step it leaves open, the purchase of an outfit
 * through the shop.
 */
#pragma once

#include "controllers/owned/BaseCharactersMetaController.h"

namespace Tevo::Vaskor {

class CharactersMetaController final : public BaseCharactersMetaController {
 public:
  using BaseCharactersMetaController::BaseCharactersMetaController;

  void TryPurchaseCharacter(CharacterOutfitIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) override;
};

}  // namespace Tevo::Vaskor
