/*
 * Keeps a list of boards that pairs catalogue data with the state from the player's inventory.
 * Loading a profile first grants the starting boards and then builds the list, and later refreshes
 * update it in place when a flag asks for it. The inventory in the profile is the record that gets
 * saved, while the list is what lookups, selection and upgrade switches go through. A change is
 * written to the state first, then announced by an event, then saved locally.
 */
#include "controllers/owned/BaseBoardsMetaController.h"

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

// The inventory comes first because the list copies its state pointers: a starting board granted
// after the list was built would show up there without a state, or not at all.
void BaseBoardsMetaController::HandleOnProfileLoaded() {
  ValidateBoardInventory();
  InitializeAvailableBoards();
}

void BaseBoardsMetaController::ValidateBoardInventory() {
  const std::vector<std::string>& startingIds = BoardDataCollection().DefaultBoards.StartingBoardIDs;
  // Leaving here also protects the front() below, which needs at least one id.
  if (startingIds.empty()) return Console::WriteWarning("The game data names no starting board.");

  bool hasChanged = false;
  for (const std::string& startingId : startingIds) {
    const auto id = BoardUpgradeIdentifier::FromID(startingId);
    // An id that names an upgrade is granted even when the board itself is already there, because
    // the check covers both parts.
    if (IsInInventory(id)) continue;
    BoardInventoryState().AddBoard(id);
    hasChanged = true;
  }
  // A catalogue that lacks its own starting board is no reason to forget the player's choice.
  const std::string first = *BoardUpgradeIdentifier::FromID(startingIds.front()).Board;
  if (SelectedBoard().empty() ||
      (!BoardDataCollection().BoardExists(SelectedBoard()) && BoardDataCollection().BoardExists(first))) {
    // Writes the field directly, so OnSelectedBoardChanged is not raised. The list is not built
    // yet when a profile loads, and SelectBoard would hand its listeners a null board.
    BoardInventoryState().SelectedBoard = first;
    hasChanged = true;
  }
  if (!hasChanged) return;
  RefreshAchievements(false);
  SaveLocally();
}

void BaseBoardsMetaController::InitializeAvailableBoards() {
  _availableBoards.clear();
  for (const auto& board : BoardDataCollection().Boards) {
    const auto state = BoardInventoryState().GetBoard(board->ID);
    // A state is enough to be listed, so an owned board stays after the shop stops offering it.
    if (state || IsBoardAvailableForPurchase(*board)) _availableBoards.emplace_back(new AvailableBoard{board, state});
  }
}

void BaseBoardsMetaController::TryRefreshBoards() {
  // Reads and clears the flag in one step, so further calls do nothing until SetRefreshNeeded is
  // called again.
  if (!std::exchange(_refreshNeeded, false)) return;
  for (const auto& board : BoardDataCollection().Boards) {
    auto listed = GetBoard(board->ID);
    const auto state = BoardInventoryState().GetBoard(board->ID);
    if (!state && !IsBoardAvailableForPurchase(*board)) {
      // For a board that was not listed this searches for null, which matches no entry and removes
      // nothing.
      std::erase(_availableBoards, listed);
      continue;
    }
    if (!listed) listed = _availableBoards.emplace_back(new AvailableBoard);
    listed->Data = board;
    // An inventory state is taken over in both modes. Without one, the debug switch leaves the
    // entry the state it has, and with the switch off the entry is reset to null.
    if (state || !DebugAllBoardsUnlocked) listed->State = state;
  }
  // Runs after the catalogue loop so that entries added just now get the debug setting too.
  for (const auto& listed : _availableBoards) {
    listed->DebugAllUpgradesUnlocked = DebugAllBoardsUnlocked;
    if (DebugAllBoardsUnlocked) listed->UnlockAllUpgrades();
  }
}

void BaseBoardsMetaController::ForceRefreshAvailableBoards() {
  SetRefreshNeeded();
  TryRefreshBoards();
}

// One ground is enough. Ownership is not among them, so callers test the state themselves.
bool BaseBoardsMetaController::IsBoardAvailableForPurchase(const Meta::Data::BoardData& board) const {
  return DebugAllBoardsUnlocked || DebugAllBoardsVisible ||
         Manager.ShopController().IsProductInGroup(board.UnlockProduct, BoardsProductGroupId) ||
         IsSeasonHuntRewardBoard(board.ID);
}

bool BaseBoardsMetaController::IsSeasonHuntRewardBoard(std::string_view boardId) const {
  return Manager.HuntsController().IsSeasonHuntReward(Meta::Data::RewardType::Hoverboard, boardId);
}

std::shared_ptr<AvailableBoard> BaseBoardsMetaController::GetBoard(std::string_view id) const {
  return FindBy(_availableBoards, &AvailableBoard::ID, id);
}

