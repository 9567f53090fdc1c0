#pragma once

#include <optional>

#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "core/variables/Variables.h"
#include "meta/Achievement.h"
#include "meta/MissionKinds.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Feeds the achievements from the run and from the other controllers, and announces each goal that is reached.
class AchievementSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<AchievementSystem>& type);

  /// Needs the hub with a profile, and initialises the target helper too. A second call changes nothing.
  void Initialize() override;

 private:
  void ListenToRun();
  void ListenToControllers();
  void ListenToTrophyCase();

  void OnRunStarted();
  void OnRunEnded();
  void OnSneakersEnabled();
  void OnSneakersDisabled();
  void OnTargetUpdate(MissionTarget target, int amount);
  void OnTargetReset(MissionTarget target);
  void OnTrophiesUpdated();
  void OnMissionCompleted();
  void OnCharacterHuntCompleted();
  void CountCharacters();

  // These pass over a type that the catalogue lacks. A goal that is reached is announced and saved.
  void Advance(AchievementType type, int amount);
  void SetProgress(AchievementType type, int progress);
  void AdvanceAndSave(AchievementType type, int amount);
  void CheckAchievementCompletion(const std::shared_ptr<Achievement>& achievement);

  Handle<MissionTargetHelper> _missionTargetHelper;
  Handle<Common::EventChannel> _runStarted;
  Handle<Common::EventChannel> _sneakersEnabled;
  Handle<Common::EventChannel> _sneakersDisabled;
  Handle<Common::EventChannel> _gameEndedRunEvent;
  Handle<EventChannelAchievement> _achievementCompleteEvent;
  Handle<Common::BoolVariable> _isInPlayState;

  bool _isInitialized = false;
  // Of this run. Each stops the score from counting for one achievement.
  bool _hasPickedUpCoin = false;
  bool _hasDodgedBarrier = false;
  std::optional<double> _sneakersOnSince;
};

}  // namespace Tevo::Vaskor
