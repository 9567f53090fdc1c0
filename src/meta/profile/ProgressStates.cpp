/*
 * Describes how tournament, mission, tutorial and rating progress is stored inside the profile,
 * and decides when to ask for a rating. Apart from that decision, which looks up the current
 * profile, the types here are plain data that others fill in.
 */
#include "meta/profile/ProgressStates.h"

#include "meta/Describing.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"

namespace Tevo::Vaskor {

void TopRunState::Describe(TypeBuilder<TopRunState>& type) {
  type.Field("hasUnclaimedTopRunReward", &TopRunState::HasUnclaimedTopRunReward);
  type.Field("currentCountry", &TopRunState::CurrentCountry);
  type.Field("nextCountry", &TopRunState::NextCountry);
  type.Field("currentScore", &TopRunState::CurrentScore);
  type.Field("currentWeek", &TopRunState::CurrentWeek);
}

void MissionEntry::Describe(TypeBuilder<MissionEntry>& type) {
  // Progress may be 0 but a goal may not, since a goal of 0 would be met before anything was done.
  type.Field("missionGoal", &MissionEntry::Goal, MinimumValue{1});
  type.Field("missionProgress", &MissionEntry::Progress, MinimumValue{0});
  type.Field("missionCompleted", &MissionEntry::Completed);
}

void MissionState::Describe(TypeBuilder<MissionState>& type) {
  type.Field("currentMissionSet", &MissionState::CurrentMissionSet, MinimumValue{0});
  type.Field("activeMissions", &MissionState::ActiveMissions);
  type.Field("isCurrentSetCompletedOnceWithAds", &MissionState::IsCurrentSetCompletedOnceWithAds);
  type.Field("currentCompleteWithAdsMissionSetAt", &MissionState::CurrentCompleteWithAdsMissionSetAt);
}

void TutorialState::Describe(TypeBuilder<TutorialState>& type) {
  type.Field("runTutorialCompleted", &TutorialState::RunTutorialCompleted);
  type.Field("tutorialCompletionTime", &TutorialState::TutorialCompletionTime);
  type.Field("hoverboardAllowed", &TutorialState::HoverboardAllowed);
  type.Field("finalHoverboardNudgeShown", &TutorialState::FinalHoverboardNudgeShown);
}

bool RateVaskorDantrelState::ShouldAskForRating() const {
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  // With the default of 10, nine runs give false and ten give true. It stays true on later runs,
  // because nothing is changed here: the caller has to set one of the two flags or raise the
  // number to stop the question. Without a current profile the answer is false.
  return profile && profile->TotalRuns >= AskAfterRunNumber && !HasRated && !NeverAskForRating;
}

void RateVaskorDantrelState::Describe(TypeBuilder<RateVaskorDantrelState>& type) {
  type.Field("askAfterRunNumber", &RateVaskorDantrelState::AskAfterRunNumber, MinimumValue{0});
  type.Field("hasRated", &RateVaskorDantrelState::HasRated);
  type.Field("neverAskForRating", &RateVaskorDantrelState::NeverAskForRating);
}

}  // namespace Tevo::Vaskor
