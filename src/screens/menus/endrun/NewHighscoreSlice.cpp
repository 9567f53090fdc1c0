/*
 * Presents the new high score with the selected character running in, and holds the player until a
 * short delay has passed. PrepareShow resets the tap lock, starts the delay and shows the
 * character, at once if its outfit is loaded or else after a refresh. A tap or the back key ends
 * up in HandleTapToContinue, which is deaf until the delay has run out and then fires the close
 * callback from the context, letting the caller carry on.
 */
#include "screens/menus/endrun/NewHighscoreSlice.h"

#include "analytics/AnalyticsWrapper.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "core/channels/EventChannel.h"
#include "meta/PlayerScore.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Rotation.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "reporting/events/FTUEStepEvent.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {
namespace {

// An empty marker. Its presence in the context is all that counts.
struct FirstHighScoreReported : UI::StateInfo {};

}  // namespace

void NewHighscoreSlice::Describe(TypeBuilder<NewHighscoreSlice>& type) {
  type.Base<Slice>();
  type.Field("_playerScoreContainer", &NewHighscoreSlice::_playerScoreContainer, UI::Required());
  type.Field("_highscoreValueText", &NewHighscoreSlice::_highscoreValueText, UI::Required());
  type.Field("_tapToContinueText", &NewHighscoreSlice::_tapToContinueText, UI::Required());
  type.Field("_tapToContinueDelay", &NewHighscoreSlice::_tapToContinueDelay);
  type.Field("_characterSystem", &NewHighscoreSlice::_characterSystem, UI::Required());
  type.Field("_menuCharacter", &NewHighscoreSlice::_menuCharacter, UI::Required());
  type.Field("_rotatingTransform", &NewHighscoreSlice::_rotatingTransform, UI::Required());
  type.Field("_targetAngle", &NewHighscoreSlice::_targetAngle);
  type.Field("_characterTranslationRoot", &NewHighscoreSlice::_characterTranslationRoot, UI::Required());
  type.Field("_startZ", &NewHighscoreSlice::_startZ);
  type.Field("_moveEase", &NewHighscoreSlice::_moveEase);
  type.Field("_moveTime", &NewHighscoreSlice::_moveTime);
  type.Field("_animationSpeedStartValue", &NewHighscoreSlice::_animationSpeedStartValue);
  type.Field("_animationSpeedEndValue", &NewHighscoreSlice::_animationSpeedEndValue);
  type.Field("_animationSpeedEase", &NewHighscoreSlice::_animationSpeedEase);
  type.Field("_animationSpeedTime", &NewHighscoreSlice::_animationSpeedTime);
  type.Field("_backHandlingEvent", &NewHighscoreSlice::_backHandlingEvent, UI::Required());
  type.Field("_playHighscoreAudio", &NewHighscoreSlice::_playHighscoreAudio, UI::Required());
  type.Field("_ftueStepAnalyticsEvent", &NewHighscoreSlice::_ftueStepAnalyticsEvent, UI::Required());
  type.Operation("HandleTapToContinue", &NewHighscoreSlice::HandleTapToContinue);
}

void NewHighscoreSlice::PrepareShow() {
  Slice::PrepareShow();
  // May be empty. The screen then works as usual, but a tap has no callback to run.
  _stateInfo = NavigationContext()->TryGet<NewHighScoreStateInfo>();
  _backHandlingEvent->AddListener(WhileShown(), this, &NewHighscoreSlice::HandleTapToContinue);
  // Reset at each showing, because the delay has to run again when the player comes back to this
  // screen.
  _allowTapToContinue = false;
  _tapToContinueText->SetActive(false);
  _highscoreValueText->SetText(std::to_string(_playerScoreContainer->PlayerScore.EndGamePoints));
  StartRoutine(ShowTapToContinueDelayed());

  // The marker is set last in the chain, so only a first high score uses it up. Coming back with
  // the same context does not log the step again.
  if (_stateInfo && _stateInfo->IsFirstHighScore && NavigationContext()->SetOnce<FirstHighScoreReported>()) {
    _ftueStepAnalyticsEvent->Step = Analytics::FTUEStep::FirstHighScore;
    Analytics::AnalyticsWrapper::LogEvent(*_ftueStepAnalyticsEvent);
  }
  _playHighscoreAudio->Raise();

  // A loaded outfit is shown straight away. Otherwise the figure is hidden, so that it does not
  // appear without the right outfit, and ShowCharacter runs as the callback of the refresh.
  if (_characterSystem->SelectedMenuOutfit()) return ShowCharacter();
  _menuCharacter->Owner()->SetActive(false);
  _characterSystem->RefreshSelectedCharacter({this, &NewHighscoreSlice::ShowCharacter});
}

void NewHighscoreSlice::ShowCharacter() {
  const Handle<ICharacterOutfitMenuConfig> outfit = _characterSystem->SelectedMenuOutfit();
  // The refresh may still bring no outfit. The figure then stays hidden, while score and tap go on
  // working.
  if (!outfit) return;
  _menuCharacter->Owner()->SetActive(true);
  _menuCharacter->ShowOutfitDefault(outfit, true);
  _rotatingTransform->SetLocalRotation(FromEuler(_targetAngle));
  SetupCharacterMovement();

  Animator& animator = *_menuCharacter->CharacterGraphics()->Animator();
  const std::string ownTrigger = outfit->HighscoreAnimationOverrideTrigger();
  // An outfit without a trigger of its own gets the common run.
  animator.SetTrigger(ownTrigger.empty() ? "HighscoreRun_main" : ownTrigger);
  // Set before the tween is made, which takes the current speed as its starting value.
  animator.Speed = _animationSpeedStartValue;
  Tweens::Field(&animator, animator.Speed, _animationSpeedEndValue, _animationSpeedTime).SetEase(_animationSpeedEase);
}

void NewHighscoreSlice::SetupCharacterMovement() {
  // An earlier movement must stop before the root is put back to its start, or it would keep
  // pulling the character along.
  _localMoveTween.Kill();
  _characterTranslationRoot->SetLocalPosition({0, 0, _startZ});
  // Moves from _startZ to the origin of the parent, the same spot that a tap jumps to.
  _localMoveTween = Tweens::LocalPosition(_characterTranslationRoot, Vector3(0), _moveTime).SetEase(_moveEase);
}

Task<> NewHighscoreSlice::ShowTapToContinueDelayed() {
  // Until this wait is over, taps and the back key are ignored, so a tap left over from the run
  // cannot skip the screen.
  co_await Seconds(_tapToContinueDelay);
  _tapToContinueText->SetActive(true);
  _allowTapToContinue = true;
}

void NewHighscoreSlice::HandleTapToContinue() {
  // Reads and clears the lock in one step, so a second tap during the same showing does nothing.
  if (!std::exchange(_allowTapToContinue, false)) return;
  // Stopped before the jump to the end position, since a live tween would overwrite it.
  _localMoveTween.Kill();
  _characterTranslationRoot->SetLocalPosition(Vector3(0));
  // Called once only: a reward screen can go back to this one, and the celebrations must not continue twice.
  if (_stateInfo) std::exchange(_stateInfo->CloseCallback, {})();
}

}  // namespace Tevo::Vaskor
