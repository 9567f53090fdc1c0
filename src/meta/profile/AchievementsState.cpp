/*
 * Keeps the trophies that the player has earned and answers which of a set are there or missing.
 * Changes go through AddTrophy and RemoveTrophySet, which tell listeners after the list is up to
 * date.
 */
#include "meta/profile/AchievementsState.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor {

void TrophyCase::AddTrophy(const std::string& trophy) {
  // Keeps the list free of duplicates, which is why removing the first match is enough.
  if (!Holds(TrophiesEarned, trophy)) TrophiesEarned.push_back(trophy);
  TrophiesUpdated.Raise(this);
}

// Takes a copy, so that passing TrophiesEarned itself does not disturb the loop while entries are
// erased.
void TrophyCase::RemoveTrophySet(Trophies trophySet) {
  for (const std::string& trophy : trophySet) {
    const auto earned = std::find(TrophiesEarned.begin(), TrophiesEarned.end(), trophy);
    if (earned != TrophiesEarned.end()) TrophiesEarned.erase(earned);
  }
  TrophiesUpdated.Raise(this);
}

// Answers in the order of the set: with only "b" earned, "a", "b" gives false, true.
std::vector<bool> TrophyCase::CheckTrophySet(const Trophies& trophySet) const {
  std::vector<bool> isEarned;
  for (const std::string& trophy : trophySet) isEarned.push_back(Holds(TrophiesEarned, trophy));
  return isEarned;
}

TrophyCase::Trophies TrophyCase::GetMissingTrophies(const Trophies& trophySet) const {
  Trophies missing = trophySet;
  std::erase_if(missing, [this](const std::string& trophy) { return Holds(TrophiesEarned, trophy); });
  return missing;
}

void TrophyCase::Describe(TypeBuilder<TrophyCase>& type) { type.Field("trophiesEarned", &TrophyCase::TrophiesEarned); }

void AchievementState::Describe(TypeBuilder<AchievementState>& type) {
  type.Field("type", &AchievementState::Type);
  // Neither progress nor tier may be described as negative.
  type.Field("progress", &AchievementState::Progress, MinimumValue{0});
  type.Field("tier", &AchievementState::Tier, MinimumValue{0});
}

void AchievementsState::Describe(TypeBuilder<AchievementsState>& type) {
  type.Field("achievements", &AchievementsState::Achievements);
  type.Field("trophyCase", &AchievementsState::TrophyCase);
}

}  // namespace Tevo::Vaskor
