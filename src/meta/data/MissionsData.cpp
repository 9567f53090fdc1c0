/*
 * Ties missions, their sets and the skip prices to their JSON field names and states the limits on
 * their values.
 */
#include "meta/data/MissionsData.h"

#include "meta/Describing.h"

namespace Tevo::Vaskor::Meta::Data {

void MissionData::Describe(TypeBuilder<MissionData>& type) {
  type.Field("target", &MissionData::Target, Required{}, EnumAsString{});
  // Not Required: a mission without it keeps MissionCondition::None.
  type.Field("condition", &MissionData::Condition, EnumAsString{});
  type.Field("goal", &MissionData::Goal, Required{}, MinimumValue{0});
}

void MissionSetData::Describe(TypeBuilder<MissionSetData>& type) {
  // Missions have no id and are told apart by their place in the set, so reordering them changes
  // which mission is which.
  type.Field("missionSet", &MissionSetData::Missions, Required{}, ByPosition{});
  type.Field("reward", &MissionSetData::Reward);
}

void MissionsData::Describe(TypeBuilder<MissionsData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("story", &MissionsData::StorySets, Required{});
  type.Field("repeatable", &MissionsData::RepeatableSets, Required{});
  // The three skip values may be left out and are then 0.
  type.Field("skipPriceMin", &MissionsData::SkipPriceMin, MinimumValue{0});
  type.Field("skipPriceMax", &MissionsData::SkipPriceMax, MinimumValue{0});
  type.Field("skipInflation", &MissionsData::SkipInflation, MinimumValue{0});
}

}  // namespace Tevo::Vaskor::Meta::Data
