#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/shop/PurchaseEventData.h"
#include "meta/owned/AvailableBoard.h"

namespace Tevo::Vaskor {

/// The boards that the player has or can get now, their upgrades, and the one that is selected.
class BaseBoardsMetaController : public BaseMetaController {
 public:
  static constexpr std::string_view BoardsProductGroupId = "boards";

  using BaseMetaController::BaseMetaController;

  Vaskor::BoardInventoryState& BoardInventoryState() const { return CurrentProfile().BoardInventoryInfo; }
  const Meta::Data::BoardDataCollection& BoardDataCollection() const { return *DataManager().Boards(); }

  const std::vector<std::shared_ptr<AvailableBoard>>& GetAvailableBoards() const { return _availableBoards; }
  /// Null for one that is not listed.
  std::shared_ptr<AvailableBoard> GetBoard(std::string_view id) const;
  bool IsAvailable(std::string_view boardId) const { return GetBoard(boardId) != nullptr; }
  /// Without an upgrade it asks for the board alone.
  bool IsOwned(const BoardUpgradeIdentifier& id) const;
  bool IsBoardAvailableForPurchase(const Meta::Data::BoardData& board) const;
  bool IsSeasonHuntRewardBoard(std::string_view boardId) const;
  void SetRefreshNeeded() { _refreshNeeded = true; }
  /// Brings the list in line with catalogue, shop and season, if a refresh is needed.
  void TryRefreshBoards();
  void ForceRefreshAvailableBoards();

  /// Empty while there is no selection.
  std::string SelectedBoard() const { return BoardInventoryState().SelectedBoard.value_or(""); }
  /// Null when the selected board is not listed.
  std::shared_ptr<OwnedBoardState> SelectedBoardState() const;
  /// The selected board, with its look in the place of the upgrade.
  BoardUpgradeIdentifier GetSelectedVariation() const;
  void SelectBoard(std::string boardId);
  /// Selects the board too.
  void TurnOnUpgrade(const BoardUpgradeIdentifier& id) { SwitchUpgrade(id, true); }
  void TurnOffUpgrade(const BoardUpgradeIdentifier& id) { SwitchUpgrade(id, false); }

  /// Gives the starting boards, and selects the first when the selected one does not exist.
  void ValidateBoardInventory();
  /// An upgrade comes switched on.
  void AddBoardOrUpgrade(BoardUpgradeIdentifier id);
  /// Selects the board, or switches the upgrade on, that was bought.
  virtual void TryPurchaseBoardOrUpgrade(BoardUpgradeIdentifier id, Action<PurchaseEventData> onPurchaseConcluded) = 0;
  /// Tells the achievements how many boards are owned.
  void RefreshAchievements(bool triggerSave);
  void RemoveBoardUpgradeNotification(const BoardUpgradeIdentifier& id, UINotificationType type);

  /// With null for a board that is not listed.
  Event<std::shared_ptr<AvailableBoard>> OnSelectedBoardChanged;
  Event<std::shared_ptr<AvailableBoard>> OnBoardUpgradeStateChanged;
  Event<BoardUpgradeIdentifier> OnBoardAdded;
  /// For a board that was owned before.
  Event<BoardUpgradeIdentifier> OnBoardUpgradeAdded;
  bool DebugAllBoardsUnlocked = false;
  bool DebugAllBoardsVisible = false;

 protected:
  void HandleOnProfileLoaded() override;
  void HandleOnNewGameDataLoaded() override { ForceRefreshAvailableBoards(); }

  void UseBought(const BoardUpgradeIdentifier& id);

 private:
  void InitializeAvailableBoards();
  bool IsInInventory(const BoardUpgradeIdentifier& id) const;
  void SwitchUpgrade(BoardUpgradeIdentifier id, bool isOn);

  std::vector<std::shared_ptr<AvailableBoard>> _availableBoards;
  bool _refreshNeeded = false;
};

}  // namespace Tevo::Vaskor
