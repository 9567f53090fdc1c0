#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/ActiveMission.h"
#include "meta/data/MissionsData.h"

namespace Tevo::Vaskor {

/// The set of missions that is being played. The run counts their progress, then calls UpdateMissionState.
class BaseMissionMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// A new set replaces its contents.
  const std::vector<std::shared_ptr<ActiveMission>>& GetActiveMissions() const { return ActiveMissions; }
  /// Counts from 0, through the story and on through the repeatable sets.
  int CurrentMissionSet() const { return State().CurrentMissionSet; }
  /// The number of story sets.
  int MaxMultiplier() const { return static_cast<int>(MissionData().StorySets.size()); }
  virtual std::optional<Meta::Data::RewardItemData> CurrentReward() const = 0;
  Currency GetMissionSkipCost() const;

  /// Pays for a completed set and starts the next, then notes the progress in the profile.
  virtual void UpdateMissionState(bool updateCompleteWithAds) = 0;
  /// Picks the mission that an advert may complete, when a pick is due.
  virtual void UpdateCompleteWithAds() = 0;
  /// The caller has taken the price, or shown the advert.
  virtual void CompleteMission(std::shared_ptr<ActiveMission> mission, MissionCompletion completion) = 0;
  /// Ends the offer of an advert for this set.
  void SetMissionSetAsCompletedWithAds();

  /// The set, or the progress in it, has changed.
  Event<> ActiveMissionSetUpdated;
  Event<std::shared_ptr<ActiveMission>> MissionCompleted;
  Event<Meta::Data::MissionSetData> MissionSetCompleted;

 protected:
  const Meta::Data::MissionsData& MissionData() const { return *DataManager().Missions(); }
  MissionState& State() const { return CurrentProfile().MissionInfo; }
  /// Appends it with its saved progress. Its completion is announced from then on.
  ActiveMission& AddActiveMission(const Meta::Data::MissionData& data, const MissionEntry& saved);

  std::vector<std::shared_ptr<ActiveMission>> ActiveMissions;
};

}  // namespace Tevo::Vaskor