bool BaseBoardsMetaController::IsOwned(const BoardUpgradeIdentifier& id) const {
  const auto board = GetBoard(id.Board.value_or(""));
  return board && board->IsOwned() && (IsNullOrEmpty(id.Upgrade) || board->IsUpgradeOwned(*id.Upgrade));
}

// Asks the profile and not the list, so it already works while ValidateBoardInventory runs before
// the list exists.
bool BaseBoardsMetaController::IsInInventory(const BoardUpgradeIdentifier& id) const {
  const auto state = BoardInventoryState().GetBoard(id.Board.value_or(""));
  return state && (IsNullOrEmpty(id.Upgrade) || state->HasUpgrade(*id.Upgrade));
}

std::shared_ptr<OwnedBoardState> BaseBoardsMetaController::SelectedBoardState() const {
  const auto board = GetBoard(SelectedBoard());
  return board ? board->State : nullptr;
}

BoardUpgradeIdentifier BaseBoardsMetaController::GetSelectedVariation() const {
  const auto board = GetBoard(SelectedBoard());
  return board ? BoardUpgradeIdentifier(board->ID(), board->GetSelectedVariationID())
               : BoardUpgradeIdentifier::FromID(SelectedBoard());
}

void BaseBoardsMetaController::SelectBoard(std::string boardId) {
  if (SelectedBoard() == boardId) return;
  BoardInventoryState().SelectedBoard = boardId;
  OnSelectedBoardChanged.Raise(GetBoard(boardId));
  SaveLocally();
}

// The upgrade is set before SelectBoard, so listeners to the selection see the new look.
// SelectBoard saves only when the selection changes; the save at the end covers a board that was
// already selected and an upgrade switched off.
void BaseBoardsMetaController::SwitchUpgrade(BoardUpgradeIdentifier id, bool isOn) {
  const auto board = GetBoard(id.Board.value_or(""));
  if (!board || !board->State) return Console::WriteWarning("Cannot switch {0}: the board is not owned.", id);
  board->State->SetUpgradeState(id.Upgrade.value_or(""), isOn);
  if (isOn) SelectBoard(board->ID());
  OnBoardUpgradeStateChanged.Raise(board);
  SaveLocally();
}

void BaseBoardsMetaController::UseBought(const BoardUpgradeIdentifier& id) {
  if (IsNullOrEmpty(id.Upgrade))
    SelectBoard(id.Board.value_or(""));
  else
    TurnOnUpgrade(id);
}

void BaseBoardsMetaController::AddBoardOrUpgrade(BoardUpgradeIdentifier id) {
  const auto board = BoardDataCollection().GetBoard(id.Board.value_or(""));
  if (!board) {
    Console::WriteError("Trying to add invalid board {0}! Maybe available boards have not being initialized yet.", id);
    return;
  }
  // The inventory decides: an entry of the list may have a state of its own, which is never saved.
  if (IsInInventory(id)) return;
  // Must be read before AddBoard, after which the board has a state either way. A new board with
  // an upgrade raises OnBoardAdded; the same upgrade for a board already owned raises
  // OnBoardUpgradeAdded.
  const bool wasOwned = BoardInventoryState().GetBoard(board->ID) != nullptr;

  auto listed = GetBoard(board->ID);
  if (!listed) listed = _availableBoards.emplace_back(new AvailableBoard{board});
  // Replaces a state that the entry had of its own, so later switches through the list act on the
  // state AddBoard returned.
  listed->State = BoardInventoryState().AddBoard(id);
  (wasOwned ? OnBoardUpgradeAdded : OnBoardAdded).Raise(id);
  RefreshAchievements(false);
  SaveLocally();
}

void BaseBoardsMetaController::RefreshAchievements(bool triggerSave) {
  const auto achievement = Manager.AchievementsController().GetAchievement(AchievementType::OwnBoards);
  if (!achievement) return;
  // Sets the count instead of adding to it, so repeated calls do no harm: three owned boards give
  // 3 each time.
  achievement->Progress = static_cast<int>(BoardInventoryState().OwnedBoards.size());
  Manager.AchievementsController().SaveState(triggerSave);
}

void BaseBoardsMetaController::RemoveBoardUpgradeNotification(const BoardUpgradeIdentifier& id,
                                                              UINotificationType type) {
  // An id without an upgrade stands for the plain look, whose notification has its own key.
  const std::string upgrade = IsNullOrEmpty(id.Upgrade) ? Meta::Data::BoardData::PlainVariation : *id.Upgrade;
  Manager.BreadcrumbsController().RemoveNotification(
      BreadcrumbNotificationsHelper::BoardUpgradeNotification(id.Board.value_or(""), upgrade), type);
}

}  // namespace Tevo::Vaskor
