/*
 * Drives the run's state machine from the engine's callbacks: wake sets the shared variables,
 * start initializes the scene systems and then the state machine, and each fixed step updates it
 * while it runs. Loss of focus and closing the game are only announced on event channels; nothing
 * here pauses or ends the run directly.
 */
#include "run/flow/GameController.h"

#include "ads/AdManager.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/DebugGameSettings.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/loop/Application.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/UIViewController.h"
#include "run/states/RunStateSystem.h"

namespace Tevo::Vaskor {

void GameController::Describe(TypeBuilder<GameController>& type) {
  type.Base<Component>();
  type.Field("_playerPausedRunEvent", &GameController::_playerPausedRunEvent);
  type.Field("_playerQuitRunEvent", &GameController::_playerQuitRunEvent);
  type.Field("_applicationQuitEvent", &GameController::_applicationQuitEvent);
  type.Field("_isInPlaystate", &GameController::_isInPlaystate);
  type.Field("_isAlive", &GameController::_isAlive);
  type.Field("_runPaused", &GameController::_runPaused);
  type.Field("_isMusicMuted", &GameController::_isMusicMuted);
  type.Field("_isSoundEffectsMuted", &GameController::_isSoundEffectsMuted);
  type.Field("_sceneSystems", &GameController::_sceneSystems);
  type.Field("_runStateSystem", &GameController::_runStateSystem);
  type.Field("_uiViewController", &GameController::_uiViewController);
  type.Field("_debugGameSettings", &GameController::_debugGameSettings);
}

void GameController::HandleWake() {
  Owner()->KeepAcrossScenes();
  _uiViewController->Initialize();
  _isInPlaystate->SetValue(false);

  YelkoLocalStorage stored;
  stored.Initialize();
  // The storage keeps what is enabled and the variables keep what is muted, so both values are
  // inverted.
  _isMusicMuted->SetValue(!stored.MusicEnabled);
  _isSoundEffectsMuted->SetValue(!stored.SoundEffectsEnabled);
  Application::Current().TargetFrameRate = 60;
}

// Everything else in the scene listens by now, so it hears a channel before the machine acts on it.
void GameController::HandleStart() {
  for (const auto& system : _sceneSystems) system->Initialize();
  _runStateSystem->Initialize();
}

void GameController::HandleFixedStep() {
  if (_runStateSystem->IsRunning()) _runStateSystem->Update();
}

void GameController::HandleFocus(bool hasFocus) {
  if (!hasFocus) HandleOnLostFocus();
}

// An application pause also arrives here, through HandlePause. Only a live run that is not yet
// paused raises the event, so a second call stays silent once _runPaused is set. An active ad
// suppresses it too.
void GameController::HandleOnLostFocus() {
  if (_debugGameSettings->DisablePauseOnFocusLoss()) return;
  if (!_isInPlaystate->Value() || !_isAlive->Value() || _runPaused->Value()) return;
  if (!AdManager::Instance().IsAdActive()) _playerPausedRunEvent->Raise();
}

void GameController::HandleQuit() {
  // The application channel is raised whether or not a run is on, and before the run's own
  // channel.
  _applicationQuitEvent->Raise();
  // Only the end of a run records its score.
  if (_isInPlaystate->Value()) _playerQuitRunEvent->Raise();
}

}  // namespace Tevo::Vaskor
