/*
 * Keeps an on/off state and mirrors it, with the pointer flags, into the bool parameters of an
 * animator. A tap goes through SetToggleState, which raises events and redraws only on a change;
 * SilentToggle stores the state and redraws without them. UpdateVisuals returns early until
 * Initialize has run, so a state set before that is kept and drawn then.
 */
#include "ui/widgets/ToggleButton.h"

#include "log/Log.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RadioGroup.h"

namespace Tevo::Components::UI {

void ToggleButton::Describe(TypeBuilder<ToggleButton>& type) {
  type.Base<Clickable>();
  type.Field("OnToggle", &ToggleButton::OnToggle);
  type.Field("OnToggledOn", &ToggleButton::OnToggledOn);
  type.Field("OnToggledOff", &ToggleButton::OnToggledOff);
  type.Field("OnTapped", &ToggleButton::OnTapped);
  type.Field("_initializeOnAwake", &ToggleButton::_initializeOnAwake);
  type.Field("_toggleState", &ToggleButton::_toggleState);
  type.Field("_animator", &ToggleButton::_animator, Required());
  type.Operation("SetToggleState", &ToggleButton::SetToggleState);
  type.Operation("Toggle", &ToggleButton::Toggle);
  type.Operation("SilentToggle", &ToggleButton::SilentToggle);
}

void ToggleButton::HandleWake() {
  if (_initializeOnAwake) Initialize();
}

void ToggleButton::Initialize(Handle<RadioGroup> radioGroup) {
  // The flag is set before the redraw below, which would otherwise return at once. A group that
  // comes with a second call is dropped, even if the first call was the one from HandleWake and
  // had no group.
  if (std::exchange(_isInitialized, true)) return;
  _radioGroup = radioGroup;
  _hasParameters = _animator && RequireParameters(*_animator, "ToggleButton",
                                                  {AnimatorParameterIsPointerOnTop, AnimatorParameterIsPressed,
                                                   AnimatorParameterToggleState});
  UpdateVisuals();
}

void ToggleButton::SetToggleState(bool isOn) {
  // The new state is stored before any event, so a listener that asks for ToggleState already gets
  // it.
  if (std::exchange(_toggleState, isOn) == isOn) return;
  OnToggle.Raise(isOn);
  // A listener may have switched it, so the state is read again each time.
  if (_toggleState) OnToggledOn.Raise();
  if (!_toggleState) OnToggledOff.Raise();
  UpdateVisuals();
}

void ToggleButton::SilentToggle(bool isOn) {
  _toggleState = isOn;
  UpdateVisuals();
}

void ToggleButton::Clicked() {
  // In a group this always asks for on, so tapping the one that is on changes nothing. Alone it
  // flips: on gives false, off gives true.
  SetToggleState(_radioGroup || !_toggleState);
  OnTapped.Raise();
}

void ToggleButton::UpdateVisuals() {
  if (!_isInitialized || IsMissing()) return;
  if (!_animator)
    return Log::UI.LogErrorFormat(
        "ToggleButton was unable to update bool conditions in animator because animator is null - this should not "
        "happen.");
  if (!_hasParameters)
    return Log::UI.LogErrorFormat(
        "ToggleButton failed to match string to parameters in attached animation controller, unable to update bool "
        "conditions");
  _animator->SetBool(AnimatorParameterIsPointerOnTop, _isPointerOnTop);
  _animator->SetBool(AnimatorParameterIsPressed, _isPressed);
  _animator->SetBool(AnimatorParameterToggleState, _toggleState);
}

}  // namespace Tevo::Components::UI
