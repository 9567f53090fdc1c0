#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/widgets/Control.h"

namespace Platform {

class Button : public Control, public IClickListener {
 public:
  static void Describe(TypeBuilder<Button>& type);

  DesignerEvent<> OnClick;

  void HandlePointerClick(const PointerEvent& event) override;
};

/// A switch. It acts when the finger lifts from it, so a blocker that has come up meanwhile does not stop it.
class Toggle : public Control, public IClickListener {
 public:
  static void Describe(TypeBuilder<Toggle>& type);

  DesignerEvent<bool> OnValueChanged;

  bool IsOn() const { return _isOn; }
  void SetOn(bool isOn);
  void SetOnSilently(bool isOn);

  void HandlePointerUp(const PointerEvent& event) override;
  /// Keeps the click from a button that the toggle lies on.
  void HandlePointerClick(const PointerEvent&) override {}

 protected:
  void ShowState() override;

 private:
  bool _isOn = false;
  Handle<SceneObject> _shownWhenOn;
  Handle<SceneObject> _shownWhenOff;
};

}  // namespace Platform
