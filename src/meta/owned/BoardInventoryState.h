#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/CompoundIds.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

struct OwnedBoardState {
  /// An upgrade that is owned already keeps its switch, and an error is logged.
  void AddUpgrade(const std::string& upgradeId, bool automaticallyTurnOn);
  bool HasUpgrade(std::string_view upgradeId) const { return OwnedUpgrades.ContainsKey(upgradeId); }
  bool IsUpgradeOn(std::string_view upgradeId) const { return OwnedUpgrades.ValueOr(upgradeId); }
  /// Logs an error for an upgrade that is not owned.
  void SetUpgradeState(std::string_view upgradeId, bool isOn);
  static void Describe(TypeBuilder<OwnedBoardState>& type);

  std::string ID;
  /// Whether each is switched on.
  Dictionary<std::string, bool> OwnedUpgrades;
};

struct BoardInventoryState {
  /// Null for a board that is not owned.
  std::shared_ptr<OwnedBoardState> GetBoard(std::string_view boardId) const;
  /// Adds the board if need be, and the upgrade, if one is named, switched on.
  std::shared_ptr<OwnedBoardState> AddBoard(const BoardUpgradeIdentifier& boardUpgrade);
  int NumberOfOwnedBoardUpgrades() const;
  static void Describe(TypeBuilder<BoardInventoryState>& type);

  std::optional<std::string> SelectedBoard;
  std::vector<std::shared_ptr<OwnedBoardState>> OwnedBoards;
};

}  // namespace Tevo::Vaskor
