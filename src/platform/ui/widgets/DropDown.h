#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/widgets/Control.h"

namespace Platform {

/// One of several texts. A click opens their list in front of the whole canvas; a click on one, or beside it, closes
/// it. The list is a copy of an inactive object, whose first button is copied for each option and holds its label.
class DropDown : public Control, public IClickListener {
 public:
  static void Describe(TypeBuilder<DropDown>& type);

  DesignerEvent<int> OnValueChanged;

  const std::vector<std::string>& Options() const { return _options; }
  void SetOptions(std::vector<std::string> options);
  /// The index of the chosen option, kept among those there are.
  int Value() const { return _value; }
  void SetValue(int index);
  void SetValueSilently(int index);

  bool IsOpen() const { return static_cast<bool>(_cover); }
  void Open();
  void Close();

  void HandlePointerClick(const PointerEvent& event) override;

 protected:
  void HandleDisable() override;
  void ShowState() override;

 private:
  void FillList(SceneObject& list);

  std::vector<std::string> _options;
  int _value = 0;
  Handle<Label> _label;
  Handle<SceneObject> _list;

  Handle<SceneObject> _cover;  // Lies over the canvas and holds the open list.
};

}  // namespace Platform
