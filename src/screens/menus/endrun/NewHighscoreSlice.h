#pragma once

#include "assets/fwd.h"
#include "platform/maths/Vector.h"
#include "platform/tween/Tween.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class MenuCharacter;
class PlayerScoreContainer;
namespace Analytics {
class FTUEStepEvent;
}

struct NewHighScoreStateInfo : UI::StateInfo {
  /// Runs when the player leaves the screen.
  Action<> CloseCallback;
  /// Set before the run is saved: when the screen opens, the profile already holds the new score.
  bool IsFirstHighScore = false;
};

/// Celebrates a new high score: the character comes running, slows down and cheers.
class NewHighscoreSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<NewHighscoreSlice>& type);

  void PrepareShow() override;
  /// Also the back key. It counts once, and not in the first seconds.
  void HandleTapToContinue();

 private:
  void ShowCharacter();
  void SetupCharacterMovement();
  Task<> ShowTapToContinueDelayed();

  Handle<PlayerScoreContainer> _playerScoreContainer;
  Handle<Label> _highscoreValueText;
  Handle<SceneObject> _tapToContinueText;
  float _tapToContinueDelay = 3;

  Handle<CharacterSelectionSystem> _characterSystem;
  Handle<MenuCharacter> _menuCharacter;
  Handle<SceneObject> _rotatingTransform;
  Vector3 _targetAngle{0};
  Handle<SceneObject> _characterTranslationRoot;
  float _startZ = -25;
  Ease _moveEase = Ease::OutQuad;
  float _moveTime = 2;
  float _animationSpeedStartValue = 3;
  float _animationSpeedEndValue = 1;
  Ease _animationSpeedEase = Ease::OutQuad;
  float _animationSpeedTime = 2;

  Handle<Common::EventChannel> _backHandlingEvent;
  Handle<Common::EventChannel> _playHighscoreAudio;
  Handle<Analytics::FTUEStepEvent> _ftueStepAnalyticsEvent;

  Tween _localMoveTween;
  bool _allowTapToContinue = false;
  /// May be null.
  std::shared_ptr<NewHighScoreStateInfo> _stateInfo;
};

}  // namespace Tevo::Vaskor
