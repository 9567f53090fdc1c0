/*
 * Offers one product per powerup and applies purchases to the profile's UpgradeState. The stored
 * level picks the product from the powerup's ladder; a purchase is routed by its product id, then
 * announced and saved.
 */
#include "meta/wallet/UpgradesMetaHelper.h"

#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/data/ShopData.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {

Meta::Data::ProductList UpgradesMetaHelper::GetProductsForPowerupUpgrade() const {
  Meta::Data::ProductList offered;
  for (const auto& [powerupId, ladder] : Meta::GameDataManager::Instance().Shop()->Boosts.Upgrades) {
    // An empty ladder would make last -1, and std::clamp needs a low bound that is not above the
    // high one.
    if (ladder.empty()) continue;
    const int last = static_cast<int>(ladder.size()) - 1;
    // In a ladder of 6, level 2 offers index 2, and level 6 is clamped to index 5.
    offered.push_back(ladder[std::clamp(Upgrades().GetPowerupLevel(powerupId), 0, last)]);
  }
  return offered;
}

void UpgradesMetaHelper::HandleUpgradePurchased(const Meta::Data::ProductItemData& upgradeProduct) {
  if (upgradeProduct.Id == DoubleCoinsUpgradeId)
    HandeDoubleCoinsPurchased();
  else
    HandlePowerupUpgradePurchased(upgradeProduct);
}

void UpgradesMetaHelper::HandeDoubleCoinsPurchased() {
  Console::WriteInfo("Purchased double cons");
  Upgrades().DoubleCoinsActive = true;
  AnnounceAndSave();
}

void UpgradesMetaHelper::HandlePowerupUpgradePurchased(const Meta::Data::ProductItemData& upgradeProduct) {
  // Value is the level to reach, not a number of levels to add.
  Upgrades().UpgradePowerupLevel(upgradeProduct.Id, upgradeProduct.Value);
  AnnounceAndSave();
}

UpgradeState& UpgradesMetaHelper::Upgrades() const {
  const std::shared_ptr<ProfileState> profile = _manager.Profile();
  if (!profile) throw InvalidOperationError("Upgrades were asked for before a profile was loaded.");
  return profile->UpgradeInfo;
}

void UpgradesMetaHelper::AnnounceAndSave() {
  _manager.NotifiyUpgradesChanged();
  _manager.SaveProfileLocally(false);
}

}  // namespace Tevo::Vaskor
