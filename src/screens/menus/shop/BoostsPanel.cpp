/*
 * Fills the shop's boosts tab with a section of single-use products and a row for each powerup
 * upgrade on sale, and handles buying from either. The pool found on waking supplies the upgrade
 * rows and is handed to the section; enabling takes widgets out, disabling gives them back. Both
 * kinds of widget report to one purchase handler, whose answer leads to the shortfall offer or to
 * rebuilt rows, and for a loot box to its reward screen.
 */
#include "screens/menus/shop/BoostsPanel.h"

#include "assets/pooling/PoolManager.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/PowerupUpgradeProductWidget.h"
#include "offers/products/ShopSectionWidget.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BoostsPanel::Describe(TypeBuilder<BoostsPanel>& type) {
  type.Base<StorePanel>();
  type.Field("_notEnoughCoinsOrKeysSystem", &BoostsPanel::_notEnoughCoinsOrKeysSystem, UI::Required());
  type.Field("_spawnPoolName", &BoostsPanel::_spawnPoolName);
  type.Field("_singleUseSection", &BoostsPanel::_singleUseSection, UI::Required());
  type.Field("_powerupUpgradeTemplate", &BoostsPanel::_powerupUpgradeTemplate, UI::Required());
  type.Field("_powerupUpgradesRoot", &BoostsPanel::_powerupUpgradesRoot, UI::Required());
  type.Field("_rewardViewSystem", &BoostsPanel::_rewardViewSystem, UI::Required());
}

void BoostsPanel::HandleWake() { _pool = Components::Pooling::PoolManager::Pools().GetOrCreate(_spawnPoolName); }

void BoostsPanel::HandleEnable() {
  StorePanel::HandleEnable();
  // The catalogue may have no single-use group; the section is then left unfilled and the upgrades
  // still appear.
  if (const auto& group = ShopCatalogue().Boosts.SingleUseGroup) {
    _singleUseSection->Initialize(_pool);
    _singleUseSection->SetData(group, true);
    _singleUseSection->AssignPurchaseCallback({this, &BoostsPanel::HandleTryPurchase});
  }
  PopulateUpgrades();
}

void BoostsPanel::HandleDisable() {
  StorePanel::HandleDisable();
  if (!_pool) return;
  _singleUseSection->Cleanup();
  CleanupUpgrades();
}

void BoostsPanel::PopulateUpgrades() {
  for (const auto& product : Hub::Rewards().GetPurchasablePowerupUpgrades()) {
    PowerupUpgradeProductWidget* widget = _pool->Spawn(_powerupUpgradeTemplate, _powerupUpgradesRoot);
    widget->SetData(product);
    // The level is read from the profile at this moment, so a row shows a new level only once it
    // is built again. That is why a purchase ends in RebuildUpgrades.
    widget->SetUpgradeData(Hub::Profile()->UpgradeInfo.GetPowerupLevel(product->GetMainItemId()), MaxPowerupLevel);
    widget->AssignPurchaseCallback({this, &BoostsPanel::HandleTryPurchase});
    _upgradeWidgets.emplace_back(widget);
  }
}

// Last first: the pool hands out what it got last, so each powerup keeps its widget, with the button that is moving.
void BoostsPanel::CleanupUpgrades() {
  for (; !_upgradeWidgets.empty(); _upgradeWidgets.pop_back())
    if (_upgradeWidgets.back()) _pool->Despawn(_upgradeWidgets.back()->Owner());
}

void BoostsPanel::RebuildUpgrades() {
  // A purchase answer can arrive after the panel has stopped. Rows spawned then would still be in
  // the list when HandleEnable adds its own, and each upgrade would appear twice.
  if (!IsRunning()) return;
  CleanupUpgrades();
  PopulateUpgrades();
}

void BoostsPanel::HandleTryPurchase(const std::shared_ptr<Meta::Data::ProductData>& product) {
  Hub::Shop().TryPurchaseProduct(product, {this, &BoostsPanel::HandlePurchaseResult});
}

// A shortfall leaves the rows alone, as nothing was bought. Every other status rebuilds them, and
// a successful loot box then opens its screen.
void BoostsPanel::HandlePurchaseResult(const PurchaseEventData& result) {
  if (result.Status == PurchaseStatus::InsufficientFunds) {
    return _notEnoughCoinsOrKeysSystem->Show(result.MissingCurrency.CurrencyType, result.MissingCurrency.Value,
                                             {this, &BoostsPanel::HandleOfferEnded});
  }
  RebuildUpgrades();
  if (result.Status == PurchaseStatus::Success && result.Product->GetAssociatedLootBox())
    _rewardViewSystem->ShowRewardViewForProduct(*result.Product, RewardPlacement::Store);
}

// The offer stays open until its caller dismisses it, so this happens whether or not the gap was
// covered. The purchase isn't repeated: the player taps the button again.
void BoostsPanel::HandleOfferEnded(bool isCovered) {
  _notEnoughCoinsOrKeysSystem->Dismiss();
  if (isCovered) RebuildUpgrades();
}

}  // namespace Tevo::Vaskor
