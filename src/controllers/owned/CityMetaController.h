/*
 * Completes the shared city logic: purchases go to the shop, a selection is saved, and new game
 * data leads to a default selection.
 */
#pragma once

#include "controllers/owned/BaseCityMetaController.h"

namespace Tevo::Vaskor {

class CityMetaController final : public BaseCityMetaController {
 public:
  using BaseCityMetaController::BaseCityMetaController;

  void TryPurchaseCity(std::string cityId, Action<PurchaseEventData> onPurchaseConcluded) override;
  /// Saves the choice.
  void SetCurrentSelectedCity(std::string id) override;

 protected:
  void HandleOnNewGameDataLoaded() override;
};

}  // namespace Tevo::Vaskor
