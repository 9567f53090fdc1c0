/*
 * Ties the members of the achievement and trophy records to their stored names and limits, and
 * looks up trophy sets by ID. Each record describes its own fields, and the collections at the top
 * are the ones marked for validation.
 */
#include "meta/data/AchievementData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor::Meta::Data {

void AchievementTierData::Describe(TypeBuilder<AchievementTierData>& type) {
  type.Field("goal", &AchievementTierData::Goal, Required{}, MinimumValue{0});
  type.Field("reward", &AchievementTierData::Reward, Required{});
}

void AchievementData::Describe(TypeBuilder<AchievementData>& type) {
  // Stored by name, so renaming an enumerator breaks existing data.
  type.Field("type", &AchievementData::Type, Required{}, EnumAsString{});
  type.Field("tiers", &AchievementData::Tiers, Required{}, ByPosition{});
}

void AchievementDataCollection::Describe(TypeBuilder<AchievementDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("achievementData", &AchievementDataCollection::Achievements, Required{});
}

void TrophyData::Describe(TypeBuilder<TrophyData>& type) {
  // Unlike the achievement fields, neither of these is marked as required.
  type.Field("id", &TrophyData::Id);
  type.Field("targets", &TrophyData::Targets);
}

// Points into Sets, so it is valid only while that vector stays unchanged. Null if no set has the
// ID.
const TrophyData* TrophyDataCollection::GetDataById(std::string_view id) const {
  return FindBy(Sets, &TrophyData::Id, id);
}

void TrophyDataCollection::Describe(TypeBuilder<TrophyDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("sets", &TrophyDataCollection::Sets);
}

}  // namespace Tevo::Vaskor::Meta::Data
