/*
 * Raises tap events for a button and mirrors its state in an optional animator. HandleWake finds
 * out which parameters the animator has, and UpdateVisuals relies on those answers, so until then
 * it sets nothing.
 */
#include "ui/widgets/TevoButton.h"

#include "log/Log.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/InteractionBlocker.h"

namespace Tevo::Components::UI {

void TevoButton::Describe(TypeBuilder<TevoButton>& type) {
  type.Base<Clickable>();
  type.Field("OnClick", &TevoButton::OnClick);
  type.Field("_animator", &TevoButton::_animator);
  type.Field("_isDisabled", &TevoButton::_isDisabled);
  type.Operation("SetIsDisabled", &TevoButton::SetIsDisabled);
}

void TevoButton::HandleWake() {
  if (!_animator) return;
  _hasParameters = RequireParameters(
      *_animator, "TevoButton",
      {AnimatorParameterIsPointerOnTop, AnimatorParameterIsPressed, AnimatorParameterInteractionChanged});
  // This parameter is optional. Without it the button still works, but being disabled does not
  // show.
  _hasDisabledVisuals = _animator->HasParameter(AnimatorParameterIsDisabled);
}

void TevoButton::SetIsDisabled(bool isDisabled) {
  // Stored before drawing, since UpdateVisuals reads the field. Clicks obey it even when there is
  // nothing to draw.
  _isDisabled = isDisabled;
  if (_hasDisabledVisuals) UpdateVisuals();
}

void TevoButton::Clicked() {
  // Checked at each click, so a blocker swallows the tap instead of delaying it.
  if (_isDisabled || InteractionBlocker::IsBlocking()) return;
  OnTapped.Raise();
  OnClick.Raise();
}

void TevoButton::UpdateVisuals() {
  // A button without an animator, or on an inactive object, is passed over without an error.
  if (!_animator || !Owner()->IsActive()) return;
  if (!_hasParameters)
    return Log::UI.LogErrorFormat(
        "TevoButton failed to match string to parameters in attached animation controller, unable to update bool "
        "conditions");
  _animator->SetBool(AnimatorParameterIsPointerOnTop, _isPointerOnTop);
  _animator->SetBool(AnimatorParameterIsPressed, _isPressed);
  _animator->SetBool(AnimatorParameterInteractionChanged, _interactionChanged);
  if (_hasDisabledVisuals) _animator->SetBool(AnimatorParameterIsDisabled, _isDisabled);
}

}  // namespace Tevo::Components::UI
