/*
 * Banks what is left in the temporary wallet when a profile loads, and rolls at most one reward
 * for each opened box.
 */
#include "controllers/rewards/RewardsMetaController.h"

#include "platform/console/Console.h"

namespace Tevo::Vaskor {

void RewardsMetaController::HandleOnProfileLoaded() {
  BaseRewardsMetaController::HandleOnProfileLoaded();
  CurrentProfile().ProcessTemporaryWallet();
  SaveLocally();
}

RewardList RewardsMetaController::OpenLootBox(const std::string& lootBoxId) {
  const auto box = DataManager().LootBoxes()->GetLootBoxData(lootBoxId);
  if (!box || !box->LootTable) {
    Console::WriteWarning("The loot box {0} is not in the game data.", lootBoxId);
    return {};
  }
  // The roller gets the count from before this box, so the first one rolls with 0. The count rises
  // even when the roll gives nothing.
  const int openedBefore = CurrentProfile().LootBoxesOpened[lootBoxId]++;
  const auto reward = _roller.Roll(*box->LootTable, openedBefore);
  return reward ? RewardList{*reward} : RewardList();
}

}  // namespace Tevo::Vaskor
