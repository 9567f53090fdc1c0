/*
 * Builds one working model per achievement from the catalogue and the saved profile, pays earned
 * tiers, and writes the models back. Loading a profile or new game data rebuilds all models.
 * Between rebuilds the models hold the running progress, which reaches the profile only through
 * SaveState.
 */
#include "controllers/goals/BaseAchievementsMetaController.h"

#include "controllers/rewards/BaseRewardsMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

// CurrentTier must be a valid index into the tiers. Callers ensure this by checking
// IsAchievementCompleted first, and short tier lists are left out when the models are built.
void TakeTier(Achievement& achievement, const AchievementData& data) {
  const AchievementTierData& tier = data.Tiers[achievement.CurrentTier];
  achievement.Goal = tier.Goal;
  achievement.NextReward = tier.Reward;
}

}  // namespace

void BaseAchievementsMetaController::PrepareAchievements() {
  _achievements.clear();
  for (const AchievementData& data : AchievementsData().Achievements) {
    if (std::ssize(data.Tiers) < Achievement::MaximumTiers) {
      Console::WriteWarning("The achievement {0} lacks some of its tiers, and is left out.", data.Type);
      continue;
    }
    const AchievementState* saved = FindBy(AchievementsState().Achievements, &AchievementState::Type, data.Type);
    Achievement& achievement = *_achievements.emplace_back(new Achievement{.Type = data.Type});
    // A negative saved tier is raised to 0, because the tier is used as an index.
    achievement.CurrentTier = saved ? std::max(saved->Tier, 0) : 0;
    if (!achievement.IsAchievementCompleted()) {
      achievement.Progress = saved ? saved->Progress : 0;
      TakeTier(achievement, data);
    }
    // A tier that was already earned when loaded counts as announced.
    achievement.Notified = achievement.IsTierCompleted();
  }
  AchievementsUpdated.Raise();
}

std::shared_ptr<Achievement> BaseAchievementsMetaController::GetAchievement(AchievementType type) const {
  return FindBy(_achievements, &Achievement::Type, type);
}

const TrophyData* BaseAchievementsMetaController::GetTrophySet(std::string_view setId) const {
  return DataManager().TrophySets()->GetDataById(setId);
}

void BaseAchievementsMetaController::CollectAchievement(const Achievement& achievement) {
  // A screen may still hold a model from before the last rebuild.
  const std::shared_ptr<Achievement> model = GetAchievement(achievement.Type);
  const AchievementData* data = FindBy(AchievementsData().Achievements, &AchievementData::Type, achievement.Type);
  // Prevents paying twice: if a screen still shows tier 1 after the model has moved to tier 2, a
  // second collect ends here.
  if (!model || !data || model->CurrentTier != achievement.CurrentTier) return;
  if (model->IsAchievementCompleted() || !model->IsTierCompleted()) return;

  // Must come before the tier advances, since TakeTier overwrites NextReward.
  Manager.RewardsController().AddRewardToWallet(model->NextReward, RewardOrigin::Default);
  AchievementCollected.Raise(model);
  if (const TrophyData* set = IsTrophy(model->Type) ? GetTrophySet(Format("{0}", model->Type)) : nullptr)
    AchievementsState().TrophyCase.RemoveTrophySet(set->Targets);

  model->Notified = false;
  ++model->CurrentTier;
  if (!model->IsAchievementCompleted()) {
    TakeTier(*model, *data);
    // With a goal of 10 and a progress of 12, a type that keeps its progress starts the next tier
    // at 12, others at 0.
    if (!KeepsProgressBetweenTiers(model->Type)) model->Progress = 0;
  }
  SaveState(true);
}

void AchievementsMetaController::SaveState(bool triggerLocalSave) {
  std::vector<AchievementState>& states = AchievementsState().Achievements;
  for (const auto& model : AllAchievements()) {
    auto saved = std::ranges::find(states, model->Type, &AchievementState::Type);
    // Inserting may move the vector's storage, so the iterator is taken from the result.
    if (saved == states.end()) saved = states.insert(saved, {.Type = model->Type});
    // Within a tier the best counts. What earned the last tier must not earn the next one too.
    saved->Progress = saved->Tier == model->CurrentTier ? std::max(saved->Progress, model->Progress) : model->Progress;
    // An exact goal is earned only when the run's end has announced it: until then the run may pass it.
    const bool isEarned = model->IsTierCompleted() && (model->Notified || !IsTrackedExactly(model->Type));
    if (IsSingleRun(model->Type) && !isEarned) saved->Progress = 0;
    // Written after the progress, because the comparison above needs the previously saved tier.
    saved->Tier = model->CurrentTier;
  }
  if (triggerLocalSave) SaveLocally();
}

}  // namespace Tevo::Vaskor
