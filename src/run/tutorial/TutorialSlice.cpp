/*
 * Answers the tutorial's event channels with fading texts and an animated hint. The listeners live
 * from HandleEnable to HandleDisable. The hint and its shared flag are switched together, and a
 * routine hides them after one length of the clip unless the event of an enabled board does so
 * first.
 */
#include "run/tutorial/TutorialSlice.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/types/TypeBuilder.h"
#include "run/tutorial/TutorialSystem.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

void TutorialSlice::Describe(TypeBuilder<TutorialSlice>& type) {
  type.Base<Slice>();
  type.Field("_text", &TutorialSlice::_text);
  type.Field("_displayTime", &TutorialSlice::_displayTime);
  type.Field("_fadeTime", &TutorialSlice::_fadeTime);
  type.Field("_freshMovesEvent", &TutorialSlice::_freshMovesEvent);
  type.Field("_doubleTapForHoverboardEvent", &TutorialSlice::_doubleTapForHoverboardEvent);
  type.Field("_youRockEvent", &TutorialSlice::_youRockEvent);
  type.Field("_showingHoverboardUI", &TutorialSlice::_showingHoverboardUI);
  type.Field("_hoverboardAnimation", &TutorialSlice::_hoverboardAnimation);
  type.Field("_hoverboardEnabled", &TutorialSlice::_hoverboardEnabled);
  type.Field("_tutorialSystem", &TutorialSlice::_tutorialSystem);
}

void TutorialSlice::HandleEnable() {
  Common::Subscriptions* const my = &_subscriptions.emplace();
  _freshMovesEvent->AddListener(my, this, &TutorialSlice::ShowFreshMovesText);
  _doubleTapForHoverboardEvent->AddListener(my, this, &TutorialSlice::ShowDoubleTapAnimation);
  _youRockEvent->AddListener(my, this, &TutorialSlice::ShowYouRockText);
  _hoverboardEnabled->AddListener(my, this, &TutorialSlice::HideDoubleTapAnimation);
  // Begins hidden, whatever state the animation's object and the shared flag were left in.
  HideDoubleTapAnimation();
}

void TutorialSlice::HandleDisable() {
  StopAllRoutines();
  // The routine that would have cleared the flag has just been stopped, and the flag would
  // otherwise stay true for those who read it.
  _showingHoverboardUI->SetValue(false);
  _subscriptions.reset();
}

void TutorialSlice::ShowText(std::string_view key) {
  _text->ShowText(Components::Localization::Localization::Instance().GetString(key), _displayTime, _fadeTime);
}

void TutorialSlice::ShowDoubleTapAnimation() {
  // Nothing appears until the board is allowed, nor once the profile records that the final nudge
  // was shown.
  if (!_tutorialSystem->HoverboardAllowed() || !_tutorialSystem->ShouldShowFinalHoverboardNudge()) return;
  _showingHoverboardUI->SetValue(true);
  _hoverboardAnimation->Owner()->SetActive(true);
  // Must come before the clip's length is read below, which is that of the current clip.
  if (!_hoverboardAnimation->IsPlaying()) _hoverboardAnimation->PlayDefault();
  // When the event comes again, the earlier wait is dropped; otherwise it would hide the hint too
  // early.
  StopAllRoutines();
  StartRoutine(HideDoubleTapAfter(_hoverboardAnimation->CurrentClip()->Length()));
}

Task<> TutorialSlice::HideDoubleTapAfter(float seconds) {
  co_await Seconds(seconds);
  HideDoubleTapAnimation();
}

void TutorialSlice::HideDoubleTapAnimation() {
  _hoverboardAnimation->Owner()->SetActive(false);
  _showingHoverboardUI->SetValue(false);
}

}  // namespace Tevo::Vaskor
