/*
 * Turns reward descriptions into things the player owns, and runs the queues of loot boxes waiting
 * to be opened. Every grant goes through one switch on the reward's type. Opening a box rolls its
 * rewards, sends them through that switch, raises the achievement events and saves. Queues live in
 * two wallets, the profile's and that of the present run, and a search for a box tries the
 * profile's first. Boxes found on hold when a profile is loaded are noted, so that they can be
 * handed back later.
 */
#include "controllers/rewards/BaseRewardsMetaController.h"

#include <algorithm>

#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

constexpr int JackpotThreshold = 100'000;

// Compares positions in the enum, so the order of its values matters: an origin inserted between
// these two is queued as well. Boxes from origins outside the range are not queued, and the caller
// has to open them.
bool ShouldQueueLootboxFrom(RewardOrigin origin) {
  return origin >= RewardOrigin::Default && origin <= RewardOrigin::CharacterEventHunt;
}

}  // namespace

void BaseRewardsMetaController::AddRewardToWallet(const RewardItemData& reward, RewardOrigin origin) {
  AddRewardToWallet(reward, CurrentProfile().Wallet, origin);
}

void BaseRewardsMetaController::AddRewardsToWallet(const RewardList& rewards, RewardOrigin origin) {
  AddRewardsToWallet(rewards, CurrentProfile().Wallet, origin);
}

void BaseRewardsMetaController::AddRewardsToWallet(const RewardList& rewards, Wallet& wallet, RewardOrigin origin) {
  for (const RewardItemData& reward : rewards) AddRewardToWallet(reward, wallet, origin);
}

// Only currencies and loot boxes go into the given wallet. Characters, boards, trophies and cities
// go straight to the profile, even if the wallet is that of a run. The amount counts for
// currencies alone.
void BaseRewardsMetaController::AddRewardToWallet(const RewardItemData& reward, Wallet& wallet, RewardOrigin origin) {
  switch (reward.Type) {
    case RewardType::LootBox:
      if (ShouldQueueLootboxFrom(origin)) wallet.LootBoxQueue.AddPendingLootBox(reward.ID, origin, 0);
      return;
    case RewardType::Character: return Manager.CharactersController().AddCharacter(reward.GetCharacterOutfitId());
    case RewardType::Hoverboard: return Manager.BoardsController().AddBoardOrUpgrade(reward.GetBoardUpgradeId());
    case RewardType::Trophy: return CurrentProfile().AchievementInfo.TrophyCase.AddTrophy(reward.ID);
    case RewardType::Currency:
      if (const auto currency = Currency::TryToCurrency(reward.ID)) return wallet.AddCurrency(*currency, reward.Value);
      break;
    case RewardType::City:
      if (const auto city = Manager.CityController().GetCity(reward.ID))
        return Manager.CityController().SetCityPermanentlyOwned(city);
      break;
    default: return Console::WriteWarning("{0} received as a reward! This shouldn't be happening yet!", reward.Type);
  }
  // Reached by the cases that break, with a currency or city that cannot be found. The other
  // rewards of a list are still granted.
  Console::WriteWarning("The {0} {1} does not exist, and is left out of a reward.", reward.Type, reward.ID);
}

// Tells whether the reward would give the player something new. Types that cannot be owned once
// and for all are always available, and an unknown city never is.
bool BaseRewardsMetaController::IsRewardAvailable(const RewardItemData& reward) const {
  if (reward.Type == RewardType::Character)
    return !Manager.CharactersController().IsOwned(reward.GetCharacterOutfitId());
  if (reward.Type == RewardType::Hoverboard) return !Manager.BoardsController().IsOwned(reward.GetBoardUpgradeId());
  if (reward.Type != RewardType::City) return true;
  // A city that is only lent for an hour is still worth having.
  const auto city = Manager.CityController().GetCity(reward.ID);
  return city && !city->IsPermanentlyOwned();
}

// Asks whether the game data knows the reward, not whether the player has it already. For a
// character or board without an outfit or upgrade, the entry itself is enough.
bool BaseRewardsMetaController::CanGrant(const RewardItemData& reward) const {
  switch (reward.Type) {
    case RewardType::Trophy: return true;
    case RewardType::Currency: return Currency::TryToCurrency(reward.ID).has_value();
    case RewardType::City: return Manager.CityController().GetCity(reward.ID) != nullptr;
    case RewardType::LootBox: {
      const auto box = DataManager().LootBoxes()->GetLootBoxData(reward.ID);
      return box && box->LootTable;
    }
    case RewardType::Character: {
      const CharacterOutfitIdentifier id = reward.GetCharacterOutfitId();
      const auto character = DataManager().Characters()->GetCharacter(*id.Character);
      return character && (IsNullOrEmpty(id.Outfit) || character->GetOutfit(*id.Outfit));
    }
    case RewardType::Hoverboard: {
      const BoardUpgradeIdentifier id = reward.GetBoardUpgradeId();
      const auto board = DataManager().Boards()->GetBoard(*id.Board);
      return board && (IsNullOrEmpty(id.Upgrade) || board->GetUpgrade(*id.Upgrade));
    }
    default: return false;
  }
}

// The rewards are granted with the Default origin, so a box found inside a box is queued and not
// opened at once. Everything is saved before the caller is told.
void BaseRewardsMetaController::OpenLootBox(std::string lootBoxId, Action<RewardList> onDone) {
  const RewardList rewards = OpenLootBox(lootBoxId);
  AddRewardsToWallet(rewards, RewardOrigin::Default);
  UpdateLootboxAchievements(lootBoxId, rewards);
  SaveLocally();
  onDone(rewards);
}

