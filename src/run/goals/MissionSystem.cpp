/*
 * Applies reported counts to the open missions of the current set. Reports of the target helper
 * and purchases in the shop meet in OnTargetUpdate, which asks the condition helper whether a
 * mission counts now. A goal is completed as soon as it is reached, but Exactly waits for the end
 * of the run, and LoseBefore is judged at the death. The handlers walk the missions through
 * ForEachOpenMission, because completing one may bring in the next set.
 */
#include "run/goals/MissionSystem.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "run/goals/MissionConditionHelper.h"
#include "run/goals/MissionTargetHelper.h"

namespace Tevo::Vaskor {

namespace {

/// By index and without a copy of the list: the score comes through here in every step, and a listener may start the
/// next set.
template <class Visit>
void ForEachOpenMission(Visit visit) {
  const BaseMissionMetaController& controller = Hub::Missions();
  const int set = controller.CurrentMissionSet();
  for (std::size_t index = 0; index < controller.GetActiveMissions().size(); ++index) {
    // A pointer of its own keeps the mission alive if the list changes during the visit.
    const std::shared_ptr<ActiveMission> mission = controller.GetActiveMissions()[index];
    if (!mission->IsCompleted) visit(*mission);
    // If the mission at index 1 completes the set, index 2 is already one of the next set, and
    // would get an amount that was not meant for it.
    if (controller.CurrentMissionSet() != set) return;
  }
}

}  // namespace

void MissionSystem::Describe(TypeBuilder<MissionSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_missionTargetHelper", &MissionSystem::_missionTargetHelper);
  type.Field("_missionConditionHelper", &MissionSystem::_missionConditionHelper);
  type.Field("_runStarted", &MissionSystem::_runStarted);
  type.Field("_playerQuitRun", &MissionSystem::_playerQuitRun);
  type.Field("_characterDied", &MissionSystem::_characterDied);
}

void MissionSystem::Initialize() {
  if (std::exchange(_isInitialized, true)) return;
  _missionTargetHelper->Initialize();
  Hub::Shop().PurchaseComplete.Add(this, &MissionSystem::OnPurchaseComplete);
  _missionTargetHelper->TargetUpdate.Add(this, &MissionSystem::OnTargetUpdate);
  _missionTargetHelper->TargetReset.Add(this, &MissionSystem::OnTargetReset);
  if (_runStarted) _runStarted->AddListener(this, &MissionSystem::OnRunStarted);
  if (_playerQuitRun) _playerQuitRun->AddListener(this, &MissionSystem::OnRunEnded);
  if (_characterDied) _characterDied->AddListener(this, &MissionSystem::OnPlayerDied);
}

void MissionSystem::OnRunStarted() {
  _runStartTime = _missionTargetHelper->RunTime();
  _missionConditionHelper->ResetConditions();
  ForEachOpenMission([](ActiveMission& mission) {
    // These goals lie within one run. Other missions keep their progress from run to run.
    if (mission.MissionTarget == MissionTarget::StayInLane || mission.MissionCondition == MissionCondition::Exactly ||
        mission.MissionCondition == MissionCondition::SingleRun)
      mission.SetMissionProgress(0);
  });
}

void MissionSystem::OnTargetUpdate(MissionTarget target, int amount) {
  bool hasChanged = false;
  ForEachOpenMission([&](ActiveMission& mission) {
    if (mission.MissionTarget != target || !_missionConditionHelper->ConditionCheck(mission.MissionCondition)) return;
    hasChanged = true;
    mission.SetMissionProgress(TruncateToInt(static_cast<double>(mission.MissionProgress) + amount));
    // The progress may pass the goal: 95 + 10 completes a goal of 100. Exactly is left open,
    // because a later count can still spoil it.
    if (mission.MissionProgress >= mission.MissionGoal && mission.MissionCondition != MissionCondition::Exactly)
      mission.SetCompleted(true, MissionCompletion::Objective);
  });
  if (hasChanged) Hub::Missions().UpdateMissionState(true);
}

void MissionSystem::OnTargetReset(MissionTarget target) {
  bool hasChanged = false;
  ForEachOpenMission([&](ActiveMission& mission) {
    if (mission.MissionTarget != target) return;
    hasChanged = true;
    mission.SetMissionProgress(0);
  });
  if (hasChanged) Hub::Missions().UpdateMissionState(true);
}

void MissionSystem::OnPlayerDied() {
  const double elapsed = _missionTargetHelper->RunTime() - _runStartTime;
  ForEachOpenMission([&](ActiveMission& mission) {
    // The goal is a time in seconds from the start of the run. With a goal of 10, a death at 8.5
    // completes the mission and one at 10 does not.
    if (mission.MissionTarget != MissionTarget::LoseBefore || static_cast<float>(elapsed) >= mission.MissionGoal)
      return;
    mission.SetMissionProgress(mission.MissionGoal);
    mission.SetCompleted(true, MissionCompletion::Objective);
  });
}

void MissionSystem::OnRunEnded() {
  ForEachOpenMission([](ActiveMission& mission) {
    // With a goal of 10, ending on 10 completes the mission and ending on 11 does not.
    // OnRunStarted sets an open one back to 0.
    if (mission.MissionCondition == MissionCondition::Exactly && mission.MissionProgress == mission.MissionGoal)
      mission.SetCompleted(true, MissionCompletion::Objective);
  });
  Hub::Missions().UpdateMissionState(true);
}

// Goes around the target helper, so AchievementSystem does not hear of it. A main quantity of 3
// adds 3 at once, if the mission's condition holds.
void MissionSystem::OnPurchaseComplete(const std::shared_ptr<Meta::Data::ProductData>& product) {
  if (product->ProductType == Meta::Data::ProductType::LootBox)
    OnTargetUpdate(MissionTarget::BuyMysteryBox, product->GetMainQuantity());
}

}  // namespace Tevo::Vaskor
