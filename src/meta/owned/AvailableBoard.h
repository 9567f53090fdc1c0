#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "meta/data/BoardData.h"
#include "meta/owned/BoardInventoryState.h"

namespace Tevo::Vaskor {

/// A board of the catalogue together with what the player has of it.
struct AvailableBoard {
  const std::string& ID() const { return Data->ID; }
  bool IsOwned() const { return DebugAllUpgradesUnlocked || State; }
  bool IsUpgradeOwned(std::string_view upgradeId) const {
    return DebugAllUpgradesUnlocked || (State && State->HasUpgrade(upgradeId));
  }
  bool IsUpgradeOn(std::string_view upgradeId) const { return State && State->IsUpgradeOn(upgradeId); }
  /// The board or an upgrade that is not yet owned costs nothing.
  bool HasFreeProduct() const;

  /// The look of the board, which only its first two upgrades change.
  std::string GetSelectedVariationID() const;
  /// The look that it would have with this upgrade switched on too.
  std::string GetSelectedVariationIDWithUpgrade(std::string_view upgradeId) const;
  /// For the debug switch: new upgrades are off, and a board that is not owned stays outside the inventory.
  void UnlockAllUpgrades();

  std::shared_ptr<Meta::Data::BoardData> Data;
  /// The inventory's entry, or null.
  std::shared_ptr<OwnedBoardState> State;
  bool DebugAllUpgradesUnlocked = false;
};

}  // namespace Tevo::Vaskor
