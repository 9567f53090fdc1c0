#pragma once

#include <string>
#include <vector>

#include "assets/pooling/SpawnPool.h"
#include "offers/fwd.h"
#include "screens/menus/shop/StorePanel.h"

namespace Tevo::Vaskor {

class NotEnoughCoinsOrKeysSystem;
struct PurchaseEventData;

/// The tab of boosts: what is used up in a run, and the next level of each powerup.
class BoostsPanel : public StorePanel {
 public:
  static constexpr int MaxPowerupLevel = 6;

  static void Describe(TypeBuilder<BoostsPanel>& type);

 protected:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  void PopulateUpgrades();
  void CleanupUpgrades();
  void RebuildUpgrades();
  void HandleTryPurchase(const std::shared_ptr<Meta::Data::ProductData>& product);
  void HandlePurchaseResult(const PurchaseEventData& result);
  void HandleOfferEnded(bool isCovered);

  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;
  std::string _spawnPoolName;
  Handle<ShopSectionWidget> _singleUseSection;
  Handle<PowerupUpgradeProductWidget> _powerupUpgradeTemplate;
  Handle<SceneObject> _powerupUpgradesRoot;
  /// For a loot box among the boosts, which only its screen grants.
  Handle<RewardViewSystem> _rewardViewSystem;

  Handle<Components::Pooling::SpawnPool> _pool;
  std::vector<Handle<PowerupUpgradeProductWidget>> _upgradeWidgets;
};

}  // namespace Tevo::Vaskor