// Just the first reward can be a jackpot: 100,000 coins raise the event, 99,999 do not, and
// neither does a large sum further down the list. The box counts as opened even if it was empty.
void BaseRewardsMetaController::UpdateLootboxAchievements(std::string_view lootBoxId, const RewardList& rewards) {
  if (lootBoxId != MysteryBoxId && lootBoxId != SuperMysteryBoxId) return;
  (lootBoxId == SuperMysteryBoxId ? SuperMysteryBoxOpened : MysteryBoxOpened).Raise();
  if (rewards.empty()) return;
  const RewardItemData& first = rewards.front();
  if (first.Type == RewardType::Currency && Currency::TryToCurrency(first.ID) == CurrencyType::Coins &&
      first.Value >= JackpotThreshold)
    JackpotAquired.Raise();
}

// Looks through the wallets in the same order as DequeueNextLootBoxInQueue, so the box shown is
// the one taken next.
std::optional<std::string> BaseRewardsMetaController::GetNextLootBoxInQueue(RewardOrigin origin) const {
  const auto id = CurrentProfile().Wallet.LootBoxQueue.PeekNextPendingLootBox(origin);
  return id ? id : CurrentProfile().TemporaryRunWallet.LootBoxQueue.PeekNextPendingLootBox(origin);
}

std::optional<std::string> BaseRewardsMetaController::DequeueNextLootBoxInQueue(RewardOrigin origin) {
  const auto id = CurrentProfile().Wallet.LootBoxQueue.DequeueLootBox(origin);
  return id ? id : CurrentProfile().TemporaryRunWallet.LootBoxQueue.DequeueLootBox(origin);
}

void BaseRewardsMetaController::OpenNextLootBoxInQueue(RewardOrigin origin,
                                                       Action<std::optional<std::string>, RewardList> onDone) {
  // Taken out before it is opened, so that the save in OpenLootBox stores the shorter queue
  // together with the rewards.
  const std::optional<std::string> id = CurrentProfile().Wallet.LootBoxQueue.DequeueLootBox(origin);
  if (id)
    OpenLootBox(*id, [&](const RewardList& rewards) { onDone(id, rewards); });
  else
    onDone(std::nullopt, {});
}

// Saved at once, so the box is still on record if the game ends before it is opened.
void BaseRewardsMetaController::HoldLootBox(const std::string& lootBoxId) {
  CurrentProfile().Wallet.LootBoxQueue.AddPendingLootBox(lootBoxId, HeldLootBoxes, 0);
  SaveLocally();
}

// Removes one box at most, even if several have the same id, and does not save.
bool BaseRewardsMetaController::RemoveLootBoxFromQueue(std::string_view lootBoxId, RewardOrigin origin) {
  for (Wallet* wallet : {&CurrentProfile().Wallet, &CurrentProfile().TemporaryRunWallet}) {
    auto* queue = wallet->LootBoxQueue.UnopenedLootBoxes.Find(PendingLootboxes::GetRemappedOrigin(origin));
    if (!queue) continue;
    const auto box = std::ranges::find(*queue, lootBoxId, &PendingLootboxItem::LootboxID);
    if (box == queue->end()) continue;
    queue->erase(box);
    return true;
  }
  return false;
}

void BaseRewardsMetaController::HandleOnProfileLoaded() {
  // The same profile can be announced again. Without this check, boxes put on hold since the first
  // time would be taken for abandoned ones.
  if (_knownProfile.lock() == Manager.Profile()) return;
  _knownProfile = Manager.Profile();
  _abandonedLootBoxes.clear();
  if (const auto* held = CurrentProfile().Wallet.LootBoxQueue.UnopenedLootBoxes.Find(HeldLootBoxes))
    for (const PendingLootboxItem& box : *held) _abandonedLootBoxes.push_back(box.LootboxID);
}

// The list is emptied as it is read, so a second call returns nothing. A box that has left the
// queue in the meantime is skipped: if two of a kind were noted and one is still held, one is
// returned. The caller has to save and to grant or open them.
RewardList BaseRewardsMetaController::TakeAbandonedLootBoxes() {
  RewardList boxes;
  for (const std::string& id : std::exchange(_abandonedLootBoxes, {}))
    if (RemoveLootBoxFromQueue(id, HeldLootBoxes)) boxes.push_back({RewardType::LootBox, id});
  return boxes;
}

// Adds up both wallets: two boxes in the profile's and one in the run's make three.
int BaseRewardsMetaController::CountLootBoxesInQueue(RewardOrigin origin) const {
  std::size_t count = 0;
  for (const Wallet* wallet : {&CurrentProfile().Wallet, &CurrentProfile().TemporaryRunWallet})
    if (const auto* queue = wallet->LootBoxQueue.UnopenedLootBoxes.Find(PendingLootboxes::GetRemappedOrigin(origin)))
      count += queue->size();
  return static_cast<int>(count);
}

// Unlike the methods that take out a single box, this one saves by itself.
void BaseRewardsMetaController::ClearLootBoxQueue(RewardOrigin origin) {
  CurrentProfile().Wallet.LootBoxQueue.ClearQueue(origin);
  CurrentProfile().TemporaryRunWallet.LootBoxQueue.ClearQueue(origin);
  SaveLocally();
}

}  // namespace Tevo::Vaskor
