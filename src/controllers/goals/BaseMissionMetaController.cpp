/*
 * Holds what mission controllers share: the price of skipping, the end of the advert offer, and
 * the creation of a live mission from catalogue data and saved progress.
 */
#include "controllers/goals/BaseMissionMetaController.h"

namespace Tevo::Vaskor {

Currency BaseMissionMetaController::GetMissionSkipCost() const {
  const Meta::Data::MissionsData& data = MissionData();
  // Computed in 64 bits so that a high set number cannot overflow before the cap. With a minimum
  // of 100, an inflation of 50 and a maximum of 300, set 5 gives 350 and costs 300.
  const std::int64_t price = data.SkipPriceMin + std::int64_t{CurrentMissionSet()} * data.SkipInflation;
  return {CurrencyType::Coins, static_cast<int>(std::min<std::int64_t>(price, data.SkipPriceMax))};
}

void BaseMissionMetaController::SetMissionSetAsCompletedWithAds() {
  State().IsCurrentSetCompletedOnceWithAds = true;
  for (const auto& mission : ActiveMissions) mission->IsCompletionWithAdsValid = false;
}

ActiveMission& BaseMissionMetaController::AddActiveMission(const Meta::Data::MissionData& data,
                                                           const MissionEntry& saved) {
  const auto mission = std::make_shared<ActiveMission>();
  mission->MissionTarget = data.Target;
  mission->MissionCondition = data.Condition;
  mission->MissionGoal = data.Goal;
  mission->MissionProgress = saved.Progress;
  // An exact goal is settled only by the end of a run: progress beyond it has missed it.
  const bool hasReachedGoal = saved.Progress >= data.Goal && data.Condition != MissionCondition::Exactly;
  mission->SetCompleted(saved.Completed || hasReachedGoal, MissionCompletion::Objective);
  // Added after SetCompleted, so restoring a finished mission announces nothing. The weak pointer
  // keeps the mission from owning itself through its own handler.
  mission->OnMissionCompleted.Add(this, [this, weak = std::weak_ptr(mission)] { MissionCompleted.Raise(weak.lock()); });
  return *ActiveMissions.emplace_back(mission);
}

}  // namespace Tevo::Vaskor
