#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor::Meta::Data {

enum class LootTableEntryType { None, Currency, Token, Trophy, LootBox };
enum class RollFallbackBehaviour { None, Reroll, Reward };

struct LootTableEntryData {
  /// Gives the same, whatever the weights. Live events find the entries that they replace this way.
  bool Equals(const LootTableEntryData& other) const;
  static void Describe(TypeBuilder<LootTableEntryData>& type);

  LootTableEntryType Type = LootTableEntryType::None;
  /// A currency, a trophy set or a loot box. A token without one is drawn by the token weights.
  std::string ID;
  float Weight = 0;
  int Min = 0;
  int Max = 0;  ///< Included.
  int Multiplier = 0;
};

/// Another table for one opening of a box.
struct LootTableRewardOverrideData {
  static void Describe(TypeBuilder<LootTableRewardOverrideData>& type);

  /// How many boxes of the kind were opened before.
  int LootBoxIndex = 0;
  std::shared_ptr<LootTableData> LootTable;
};

/// What to do when a roll lands on something that the player cannot receive.
struct RollFallbackData {
  static void Describe(TypeBuilder<RollFallbackData>& type);

  RollFallbackBehaviour Behaviour = RollFallbackBehaviour::None;
  std::optional<LootTableEntryData> Reward;
};

struct LootTableData {
  const LootTableRewardOverrideData* GetRewardOverrideAt(int index) const;
  static void Describe(TypeBuilder<LootTableData>& type);

  std::string ID;
  std::vector<LootTableEntryData> Entries;
  std::vector<LootTableRewardOverrideData> RewardOverrides;
  std::vector<RollFallbackData> FallbackBehaviours;
};

struct LootTableDataCollection {
  LootTableDataCollection() = default;
  LootTableDataCollection(const LootTableDataCollection&) = delete;
  /// Unties the tables, whose overrides may hold one another in a circle.
  ~LootTableDataCollection();

  std::shared_ptr<LootTableData> GetLootTableData(std::string_view lootTableId) const;
  static void Describe(TypeBuilder<LootTableDataCollection>& type);

  /// By the name of the token's currency.
  Dictionary<std::string, float> TokenWeights;
  std::vector<std::shared_ptr<LootTableData>> LootTables;
};

struct LootBoxData {
  static void Describe(TypeBuilder<LootBoxData>& type);

  std::string ID;
  std::string Name;
  std::string VisualId;
  std::shared_ptr<LootTableData> LootTable;
};

struct LootBoxDataCollection {
  std::shared_ptr<LootBoxData> GetLootBoxData(std::string_view id) const { return LootBoxes.ValueOr(id); }
  static void Describe(TypeBuilder<LootBoxDataCollection>& type);

  Dictionary<std::string, std::shared_ptr<LootBoxData>> LootBoxes;
};

}  // namespace Tevo::Vaskor::Meta::Data
