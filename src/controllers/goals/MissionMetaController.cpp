/*
 * Turns the saved set number into live missions and moves to the next set once all of them are
 * complete. A load of the profile or the game data rebuilds ActiveMissions from the catalogue and
 * the saved entries. UpdateMissionState then finishes a complete set, may pick a mission for an
 * advert, saves and raises its event. Saved progress has no mission id, so the order within a set
 * is what ties an entry to its mission.
 */
#include "controllers/goals/MissionMetaController.h"

#include <utility>

#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/dates/TimeLeft.h"
#include "core/time/DateTimeCache.h"
#include "platform/console/Console.h"
#include "platform/maths/Random.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

void MissionMetaController::HandleOnProfileLoaded() {
  ActivateMissionSet();
  UpdateMissionState(false);
}

void MissionMetaController::HandleOnNewGameDataLoaded() {
  ActivateMissionSet();
  UpdateMissionState(true);
}

const MissionSetData* MissionMetaController::GetMissionSet(int index) const {
  const MissionsData& data = MissionData();
  // A negative index counts as 0. With 3 story sets and 2 repeatable ones, index 6 gives (6 - 3) %
  // 2 = 1, the second repeatable set.
  const std::size_t place = std::max(index, 0);
  if (place < data.StorySets.size()) return &data.StorySets[place];
  if (!data.RepeatableSets.empty())
    return &data.RepeatableSets[(place - data.StorySets.size()) % data.RepeatableSets.size()];
  Console::WriteError("There are no repeatable mission sets available.");
  return nullptr;
}

std::optional<RewardItemData> MissionMetaController::CurrentReward() const {
  return ActiveMissions.empty() ? std::nullopt : GetMissionSet(CurrentMissionSet())->Reward;
}

void MissionMetaController::ActivateMissionSet() {
  // An offline game reloads at every visit of the home screen, which must not take the offer of an advert away.
  const auto before = std::exchange(ActiveMissions, {});
  const MissionSetData* set = GetMissionSet(CurrentMissionSet());
  if (!set) return;
  const std::vector<MissionEntry>& saved = State().ActiveMissions;
  for (std::size_t index = 0; index < set->Missions.size(); ++index) {
    // Paired by position; a mission beyond the saved entries starts from a blank one.
    ActiveMission& mission =
        AddActiveMission(set->Missions[index], index < saved.size() ? saved[index] : MissionEntry());
    mission.IsCompletionWithAdsValid =
        index < before.size() && before[index]->IsCompletionWithAdsValid && !State().IsCurrentSetCompletedOnceWithAds;
    mission.OnMissionCompleted.Add(this, [this] {
      SaveState();
      SaveLocally();
    });
  }
}

void MissionMetaController::UpdateMissionState(bool updateCompleteWithAds) {
  // all_of holds for an empty list, so without the first test a set that was not found would count
  // as finished and be dereferenced.
  if (!ActiveMissions.empty() && std::ranges::all_of(ActiveMissions, &ActiveMission::IsCompleted)) FinishMissionSet();
  if (updateCompleteWithAds) UpdateCompleteWithAds();
  SaveState();
  ActiveMissionSetUpdated.Raise();
}

void MissionMetaController::FinishMissionSet() {
  // Copied, so that the reward paid below does not depend on the catalogue entry staying in place.
  const MissionSetData set = *GetMissionSet(CurrentMissionSet());
  MissionSetCompleted.Raise(set);
  // The profile moves on before the reward, which may save it. The next set comes after, so the reward is no progress.
  ++State().CurrentMissionSet;
  // Old entries left here would be read as progress in the next set's missions.
  State().ActiveMissions.clear();
  State().IsCurrentSetCompletedOnceWithAds = false;
  // With the list empty, SaveState does nothing during the payment, and the activation finds no
  // old advert offer to carry over.
  ActiveMissions.clear();
  if (set.Reward) Manager.RewardsController().AddRewardToWallet(*set.Reward, RewardOrigin::Mission);
  ActivateMissionSet();
}

bool MissionMetaController::IsCompletingWithAdsUpdateRequired() const {
  const TimeSpan elapsed = DateTimeCache::Now() - State().CurrentCompleteWithAdsMissionSetAt;
  return TimeLeft(elapsed, CompleteMissionWithAdsInterval) <= TimeSpan();
}

void MissionMetaController::UpdateCompleteWithAds() {
  if (State().IsCurrentSetCompletedOnceWithAds || !IsCompletingWithAdsUpdateRequired()) return;
  const auto openCount = std::ranges::count(ActiveMissions, false, &ActiveMission::IsCompleted);
  if (openCount == 0) return;
  // Counts down over the open missions only. With the first of three complete, openCount is 2, and
  // a pick of 1 passes over the second mission and marks the third. The other open ones lose their
  // offer.
  int untilPick = Random::Range(0, static_cast<int>(openCount));
  for (const auto& mission : ActiveMissions)
    if (!mission->IsCompleted) mission->IsCompletionWithAdsValid = untilPick-- == 0;
  State().CurrentCompleteWithAdsMissionSetAt = Clock::Now();
}

// The pointer is held by value, which keeps the mission alive while UpdateMissionState may replace
// the whole list.
void MissionMetaController::CompleteMission(std::shared_ptr<ActiveMission> mission, MissionCompletion completion) {
  if (mission->IsCompleted) return;  // Paying for the skip can itself have completed it.
  mission->SetCompleted(true, completion);
  mission->SetMissionProgress(mission->MissionGoal);
  UpdateMissionState(true);
}

void MissionMetaController::SaveState() {
  if (ActiveMissions.empty()) return;  // Game data without this set must not wipe the progress in it.
  std::vector<MissionEntry>& saved = State().ActiveMissions;
  saved.clear();
  for (const auto& mission : ActiveMissions)
    saved.push_back({mission->MissionGoal, mission->MissionProgress, mission->IsCompleted});
}

}  // namespace Tevo::Vaskor
