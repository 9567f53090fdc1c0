#pragma once

#include "core/systems/SystemAsset.h"
#include "run/character/DeathCause.h"
#include "run/fwd.h"
#include "runner/character/IRunTutorial.h"

namespace Tevo::Vaskor {

/// A new player's first run. It keeps the tutorial's progress in the profile, shows the arrows that the track asks
/// for, and after a crash carries the runner back to the last checkpoint. Without a profile there is no tutorial.
class TutorialSystem : public Common::SystemAsset, public RunnerCore::Character::IRunTutorial {
 public:
  static void Describe(TypeBuilder<TutorialSystem>& type);

  Event<> TutorialCompleted;
  Event<> PlayerRewindTriggered;

  bool IsRunTutorialActive() const override;
  bool ShouldShowFinalHoverboardNudge() const;
  bool ShowTutorialUI() const { return IsRunTutorialActive() || ShouldShowFinalHoverboardNudge(); }
  bool HoverboardAllowed() const;
  bool IsShowingHoverboardTutorialUI() const;

  // For the triggers on the tutorial's track.
  void CompleteRunTutorial();
  void AllowHoverboard();
  void StartedRunTutorial() {}
  void PlayerReachedCheckpoint(const SceneObject* checkpoint);

  void SetDeathCause(const DeathCause& cause) { _lastDeathCause = cause; }
  void RewindToLastCheckpoint();
  /// Once in every step while the runner is being moved.
  void UpdateRewind();

 private:
  void HandleEnable() override;
  void HandleOnProfileLoaded();
  void HoverboardEnabledOrFinalNudgeShown();
  void HandleRunEnded();

  void ShowUpArrow() { ShowArrow(0); }
  void ShowDownArrow() { ShowArrow(180); }
  void ShowLeftArrow() { ShowArrow(-90); }
  void ShowRightArrow() { ShowArrow(90); }
  void ShowArrow(float rotation);

  void RewindDone();

  Handle<Common::EventChannel> _playerMovedEvent;
  Handle<Common::EventChannel> _playerMovedEndEvent;
  Handle<Common::EventChannel> _gameEndedRunEvent;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  // In seconds: he lies for `_fakeReviveDelay`, falling for the first `_fakeFallTime` of it, and then travels back.
  float _rewindTime = 2;
  float _fakeReviveDelay = 1;
  float _fakeFallTime = 0.2f;
  float _fallHeightTarget = 0.2f;
  Handle<TutorialArrow> _arrowTemplate;
  Handle<Common::EventChannel> _arrowUpEvent;
  Handle<Common::EventChannel> _arrowDownEvent;
  Handle<Common::EventChannel> _arrowLeftEvent;
  Handle<Common::EventChannel> _arrowRightEvent;
  Handle<Common::EventChannel> _hoverboardEnabled;
  Handle<Common::BoolVariable> _showingHoverboardUI;
  Handle<CameraConfig> _rewindCameraConfig;
  bool _debug = false;
  Handle<DebugGameSettings> _debugGameSettings;

  /// From the route's start, which moves with the world; the checkpoint's own object may be used again elsewhere.
  Vector3 _lastCheckpoint;
  Handle<TutorialArrow> _arrow;
  bool _rewinding = false;
  DeathCause _lastDeathCause;
  /// Seconds since the rewind began.
  float _time = 0;
  Vector3 _stumbleGroundPos;
  Vector3 _fallVelocity;
};

}  // namespace Tevo::Vaskor
