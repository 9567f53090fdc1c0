#pragma once

#include "platform/events/DesignerEvent.h"
#include "ui/widgets/Clickable.h"

namespace Tevo::Components::UI {

/// A button that is on or off, alone or in a radio group. It draws nothing until it is initialised.
class ToggleButton : public Clickable {
 public:
  static void Describe(TypeBuilder<ToggleButton>& type);
  static constexpr const char* AnimatorParameterToggleState = "ToggleState";

  DesignerEvent<bool> OnToggle;
  DesignerEvent<> OnToggledOn, OnToggledOff;
  /// After the others, and only for the player's own tap, whether or not it changed anything.
  DesignerEvent<> OnTapped;

  /// Only the first call counts. In a group, a tap never switches it off.
  void Initialize(Handle<RadioGroup> radioGroup = nullptr);

  bool ToggleState() const { return _toggleState; }
  void SetToggleState(bool isOn);
  void Toggle() { SetToggleState(!_toggleState); }
  /// Without any event.
  void SilentToggle(bool isOn);

  void Clicked() override;
  void UpdateVisuals() override;

 private:
  void HandleWake() override;

  bool _initializeOnAwake = false;
  Handle<Animator> _animator;
  bool _isInitialized = false;
  bool _toggleState = false;
  bool _hasParameters = false;
  Handle<RadioGroup> _radioGroup;
};

}  // namespace Tevo::Components::UI
