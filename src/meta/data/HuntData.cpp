/*
 * Ties the hunt records to their JSON field names and finds the part of a season that a day falls
 * in. The Describe functions hand a TypeBuilder one member at a time, with marks such as Required,
 * and keep no state of their own. The season queries read SeasonParts in stored order, so the
 * parts have to be listed by rising EndDay, with the final part at the back.
 */
#include "meta/data/HuntData.h"

#include "meta/Describing.h"
#include "meta/data/TimeSlotData.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

void WordHuntData::Describe(TypeBuilder<WordHuntData>& type) {
  type.Field("timeSlot", &WordHuntData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
  type.Field("words", &WordHuntData::Words, Required{});
  // The place in the list carries the meaning, so an entry put in the middle shifts the reward of
  // each longer streak.
  type.Field("rewardProgression", &WordHuntData::RewardProgression, Required{}, ByPosition{});
}

void CharacterSetData::Describe(TypeBuilder<CharacterSetData>& type) {
  type.Field("id", &CharacterSetData::ID, JsonKey{});
  type.Field("characters", &CharacterSetData::Characters);
}

void CharacterHuntData::Describe(TypeBuilder<CharacterHuntData>& type) {
  type.Field("characterSets", &CharacterHuntData::Sets);
  // Not marked Required, so code that reads FillerSet has to allow for a null pointer.
  type.Field("fillerCharacters", &CharacterHuntData::FillerSet);
  type.Field("reward", &CharacterHuntData::Reward, Required{});
  type.Field("skipCost", &CharacterHuntData::SkipCost, Required{});
}

void SeasonHuntRewardData::Describe(TypeBuilder<SeasonHuntRewardData>& type) {
  type.Field("reward", &SeasonHuntRewardData::Reward, Required{});
  type.Field("fallbackReward", &SeasonHuntRewardData::FallbackReward);
  type.Field("tokensRequired", &SeasonHuntRewardData::TokensRequired, Required{});
}

void SeasonPartData::Describe(TypeBuilder<SeasonPartData>& type) {
  type.Field("endDay", &SeasonPartData::EndDay, Required{});
  type.Field("totalTokens", &SeasonPartData::TotalTokens, Required{});
  type.Field("rewards", &SeasonPartData::Rewards, Required{});
}

// Returns the first part whose EndDay lies after the day. With parts ending at 10 and 20, day 9
// gives the first, day 10 the second, and day 20 warns and gives the second again. A season
// without parts also warns, and the result is then null.
std::shared_ptr<SeasonPartData> SeasonHuntData::GetPartAt(int day) const {
  for (const auto& part : SeasonParts)
    if (day < part->EndDay) return part;
  Console::WriteWarning("Season hunt - we appear to be beyond the last season part. Using last part in stead");
  return GetLastPart();
}

// Copies the pointers and not the records, so a change made through the result shows in the season
// too. The borders between the parts are lost, and TokensRequired is passed on as stored.
std::vector<std::shared_ptr<SeasonHuntRewardData>> SeasonHuntData::GetRewards() const {
  std::vector<std::shared_ptr<SeasonHuntRewardData>> rewards;
  for (const auto& part : SeasonParts) rewards.insert(rewards.end(), part->Rewards.begin(), part->Rewards.end());
  return rewards;
}

void SeasonHuntData::Describe(TypeBuilder<SeasonHuntData>& type) {
  type.Field("timeSlot", &SeasonHuntData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
  type.Field("seasonTokenId", &SeasonHuntData::SeasonTokenId, Required{});
  type.Field("seasonParts", &SeasonHuntData::SeasonParts, Required{});
}

void HuntData::Describe(TypeBuilder<HuntData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("wordHunt", &HuntData::WordHunt, Required{});
  type.Field("characterHunt", &HuntData::CharacterHunt, Required{});
  type.Field("seasonHunts", &HuntData::SeasonHunts, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
