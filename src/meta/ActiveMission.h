#pragma once

#include "meta/MissionKinds.h"
#include "meta/fwd.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor {

/// A mission of the set that is being played.
struct ActiveMission {
  float NormalizedProgress() const { return static_cast<float>(MissionProgress) / static_cast<float>(MissionGoal); }

  void SetMissionProgress(int progress) {
    MissionProgress = progress;
    OnMissionProgressUpdated.Raise();
  }

  /// Raises both events, also when it takes the completion back; that keeps the way in which it was completed.
  void SetCompleted(bool completed, MissionCompletion completion) {
    IsCompleted = completed;
    if (completed) Completion = completion;
    OnMissionProgressUpdated.Raise();
    OnMissionCompleted.Raise();
  }

  Event<> OnMissionProgressUpdated;
  Event<> OnMissionCompleted;
  Vaskor::MissionTarget MissionTarget = Vaskor::MissionTarget::None;
  Vaskor::MissionCondition MissionCondition = Vaskor::MissionCondition::None;
  int MissionGoal = 0;
  int MissionProgress = 0;
  bool IsCompleted = false;
  MissionCompletion Completion = MissionCompletion::Incomplete;
  bool IsCompletionWithAdsValid = false;
};

}  // namespace Tevo::Vaskor
