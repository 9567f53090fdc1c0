/*
 * Gathers the toggle buttons below its object and lets one switched on turn the others off. A
 * choice, by code or by the button itself, arrives through the button's OnToggle in
 * HandleButtonToggled, which sets the whole group and then raises OnIndexChosen. Until Initialize
 * has gathered the buttons, Choose finds none and does nothing.
 */
#include "ui/widgets/RadioGroup.h"

#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "ui/widgets/TabController.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Components::UI {

void RadioGroup::Describe(TypeBuilder<RadioGroup>& type) {
  type.Base<Component>();
  type.Field("OnIndexChosen", &RadioGroup::OnIndexChosen);
  type.Field("_initializeOnAwake", &RadioGroup::_initializeOnAwake);
  type.Field("_silentInitialize", &RadioGroup::_silentInitialize);
  type.Field("_activeStartIndex", &RadioGroup::_activeStartIndex);
  type.Operation("Choose", &RadioGroup::Choose);
}

void RadioGroup::HandleStart() {
  // A TabController on the same object starts the group itself, with its own settings, after it
  // has begun to listen.
  if (_initializeOnAwake && !GetComponent<TabController>()) Initialize(_silentInitialize, _activeStartIndex);
}

void RadioGroup::Initialize(bool silentInitialize, int activeStartIndex) {
  if (_isInitialized) return;
  _toggleButtons = Owner()->GetComponentsInChildren<ToggleButton>();
  const int count = static_cast<int>(_toggleButtons.size());
  // Returns with the group still uninitialised, so a later call can gather the buttons again.
  if (count < 2)
    return Log::UI.LogErrorFormat(
        this,
        "RadioGroup component should reference at least two ToggleButtons to be meaningful. This must be resolved.");
  for (int index = 0; index < count; ++index) {
    _toggleButtons[index]->Initialize(this);
    _toggleButtons[index]->SilentToggle(false);
    // Added after the button is switched off, so that setup step is not reported. The handle turns
    // the call into nothing once the group is gone.
    _toggleButtons[index]->OnToggle.Add([self = Handle(this), index](bool isOn) {
      if (self) self->HandleButtonToggled(index, isOn);
    });
  }

  // With three buttons, 0 to 2 are valid and 3 falls back to 0.
  if (activeStartIndex < 0 || activeStartIndex >= count) {
    Log::UI.LogErrorFormat(
        this,
        "RadioGroup has Active Start Index set to a value that does not match it's amount of buttons. Make sure the "
        "value is non-negative and no larger than the amount of buttons - 1. Enabling first as fallback.");
    activeStartIndex = 0;
  }
  if (silentInitialize)
    _toggleButtons[activeStartIndex]->SilentToggle(true);
  else
    Choose(activeStartIndex);
  _isInitialized = true;
}

void RadioGroup::Choose(int index) {
  if (index >= 0 && index < std::ssize(_toggleButtons) && _toggleButtons[index])
    _toggleButtons[index]->SetToggleState(true);
}

void RadioGroup::HandleButtonToggled(int index, bool isOn) {
  // Reports of buttons going off end here, so switching off the others below does not count as a
  // choice.
  if (!isOn) return;
  for (int member = 0; member < std::ssize(_toggleButtons); ++member)
    if (_toggleButtons[member]) _toggleButtons[member]->SetToggleState(member == index);
  // Raised last, so listeners find the buttons already set.
  OnIndexChosen.Raise(index);
}

}  // namespace Tevo::Components::UI
