#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/LootData.h"
#include "meta/data/SpawnChanceData.h"

namespace Tevo::Vaskor::Meta::Data {

/// Entries that an event swaps in a loot table, paired by position.
struct LootTableOverride {
  static void Describe(TypeBuilder<LootTableOverride>& type);

  std::string LootTableId;
  std::vector<LootTableEntryData> ToOverride;
  std::vector<LootTableEntryData> ToOverrideWith;
};

struct AddProductToGroupData {
  static void Describe(TypeBuilder<AddProductToGroupData>& type);

  // Null in the offline catalogue, which has no products: whoever applies them must look.
  std::shared_ptr<ProductData> Product;
  std::shared_ptr<ProductGroupData> Group;
};

struct CharacterMultiplierData {
  static void Describe(TypeBuilder<CharacterMultiplierData>& type);

  /// Null in the offline catalogue.
  std::shared_ptr<CharacterData> Character;
  int Value = 0;
};

struct CharacterSetSelectionData {
  static void Describe(TypeBuilder<CharacterSetSelectionData>& type);

  std::string Set;
  /// Where in the filler characters to begin.
  int Index = 0;
};

/// What one occurrence of an event brings.
struct RecurringLiveEventData {
  static void Describe(TypeBuilder<RecurringLiveEventData>& type);

  std::vector<AddProductToGroupData> ProductToGroups;
  std::optional<CharacterMultiplierData> CharacterMultiplier;
  std::optional<CharacterSetSelectionData> CharacterSetSelection;
};

struct LiveEventData {
  /// The entries take turns; null when there are none.
  const RecurringLiveEventData* GetRecurringData(int occurrenceIndex) const;
  static void Describe(TypeBuilder<LiveEventData>& type);

  std::shared_ptr<TimeSlotData> TimeSlot;
  std::string NotificationText;
  std::vector<SpawnSetData> SpawnSetOverrides;
  std::vector<LootTableOverride> LootTableOverrides;
  std::vector<RecurringLiveEventData> RecurringData;
};

struct LiveEventDataCollection {
  std::shared_ptr<LiveEventData> GetLiveEventData(std::string_view id) const { return Events.ValueOr(id); }
  static void Describe(TypeBuilder<LiveEventDataCollection>& type);

  Dictionary<std::string, std::shared_ptr<LiveEventData>> Events;
};

}  // namespace Tevo::Vaskor::Meta::Data
