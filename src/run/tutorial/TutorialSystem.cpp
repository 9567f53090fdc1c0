/*
 * Keeps the tutorial's progress in the player's profile, shows swipe arrows, and replaces a death
 * by a rewind. Checkpoints report to PlayerReachedCheckpoint; RewindToLastCheckpoint then takes
 * over the runner and camera, UpdateRewind carries him step by step, and RewindDone gives both
 * back. The flag _rewinding ties these together: it bars a second rewind and holds back the
 * arrows. Progress is written to the profile first and then saved locally.
 */
#include "run/tutorial/TutorialSystem.h"

#include "controllers/GameStateManager.h"
#include "core/channels/EventChannel.h"
#include "device/DebugGameSettings.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"
#include "platform/maths/SmoothDamp.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraConfig.h"
#include "run/camera/CameraController.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/tutorial/TutorialArrow.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/GroundStates.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor {

void TutorialSystem::Describe(TypeBuilder<TutorialSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_playerMovedEvent", &TutorialSystem::_playerMovedEvent);
  type.Field("_playerMovedEndEvent", &TutorialSystem::_playerMovedEndEvent);
  type.Field("_gameEndedRunEvent", &TutorialSystem::_gameEndedRunEvent);
  type.Field("_mainCharacterSystem", &TutorialSystem::_mainCharacterSystem);
  type.Field("_routeGenerationSystem", &TutorialSystem::_routeGenerationSystem);
  type.Field("_rewindTime", &TutorialSystem::_rewindTime);
  type.Field("_fakeReviveDelay", &TutorialSystem::_fakeReviveDelay);
  type.Field("_fakeFallTime", &TutorialSystem::_fakeFallTime);
  type.Field("_fallHeightTarget", &TutorialSystem::_fallHeightTarget);
  type.Field("_arrowTemplate", &TutorialSystem::_arrowTemplate);
  type.Field("_arrowUpEvent", &TutorialSystem::_arrowUpEvent);
  type.Field("_arrowDownEvent", &TutorialSystem::_arrowDownEvent);
  type.Field("_arrowLeftEvent", &TutorialSystem::_arrowLeftEvent);
  type.Field("_arrowRightEvent", &TutorialSystem::_arrowRightEvent);
  type.Field("_hoverboardEnabled", &TutorialSystem::_hoverboardEnabled);
  type.Field("_showingHoverboardUI", &TutorialSystem::_showingHoverboardUI);
  type.Field("_rewindCameraConfig", &TutorialSystem::_rewindCameraConfig);
  type.Field("_debug", &TutorialSystem::_debug);
  type.Field("_debugGameSettings", &TutorialSystem::_debugGameSettings);
  type.Operation("CompleteRunTutorial", &TutorialSystem::CompleteRunTutorial);
  type.Operation("AllowHoverboard", &TutorialSystem::AllowHoverboard);
  type.Operation("StartedRunTutorial", &TutorialSystem::StartedRunTutorial);
}

void TutorialSystem::HandleEnable() {
  _arrowUpEvent->AddListener(this, &TutorialSystem::ShowUpArrow);
  _arrowDownEvent->AddListener(this, &TutorialSystem::ShowDownArrow);
  _arrowLeftEvent->AddListener(this, &TutorialSystem::ShowLeftArrow);
  _arrowRightEvent->AddListener(this, &TutorialSystem::ShowRightArrow);
  _hoverboardEnabled->AddListener(this, &TutorialSystem::HoverboardEnabledOrFinalNudgeShown);
  _gameEndedRunEvent->AddListener(this, &TutorialSystem::HandleRunEnded);
  GameStateManager::Instance().OnProfileLoaded.Add(this, &TutorialSystem::HandleOnProfileLoaded);
  // Called directly as well, because a profile may have been loaded before this began to listen.
  HandleOnProfileLoaded();
}

// The progress

bool TutorialSystem::IsRunTutorialActive() const {
  const auto profile = IGameState::CurrentProfile();
  // Without a profile the tutorial counts as inactive.
  return profile && !profile->TutorialState.RunTutorialCompleted;
}

bool TutorialSystem::ShouldShowFinalHoverboardNudge() const {
  const auto profile = IGameState::CurrentProfile();
  // False without a profile, so callers may use the profile once this has returned true.
  return profile && !profile->TutorialState.FinalHoverboardNudgeShown;
}

bool TutorialSystem::HoverboardAllowed() const {
  // The profile is read only after IsRunTutorialActive has found one. Without a profile, or after
  // the tutorial, boards are allowed.
  return !IsRunTutorialActive() || IGameState::CurrentProfile()->TutorialState.HoverboardAllowed;
}

bool TutorialSystem::IsShowingHoverboardTutorialUI() const { return _showingHoverboardUI->Value(); }

void TutorialSystem::CompleteRunTutorial() {
  if (!IGameState::CurrentProfile()) return;
  if (_debug) Console::WriteInfo("CompleteRunTutorial");
  TutorialState& state = IGameState::CurrentProfile()->TutorialState;
  state.RunTutorialCompleted = true;
  state.TutorialCompletionTime = Clock::Now();
  IGameState::Current()->SaveProfileLocally(false);
  // Raised last, so that listeners find the completion already recorded and the save already
  // requested.
  TutorialCompleted.Raise();
}

void TutorialSystem::AllowHoverboard() {
  if (!IGameState::CurrentProfile()) return;
  if (_debug) Console::WriteInfo("AllowHoverboards");
  IGameState::CurrentProfile()->TutorialState.HoverboardAllowed = true;
  IGameState::Current()->SaveProfileLocally(false);
}

