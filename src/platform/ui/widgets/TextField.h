#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/Typing.h"
#include "platform/ui/widgets/Control.h"

namespace Platform {

/// One line that the player types. A click gives it the keys and places the caret; Enter, Escape or a press elsewhere
/// ends that. Meanwhile it consumes all keys but Enter, which may also press a button.
class TextField : public Control, public IClickListener {
 public:
  static void Describe(TypeBuilder<TextField>& type);

  DesignerEvent<std::string> OnValueChanged;
  DesignerEvent<std::string> OnEndEdit;

  const std::string& Text() const { return _text; }
  void SetText(std::string text);
  void SetTextSilently(std::string text);
  /// How many characters can be typed; 0 for any number.
  void SetLimit(int limit) { _limit = limit; }

  void BeginEditing();
  void EndEditing();

  void HandlePointerClick(const PointerEvent& event) override;

 protected:
  void HandleDisable() override;
  void ShowState() override;

 private:
  void HandleInput() override;
  void HandleFrame() override;
  void Type();
  void ShowCaret();

  std::string _text;
  int _limit = 0;
  Handle<Label> _label;
  Handle<SceneObject> _placeholder;  // Shown while there is no text.
  Handle<Graphic> _caret;            // A child of the label.

  bool _isEditing = false;
  Caret _place;
  double _lastChange = 0;
};

}  // namespace Platform
