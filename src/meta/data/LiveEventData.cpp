/*
 * Ties live event records to their JSON field names and picks the entry that belongs to an
 * occurrence of an event. An event holds settings for its whole run, such as spawn sets and loot
 * table overrides, beside a list of recurring entries that GetRecurringData cycles through. Loot
 * tables and character sets are named by id, while products, groups and characters are held as
 * pointers.
 */
#include "meta/data/LiveEventData.h"

#include "meta/Describing.h"
#include "meta/data/CharacterData.h"
#include "meta/data/HuntData.h"
#include "meta/data/ShopData.h"
#include "meta/data/TimeSlotData.h"

namespace Tevo::Vaskor::Meta::Data {

void LootTableOverride::Describe(TypeBuilder<LootTableOverride>& type) {
  type.Field("lootTableId", &LootTableOverride::LootTableId, TypedKeyReference::To<LootTableData>());
  // Both lists are matched by index, so an entry added to or taken from one needs the same change
  // in the other.
  type.Field("toOverride", &LootTableOverride::ToOverride, ByPosition{});
  type.Field("toOverrideWith", &LootTableOverride::ToOverrideWith, ByPosition{});
}

void AddProductToGroupData::Describe(TypeBuilder<AddProductToGroupData>& type) {
  type.Field("product", &AddProductToGroupData::Product, Required{}, JsonSerializeKeyOnly{});
  type.Field("group", &AddProductToGroupData::Group, Required{}, JsonSerializeKeyOnly{});
}

void CharacterMultiplierData::Describe(TypeBuilder<CharacterMultiplierData>& type) {
  type.Field("character", &CharacterMultiplierData::Character, Required{}, JsonSerializeKeyOnly{});
  type.Field("value", &CharacterMultiplierData::Value, MinimumValue{2});
}

void CharacterSetSelectionData::Describe(TypeBuilder<CharacterSetSelectionData>& type) {
  type.Field("set", &CharacterSetSelectionData::Set, Required{}, TypedKeyReference::To<CharacterSetData>());
  // The JSON name differs from the member's; renaming the member is free, but renaming the field
  // breaks stored data.
  type.Field("fillerIndex", &CharacterSetSelectionData::Index);
}

void RecurringLiveEventData::Describe(TypeBuilder<RecurringLiveEventData>& type) {
  type.Field("addProductToGroup", &RecurringLiveEventData::ProductToGroups);
  type.Field("characterMultiplier", &RecurringLiveEventData::CharacterMultiplier);
  type.Field("characterSetSelection", &RecurringLiveEventData::CharacterSetSelection);
}

// Wraps around the list: with three entries, occurrences 0 to 4 give entries 0, 1, 2, 0 and 1. The
// pointer leads into RecurringData and goes stale when that list changes.
const RecurringLiveEventData* LiveEventData::GetRecurringData(int occurrenceIndex) const {
  // Must come before the remainder below, which would otherwise divide by zero.
  if (RecurringData.empty()) return nullptr;
  // A negative index becomes 0 first, since the unsigned size would turn it into a huge number.
  return &RecurringData[std::max(occurrenceIndex, 0) % RecurringData.size()];
}

void LiveEventData::Describe(TypeBuilder<LiveEventData>& type) {
  type.Field("timeSlot", &LiveEventData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
  type.Field("notificationText", &LiveEventData::NotificationText);
  type.Field("spawnSets", &LiveEventData::SpawnSetOverrides);
  type.Field("lootTableOverrides", &LiveEventData::LootTableOverrides);
  // At least one entry is asked for when the field is there, but the field is not Required, so the
  // list can still be empty.
  type.Field("recurringData", &LiveEventData::RecurringData, ArrayMinItems{1}, ByPosition{});
}

void LiveEventDataCollection::Describe(TypeBuilder<LiveEventDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("liveEvents", &LiveEventDataCollection::Events);
}

}  // namespace Tevo::Vaskor::Meta::Data
