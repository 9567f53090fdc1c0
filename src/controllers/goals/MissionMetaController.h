/*
 * Declares the flow that leads through the mission sets one after another and lets an advert
 * complete a mission. The load handlers and CompleteMission all end in UpdateMissionState, which
 * can finish the set and start the next.
 */
#pragma once

#include "controllers/goals/BaseMissionMetaController.h"

namespace Tevo::Vaskor {

class MissionMetaController final : public BaseMissionMetaController {
 public:
  // Measured against the time since a mission was last picked for an advert.
  static constexpr TimeSpan CompleteMissionWithAdsInterval = TimeSpan::FromHours(8);

  using BaseMissionMetaController::BaseMissionMetaController;

  /// Leads into the catalogue. Null, with an error line, beyond the story when nothing repeats.
  const Meta::Data::MissionSetData* GetMissionSet(int index) const;
  bool IsCompletingWithAdsUpdateRequired() const;

  std::optional<Meta::Data::RewardItemData> CurrentReward() const override;
  void UpdateMissionState(bool updateCompleteWithAds) override;
  void UpdateCompleteWithAds() override;
  void CompleteMission(std::shared_ptr<ActiveMission> mission, MissionCompletion completion) override;

 protected:
  void HandleOnProfileLoaded() override;
  void HandleOnNewGameDataLoaded() override;

 private:
  void ActivateMissionSet();
  void FinishMissionSet();
  void SaveState();
};

}  // namespace Tevo::Vaskor
