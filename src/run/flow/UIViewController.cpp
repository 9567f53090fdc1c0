/*
 * Opens the views that go with the events of a run. Initialize ties the handlers to the channels,
 * and a handler passes its view to ShowView, which queues it with the navigation; the end of a run
 * goes to the celebration queue instead. A start and a revive take the same path, so both lead
 * back to the game view and clear the crash flag. That flag, together with the play state, decides
 * whether a pause opens its view.
 */
#include "run/flow/UIViewController.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/console/Console.h"
#include "platform/loop/Application.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "run/tutorial/TutorialSystem.h"

namespace Tevo::Vaskor {

void UIViewController::Describe(TypeBuilder<UIViewController>& type) {
  type.Base<Asset>();
  type.Field("_runStarted", &UIViewController::_runStarted);
  type.Field("_runEnded", &UIViewController::_runEnded);
  type.Field("_playerStartedRevive", &UIViewController::_playerStartedRevive);
  type.Field("_playerPausedRun", &UIViewController::_playerPausedRun);
  type.Field("_gameCountdownStarted", &UIViewController::_gameCountdownStarted);
  type.Field("_characterDied", &UIViewController::_characterDied);
  type.Field("_homeView", &UIViewController::_homeView);
  type.Field("_homeView_FTUE", &UIViewController::_homeView_FTUE);
  type.Field("_gameView", &UIViewController::_gameView);
  type.Field("_pauseView", &UIViewController::_pauseView);
  type.Field("_tutorialView", &UIViewController::_tutorialView);
  type.Field("_endGameCelebrationQueue", &UIViewController::_endGameCelebrationQueue);
  type.Field("_tutorialSystem", &UIViewController::_tutorialSystem);
  type.Field("_isInPlayState", &UIViewController::_isInPlayState);
  type.Operation("EnterHomeScreen", &UIViewController::EnterHomeScreen);
}

void UIViewController::Initialize() {
  if (_runStarted) _runStarted->AddListener(this, &UIViewController::HandleRunStarted);
  if (_playerStartedRevive) _playerStartedRevive->AddListener(this, &UIViewController::HandleRunStarted);
  if (_playerPausedRun) _playerPausedRun->AddListener(this, &UIViewController::HandlePlayerPausedRun);
  if (_runEnded) _runEnded->AddListener(this, &UIViewController::HandleRunEnded);
  if (_gameCountdownStarted) _gameCountdownStarted->AddListener(this, &UIViewController::ShowGameView);
  // Stays set until HandleRunStarted clears it, so between the death and a revive or a new run the
  // pause view is not opened.
  if (_characterDied) _characterDied->AddListener(this, [this] { _hasCrashed = true; });
}

void UIViewController::EnterHomeScreen() {
  ShowView(_tutorialSystem->IsRunTutorialActive() ? _homeView_FTUE : _homeView);
}

// An empty view is no home screen. Without the first test it could match a home field that is
// unset.
bool UIViewController::IsHomeScreen(const Handle<UI::ViewConfig>& view) const {
  return view && (view == _homeView || view == _homeView_FTUE);
}

void UIViewController::HandleRunStarted() {
  Console::WriteInfo("Run Started!");
  _hasCrashed = false;
  ShowGameView();
}

// The countdown comes here directly and leaves the crash flag alone. ShowView drops the game view
// if it is already showing and nothing is queued.
void UIViewController::ShowGameView() {
  ShowView(_gameView);
  // Asked for after the game view, so that it comes behind it in the queue.
  if (_tutorialSystem->ShowTutorialUI()) ShowView(_tutorialView);
}

// While the track is being prepared and after a crash, the run's state machine ignores the pause, and "Resume" would
// have no effect.
void UIViewController::HandlePlayerPausedRun() {
  if (_isInPlayState->Value() && !_hasCrashed) ShowView(_pauseView);
}

// While the game closes no screen can open. The rewards stay in the profile, and are shown at the end of the next run.
void UIViewController::HandleRunEnded() {
  if (_endGameCelebrationQueue && !Application::IsQuitting()) _endGameCelebrationQueue->GoThroughCelebrationQueue();
}

}  // namespace Tevo::Vaskor