void TutorialSystem::HoverboardEnabledOrFinalNudgeShown() {
  // Only the first time changes and saves the profile; later boards return here.
  if (!ShouldShowFinalHoverboardNudge()) return;
  IGameState::CurrentProfile()->TutorialState.FinalHoverboardNudgeShown = true;
  IGameState::Current()->SaveProfileLocally(false);
}

void TutorialSystem::HandleOnProfileLoaded() {
  const auto profile = IGameState::CurrentProfile();
  if (!profile || !_debugGameSettings) return;
  // A debug setting other than Skip or ForcePlay leaves the loaded progress as it is.
  if (_debugGameSettings->TutorialState == TutorialDebugState::Skip) profile->TutorialState.SkipTutorialOverride();
  if (_debugGameSettings->TutorialState == TutorialDebugState::ForcePlay) profile->TutorialState.PlayTutorialOverride();
}

void TutorialSystem::ShowArrow(float rotation) {
  const CameraController* camera = _mainCharacterSystem->MainCamera();
  // While he is carried back, a swipe would have no use, so no arrow appears.
  if (_rewinding || !camera) return;
  if (_debug) Console::WriteInfo("Showing arrow, rotation {0}", rotation);
  // Made on first use, under the camera's arrow root, and used again for later arrows.
  if (!_arrow) _arrow = Instantiate(_arrowTemplate, camera->ArrowRoot());
  _arrow->ShowArrow(rotation);
}

// The rewind

void TutorialSystem::PlayerReachedCheckpoint(const SceneObject* checkpoint) {
  const Vector3 place = checkpoint->Position();
  if (_debug) Console::WriteInfo("Player reached checkpoing at ({0:F1}, {1:F1}, {2:F1})", place.x, place.y, place.z);
  // Kept as an offset from the route's start, because the world may be shifted before the rewind.
  // A checkpoint at z 520 with the start at 20 is kept as 500; if the start lies at -980 by then,
  // he is taken to -480.
  _lastCheckpoint = place - _routeGenerationSystem->StartPos();
}

void TutorialSystem::HandleRunEnded() {
  // A zero offset means the route's start, so the next run does not return to a checkpoint of this
  // one.
  _lastCheckpoint = {};
  // A run that ends in the middle of a rewind never reaches RewindDone, so the camera is given
  // back here.
  if (std::exchange(_rewinding, false)) _mainCharacterSystem->MainCamera()->ResetCameraConfig();
}

void TutorialSystem::RewindToLastCheckpoint() {
  if (std::exchange(_rewinding, true)) return;  // Two hits in one step.
  _playerMovedEvent->Raise();

  const CharacterInfo& character = *_mainCharacterSystem->MainCharacter();
  character.Motor()->ResetMotor(true);
  _time = 0;
  // SmoothDamp carries its velocity from step to step, so what is left of an earlier fall must go.
  _fallVelocity = {};
  // The fall ends below or above the place of the hit: x and z are kept, and the height is
  // replaced.
  _stumbleGroundPos = character.Owner()->Position();
  _stumbleGroundPos.y = _fallHeightTarget;
  character.Stumble()->ResetStumbleState();
  character.Graphics()->ShowFakeTutorialDeath(_lastDeathCause, _fakeReviveDelay);
  // Stays in force until RewindDone or HandleRunEnded resets it.
  _mainCharacterSystem->MainCamera()->SetCameraConfig(_rewindCameraConfig);
  PlayerRewindTriggered.Raise();
}

void TutorialSystem::UpdateRewind() {
  // Three stretches follow on one clock: the fall, a rest, and the way back. With a fall time of
  // 0.5, a revive delay of 1.5 and a rewind time of 1, he falls until 0.5, is not moved until 1.5,
  // is halfway back at 2 and is done at 2.5.
  if (!_rewinding) return;
  _time += Time::DeltaTime();

  CharacterMotor& motor = *_mainCharacterSystem->Motor();
  if (_time < _fakeFallTime) {
    motor.CarryTo(SmoothDamp(motor.WorldBodyCenterPosition(), _stumbleGroundPos, _fallVelocity, _fakeFallTime,
                             Time::DeltaTime()));
  } else if (_time >= _fakeReviveDelay) {
    // Worked out anew in each step from the current start, to which the stored offset belongs.
    const Vector3 checkpoint = _routeGenerationSystem->StartPos() + _lastCheckpoint + Axis::Up * _fallHeightTarget;
    // The clamp keeps a long last step from carrying him past the checkpoint: at 2.6 in the
    // example above the share is 1, not 1.1. He is thus exactly there when RewindDone runs.
    motor.CarryTo(glm::mix(_stumbleGroundPos, checkpoint, Clamp01((_time - _fakeReviveDelay) / _rewindTime)));
    if (_time >= _fakeReviveDelay + _rewindTime) RewindDone();
  }
}

void TutorialSystem::RewindDone() {
  // Cleared before the events below, so that their listeners can already show arrows or start
  // another rewind.
  _rewinding = false;
  CharacterMotor& motor = *_mainCharacterSystem->Motor();
  // A lane change that the hit cut short must not go on from the checkpoint.
  motor.AbortLaneChange();
  motor.SwitchState<RunnerCore::Character::RunningState>();
  // He was carried, not dropped, so the landing is announced by hand for those who wait for one.
  motor.Events()->OnLand.Raise();
  motor.SetCanAccelerateForward(true);
  // The counterpart of _playerMovedEvent, raised at the start of the rewind. This one may be left
  // unset.
  if (_playerMovedEndEvent) _playerMovedEndEvent->Raise();
  _mainCharacterSystem->MainCamera()->ResetCameraConfig();
}

}  // namespace Tevo::Vaskor
