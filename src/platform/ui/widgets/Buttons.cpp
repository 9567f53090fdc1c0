/*
 * Gives a Control something to do: Button raises OnClick on a click, while Toggle flips on the up
 * that ends its press and shows one of two objects by its value.
 */
#include "platform/ui/widgets/Buttons.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void Button::Describe(TypeBuilder<Button>& type) {
  type.Base<Control>();
  type.Field("OnClick", &Button::OnClick);
}

void Button::HandlePointerClick(const PointerEvent& event) {
  if (event.Button == 0 && IsInteractable()) OnClick.Raise();
}

void Toggle::Describe(TypeBuilder<Toggle>& type) {
  type.Base<Control>();
  type.Field("OnValueChanged", &Toggle::OnValueChanged);
  type.Field("_isOn", &Toggle::_isOn);
  type.Field("_shownWhenOn", &Toggle::_shownWhenOn);
  type.Field("_shownWhenOff", &Toggle::_shownWhenOff);
  type.Operation("SetOn", &Toggle::SetOn);
  type.Operation("SetOnSilently", &Toggle::SetOnSilently);
}

void Toggle::SetOn(bool isOn) {
  if (_isOn == isOn) return;
  // Stored and shown before the event, so listeners that read IsOn get the new value.
  SetOnSilently(isOn);
  OnValueChanged.Raise(isOn);
}

void Toggle::SetOnSilently(bool isOn) {
  _isOn = isOn;
  ShowState();
}

void Toggle::HandlePointerUp(const PointerEvent& event) {
  // Read first, because the base method lets the finger go and IsPressed is false from then on.
  const bool acts = IsHeldBy(event) && IsPressed() && IsInteractable();
  Control::HandlePointerUp(event);
  if (acts) SetOn(!_isOn);
}

void Toggle::ShowState() {
  Control::ShowState();
  if (_shownWhenOn) _shownWhenOn->SetActive(_isOn);
  if (_shownWhenOff) _shownWhenOff->SetActive(!_isOn);
}

}  // namespace Platform
