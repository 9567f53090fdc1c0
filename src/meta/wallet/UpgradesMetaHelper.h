#pragma once

#include <string_view>

#include "meta/data/ProductData.h"
#include "meta/wallet/UpgradeState.h"

namespace Tevo::Vaskor {

/// Lists the upgrades that are for sale and applies bought ones. The hub outlives it.
class UpgradesMetaHelper {
 public:
  static constexpr std::string_view DoubleCoinsUpgradeId = "doubleCoins";

  explicit UpgradesMetaHelper(IGameState& manager) : _manager(manager) {}

  /// For each powerup the product of its next level, or its last once it has them all.
  Meta::Data::ProductList GetProductsForPowerupUpgrade() const;
  void HandleUpgradePurchased(const Meta::Data::ProductItemData& upgradeProduct);
  void HandeDoubleCoinsPurchased();
  void HandlePowerupUpgradePurchased(const Meta::Data::ProductItemData& upgradeProduct);

 private:
  UpgradeState& Upgrades() const;
  void AnnounceAndSave();

  IGameState& _manager;
};

}  // namespace Tevo::Vaskor
