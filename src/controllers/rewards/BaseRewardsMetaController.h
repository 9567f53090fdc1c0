#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/rewards/LootRoller.h"
#include "meta/wallet/UpgradesMetaHelper.h"

namespace Tevo::Vaskor {

using RewardList = std::vector<Meta::Data::RewardItemData>;

/// The one gate through which rewards reach the player. It also opens loot boxes and keeps their queues.
class BaseRewardsMetaController : public BaseMetaController {
 public:
  static constexpr const char* MysteryBoxId = "mystery_box";
  static constexpr const char* SuperMysteryBoxId = "super_mystery_box";
  /// For boxes that are picked up in a run; the lowest is opened first.
  static constexpr int MysteryBoxPriority = 1;
  static constexpr int SuperMysteryBoxPriority = 0;
  static constexpr auto HeldLootBoxes = Meta::Data::RewardOrigin::Shop;

  using BaseMetaController::BaseMetaController;

  // The caller saves. Only currencies and boxes go to `wallet`, which is the profile's own when none is given.
  // A box from the shop, the mail, a promo code or a sign-in is not queued: the caller opens it.
  void AddRewardToWallet(const Meta::Data::RewardItemData& reward, Meta::Data::RewardOrigin origin);
  void AddRewardToWallet(const Meta::Data::RewardItemData& reward, Wallet& wallet, Meta::Data::RewardOrigin origin);
  void AddRewardsToWallet(const RewardList& rewards, Meta::Data::RewardOrigin origin);
  void AddRewardsToWallet(const RewardList& rewards, Wallet& wallet, Meta::Data::RewardOrigin origin);
  /// False for a character, board or city that the player has.
  bool IsRewardAvailable(const Meta::Data::RewardItemData& reward) const;
  /// Whether the catalogue has what it names.
  bool CanGrant(const Meta::Data::RewardItemData& reward) const;

  /// Rolls, grants and saves, then calls back. The list is empty when the roll gave nothing.
  void OpenLootBox(std::string lootBoxId, Action<RewardList> onDone);
  // These two look into the profile's wallet first, then into the run's.
  std::optional<std::string> GetNextLootBoxInQueue(Meta::Data::RewardOrigin origin) const;
  std::optional<std::string> DequeueNextLootBoxInQueue(Meta::Data::RewardOrigin origin);
  /// Only looks into the profile's wallet: a box opens once it is banked. Calls back without an id when there is none.
  void OpenNextLootBoxInQueue(Meta::Data::RewardOrigin origin, Action<std::optional<std::string>, RewardList> onDone);
  void ClearLootBoxQueue(Meta::Data::RewardOrigin origin);
  /// Keeps a box that is on its way to its screen in the queue `HeldLootBoxes`, and saves: a quit cannot lose it then.
  void HoldLootBox(const std::string& lootBoxId);
  /// Takes one box of that kind out of its queue, wherever it stands there. False when there is none.
  bool RemoveLootBoxFromQueue(std::string_view lootBoxId, Meta::Data::RewardOrigin origin);
  /// The boxes that were held when the game was left, once, and no longer held: showing them holds them again.
  RewardList TakeAbandonedLootBoxes();
  int CountLootBoxesInQueue(Meta::Data::RewardOrigin origin) const;

  void SetRandom(std::shared_ptr<Common::TevoRandom> random) { _roller.SetRandom(std::move(random)); }
  /// One roll outside any box. It grants nothing.
  std::optional<Meta::Data::RewardItemData> GetRewardItemFromLootTable(const Meta::Data::LootTableData& lootTable) {
    return _roller.Roll(lootTable, 0);
  }
  void AddLootTableOverride(const Meta::Data::LootTableOverride& overrideData) { _roller.AddOverride(overrideData); }
  void ClearLiveEventOverrides() { _roller.ClearOverrides(); }

  void AddPurchasedUpgrade(const Meta::Data::ProductItemData& upgrade) {
    _upgradesHelper.HandleUpgradePurchased(upgrade);
  }
  Meta::Data::ProductList GetPurchasablePowerupUpgrades() const {
    return _upgradesHelper.GetProductsForPowerupUpgrade();
  }

  Event<> MysteryBoxOpened;
  Event<> SuperMysteryBoxOpened;
  Event<> JackpotAquired;

 protected:
  /// What one box holds. It grants nothing.
  virtual RewardList OpenLootBox(const std::string& lootBoxId) = 0;

  /// Notes what the game was left with, when the profile is another than before.
  void HandleOnProfileLoaded() override;

  LootRoller _roller{Manager};

 private:
  void UpdateLootboxAchievements(std::string_view lootBoxId, const RewardList& rewards);

  UpgradesMetaHelper _upgradesHelper{Manager};
  std::weak_ptr<ProfileState> _knownProfile;
  std::vector<std::string> _abandonedLootBoxes;
};

}  // namespace Tevo::Vaskor
