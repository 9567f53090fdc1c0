/*
 * Sells cities through the shop, saves each selection, and makes sure that a city is selected once
 * new game data has arrived.
 */
#include "controllers/owned/CityMetaController.h"

#include "controllers/shop/BaseShopMetaController.h"

namespace Tevo::Vaskor {

void CityMetaController::HandleOnNewGameDataLoaded() {
  BaseCityMetaController::HandleOnNewGameDataLoaded();
  // Comes after the base's Setup, because the fallback is the featured city if there is one, and
  // otherwise the bundled city.
  SelectIfNone(GetCurrentFallbackCity());
}

void CityMetaController::TryPurchaseCity(std::string cityId, Action<PurchaseEventData> onPurchaseConcluded) {
  const std::shared_ptr<MapCity> city = GetCity(cityId);
  if (!city || !city->MapCityData->UnlockProduct)
    return onPurchaseConcluded(PurchaseEventData::BuildNotForSale(cityId));
  Manager.ShopController().TryPurchaseProduct(city->MapCityData->UnlockProduct, std::move(onPurchaseConcluded));
}

void CityMetaController::SetCurrentSelectedCity(std::string id) {
  BaseCityMetaController::SetCurrentSelectedCity(std::move(id));
  SaveLocally();
}

}  // namespace Tevo::Vaskor
