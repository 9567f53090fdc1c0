/*
 * Ties loot tables and loot boxes to their JSON field names, compares entries and looks up tables
 * and overrides. A box points to a table, and a table can point to others through its overrides,
 * so the tables may form a circle of shared pointers. The table collection breaks such circles
 * when it is destroyed. Lookups by id go through the collection's list, while the boxes are kept
 * in a dictionary.
 */
#include "meta/data/LootData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor::Meta::Data {

// Weight is left out on purpose of the match: two entries that differ only in weights 5 and 50 are
// equal. A new member that changes what an entry gives belongs in this comparison.
bool LootTableEntryData::Equals(const LootTableEntryData& other) const {
  return Type == other.Type && ID == other.ID && Min == other.Min && Max == other.Max && Multiplier == other.Multiplier;
}

void LootTableEntryData::Describe(TypeBuilder<LootTableEntryData>& type) {
  type.Field("type", &LootTableEntryData::Type, Required{}, EnumAsString{});
  type.Field("id", &LootTableEntryData::ID);
  type.Field("weight", &LootTableEntryData::Weight, Required{}, MinimumValue{0});
  type.Field("min", &LootTableEntryData::Min, Required{}, MinimumValue{1});
  type.Field("max", &LootTableEntryData::Max, Required{}, MinimumValue{1});
  type.Field("multiplier", &LootTableEntryData::Multiplier);
}

void LootTableRewardOverrideData::Describe(TypeBuilder<LootTableRewardOverrideData>& type) {
  type.Field("index", &LootTableRewardOverrideData::LootBoxIndex, Required{}, MinimumValue{0});
  // Overrides may lead back to the table that holds them, so writing whole tables here could go on
  // without end; the key is enough.
  type.Field("lootTable", &LootTableRewardOverrideData::LootTable, Required{}, JsonSerializeKeyOnly{});
}

void RollFallbackData::Describe(TypeBuilder<RollFallbackData>& type) {
  type.Field("behaviour", &RollFallbackData::Behaviour, Required{}, EnumAsString{});
  // Can be absent whatever the behaviour says, so check it before use.
  type.Field("reward", &RollFallbackData::Reward);
}

// Needs an exact match: with overrides at 0 and 3, index 3 finds the second and index 1 gives
// null. The pointer leads into RewardOverrides and must not outlive that list.
const LootTableRewardOverrideData* LootTableData::GetRewardOverrideAt(int index) const {
  return FindBy(RewardOverrides, &LootTableRewardOverrideData::LootBoxIndex, index);
}

void LootTableData::Describe(TypeBuilder<LootTableData>& type) {
  type.Field("id", &LootTableData::ID, JsonKey{});
  type.Field("entries", &LootTableData::Entries, Required{}, ArrayMinItems{1});
  type.Field("rewardOverrides", &LootTableData::RewardOverrides);
  type.Field("fallbackBehaviours", &LootTableData::FallbackBehaviours);
}

// If table A overrides with B and B with A, each keeps the other's count above zero, and neither
// would ever be freed. Clearing the overrides drops those links. Only tables in the list are
// reached, so one that takes part in a circle has to be listed here.
LootTableDataCollection::~LootTableDataCollection() {
  for (const auto& table : LootTables)
    if (table) table->RewardOverrides.clear();
}

std::shared_ptr<LootTableData> LootTableDataCollection::GetLootTableData(std::string_view lootTableId) const {
  return FindBy(LootTables, &LootTableData::ID, lootTableId);
}

void LootTableDataCollection::Describe(TypeBuilder<LootTableDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("tokenWeights", &LootTableDataCollection::TokenWeights, Required{}, DictionaryMinItems{1});
  type.Field("lootTables", &LootTableDataCollection::LootTables, Required{}, ArrayMinItems{1});
}

void LootBoxData::Describe(TypeBuilder<LootBoxData>& type) {
  type.Field("id", &LootBoxData::ID, JsonKey{});
  type.Field("name", &LootBoxData::Name, Required{});
  type.Field("visuals", &LootBoxData::VisualId, Required{});
  type.Field("lootTable", &LootBoxData::LootTable, Required{}, JsonSerializeKeyOnly{});
}

void LootBoxDataCollection::Describe(TypeBuilder<LootBoxDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("lootboxes", &LootBoxDataCollection::LootBoxes);
}

}  // namespace Tevo::Vaskor::Meta::Data
