#pragma once

#include <optional>

#include "controllers/fwd.h"
#include "core/random/TevoRandom.h"
#include "meta/data/LiveEventData.h"
#include "meta/data/LootData.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor {

/// Turns loot tables into rewards, and grants nothing. Every draw comes from one generator, so a seed repeats its loot.
class LootRoller {
 public:
  explicit LootRoller(GameStateManager& manager) : _manager(manager) {}

  void SetRandom(std::shared_ptr<Common::TevoRandom> random) { _random = std::move(random); }
  /// `lootBoxIndex` counts the boxes of this kind that were opened before. Nothing, with an error line, when neither
  /// the roll nor a fallback gives something that the player can receive.
  std::optional<Meta::Data::RewardItemData> Roll(const Meta::Data::LootTableData& table, int lootBoxIndex);

  void AddOverride(const Meta::Data::LootTableOverride& tableOverride) { _overrides.push_back(tableOverride); }
  void ClearOverrides() { _overrides.clear(); }

 private:
  using Entry = Meta::Data::LootTableEntryData;

  Common::TevoRandom& Random();
  std::optional<Entry> GetRewardFromLootTable(int lootBoxIndex, const Meta::Data::LootTableData& table);
  std::optional<Entry> GetFallbackRewardFromLootTable(const Meta::Data::LootTableData& table);
  std::optional<Entry> Reroll(const std::vector<Entry>& entries);
  std::vector<Entry> GetEntriesWithOverrides(const Meta::Data::LootTableData& table) const;
  /// By weight. Null for an empty list.
  const Entry* SelectRandomEntry(const std::vector<Entry>& entries);
  Meta::Data::RewardItemData GetRewardFromEntry(const Entry& entry);

  bool IsValid(const Entry& entry) const;
  bool HasTokensToReceive(std::string_view tokenId) const;
  /// An entry for each token that is still needed, with its weight.
  std::vector<Entry> GetAvailableTokens() const;
  std::vector<std::string> GetMissingTrophies(std::string_view setId) const;

  GameStateManager& _manager;
  std::shared_ptr<Common::TevoRandom> _random;
  std::vector<Meta::Data::LootTableOverride> _overrides;
};

}  // namespace Tevo::Vaskor
