#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Steps the run's state machine. It pauses a run when the player looks elsewhere, and ends it when he closes the game.
class GameController : public Component {
 public:
  static void Describe(TypeBuilder<GameController>& type);

 private:
  void HandleWake() override;
  void HandleStart() override;
  void HandleFixedStep() override;
  void HandleFocus(bool hasFocus) override;
  void HandlePause(bool isPaused) override { HandleFocus(!isPaused); }
  void HandleQuit() override;

  void HandleOnLostFocus();

  Handle<Common::EventChannel> _playerPausedRunEvent;
  Handle<Common::EventChannel> _playerQuitRunEvent;
  Handle<Common::EventChannel> _applicationQuitEvent;
  Handle<Common::BoolVariable> _isInPlaystate;
  Handle<Common::BoolVariable> _isAlive;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::BoolVariable> _isMusicMuted;
  Handle<Common::BoolVariable> _isSoundEffectsMuted;
  /// Those that need this scene. They are started in this order, and the state machine after them.
  std::vector<Handle<Common::SystemAsset>> _sceneSystems;
  Handle<RunStateSystem> _runStateSystem;
  Handle<UIViewController> _uiViewController;
  Handle<DebugGameSettings> _debugGameSettings;
};

}  // namespace Tevo::Vaskor
