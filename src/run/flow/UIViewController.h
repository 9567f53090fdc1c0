#pragma once

#include "platform/objects/Asset.h"
#include "run/flow/IEndGameCelebrationQueue.h"
#include "run/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Switches the interface between the home screen and the run. There is one: "@UIViewController".
class UIViewController : public Asset {
 public:
  static void Describe(TypeBuilder<UIViewController>& type);

  /// Starts listening to the run.
  void Initialize();
  /// Until the tutorial has been completed, the home screen is its short form.
  void EnterHomeScreen();
  bool IsHomeScreen(const Handle<Components::UI::ViewConfig>& view) const;

 private:
  void HandleRunStarted();
  void ShowGameView();
  void HandlePlayerPausedRun();
  void HandleRunEnded();

  /// Each of these may be missing.
  Handle<Common::EventChannel> _runStarted;
  Handle<Common::EventChannel> _runEnded;
  Handle<Common::EventChannel> _playerStartedRevive;
  Handle<Common::EventChannel> _playerPausedRun;
  Handle<Common::EventChannel> _gameCountdownStarted;
  Handle<Common::EventChannel> _characterDied;
  Handle<Components::UI::ViewConfig> _homeView;
  Handle<Components::UI::ViewConfig> _homeView_FTUE;
  Handle<Components::UI::ViewConfig> _gameView;
  Handle<Components::UI::ViewConfig> _pauseView;
  Handle<Components::UI::ViewConfig> _tutorialView;
  Handle<IEndGameCelebrationQueue> _endGameCelebrationQueue;
  Handle<TutorialSystem> _tutorialSystem;
  Handle<Common::BoolVariable> _isInPlayState;

  bool _hasCrashed = false;
};

}  // namespace Tevo::Vaskor
