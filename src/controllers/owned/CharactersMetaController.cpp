/*
 * Buys a character's outfit through the shop, and on success removes its gift or event
 * notification and selects it. The caller is told last, so it finds the new outfit already
 * selected.
 */
#include "controllers/owned/CharactersMetaController.h"

#include "controllers/shop/BaseShopMetaController.h"

namespace Tevo::Vaskor {

void CharactersMetaController::TryPurchaseCharacter(CharacterOutfitIdentifier id,
                                                    Action<PurchaseEventData> onPurchaseConcluded) {
  const auto outfit = CharacterDataCollection().GetOutfit(id.Character.value_or(""), id.Outfit.value_or(""));
  // An unknown outfit and one without a product end the same way, before the shop is asked.
  if (!outfit || !outfit->UnlockProduct) return onPurchaseConcluded(PurchaseEventData::BuildNotForSale(id.ToString()));

  Manager.ShopController().TryPurchaseProduct(outfit->UnlockProduct, [&](const PurchaseEventData& result) {
    if (result.Status == PurchaseStatus::Success) {
      if (result.Product->IsFree()) RemoveGiftNotification(id);
      if (result.Product->Origin == Meta::Data::ProductOrigin::Event)
        RemoveCharacterNotification(*id.Character, UINotificationType::Event);
      SelectCharacter(id);
    }
    onPurchaseConcluded(result);
  });
}

}  // namespace Tevo::Vaskor
