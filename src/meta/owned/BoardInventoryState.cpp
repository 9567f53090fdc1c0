/*
 * Keeps the boards that a player owns, each with its upgrades and their switches. AddBoard is the
 * way in: it finds or creates the entry and passes the upgrade on to it. The Describe functions
 * bind the members to the keys under which they are stored, so those strings must stay stable.
 */
#include "meta/owned/BoardInventoryState.h"

#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void OwnedBoardState::AddUpgrade(const std::string& upgradeId, bool automaticallyTurnOn) {
  if (!OwnedUpgrades.TryAdd(upgradeId, automaticallyTurnOn))
    Console::WriteError("Trying to add upgrade with id '{0}', but it's already owned. Board: {1}", upgradeId, ID);
}

// Find gives a pointer to the stored switch, so writing through it changes the entry in place. An
// unknown upgrade is not added.
void OwnedBoardState::SetUpgradeState(std::string_view upgradeId, bool isOn) {
  if (bool* state = OwnedUpgrades.Find(upgradeId))
    *state = isOn;
  else
    Console::WriteError("{1}: Trying to set state for upgrade {0} that we don't own! This shouldn't be happening! ",
                        upgradeId, ID);
}

void OwnedBoardState::Describe(TypeBuilder<OwnedBoardState>& type) {
  type.Field("id", &OwnedBoardState::ID);
  type.Field("ownedUpgrades", &OwnedBoardState::OwnedUpgrades);
}

std::shared_ptr<OwnedBoardState> BoardInventoryState::GetBoard(std::string_view boardId) const {
  return FindBy(OwnedBoards, &OwnedBoardState::ID, boardId);
}

std::shared_ptr<OwnedBoardState> BoardInventoryState::AddBoard(const BoardUpgradeIdentifier& boardUpgrade) {
  const std::string id = boardUpgrade.Board.value_or("");
  std::shared_ptr<OwnedBoardState> board = GetBoard(id);
  // The returned pointer is shared with the list, so changes made by the caller reach the
  // inventory.
  if (!board) board = OwnedBoards.emplace_back(new OwnedBoardState{.ID = id});
  // Adding the same upgrade twice ends in the error logged by AddUpgrade and leaves its switch as
  // it was.
  if (!IsNullOrEmpty(boardUpgrade.Upgrade)) board->AddUpgrade(*boardUpgrade.Upgrade, true);
  return board;
}

// Upgrades that are switched off count too.
int BoardInventoryState::NumberOfOwnedBoardUpgrades() const {
  int count = 0;
  for (const auto& board : OwnedBoards) count += static_cast<int>(board->OwnedUpgrades.size());
  return count;
}

void BoardInventoryState::Describe(TypeBuilder<BoardInventoryState>& type) {
  type.Field("selectedBoard", &BoardInventoryState::SelectedBoard);
  type.Field("ownedBoards", &BoardInventoryState::OwnedBoards);
}

}  // namespace Tevo::Vaskor
