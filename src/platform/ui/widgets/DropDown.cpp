/*
 * Shows the chosen option in a label and lets the player pick another from a list. Open lays a
 * clear cover on the root canvas and puts a copy of _list on it, which FillList gives a button for
 * each option. All that is opened hangs below the cover, so Close has only that to destroy.
 */
#include "platform/ui/widgets/DropDown.h"

#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/Buttons.h"

namespace Platform {

void DropDown::Describe(TypeBuilder<DropDown>& type) {
  type.Base<Control>();
  type.Field("OnValueChanged", &DropDown::OnValueChanged);
  type.Field("_options", &DropDown::_options);
  type.Field("_value", &DropDown::_value);
  type.Field("_label", &DropDown::_label);
  type.Field("_list", &DropDown::_list);
  type.Operation("SetValue", &DropDown::SetValue);
}

void DropDown::SetOptions(std::vector<std::string> options) {
  Close();
  _options = std::move(options);
  // Clamps the old value again, as the new list may be shorter.
  SetValueSilently(_value);
}

void DropDown::SetValue(int index) {
  const int before = _value;
  SetValueSilently(index);
  // Compared after the clamp: with three options and a value of 2, SetValue(7) ends at 2 and
  // raises nothing.
  if (const int after = _value; after != before) OnValueChanged.Raise(after);
}

void DropDown::SetValueSilently(int index) {
  // With no options the inner minimum is -1, which the outer maximum lifts to 0.
  _value = std::max(0, std::min(index, static_cast<int>(_options.size()) - 1));
  ShowState();
}

void DropDown::Open() {
  const Canvas* canvas = Canvas::RootOf(Owner());
  if (IsOpen() || !_list || !canvas || !IsRunning()) return;
  _cover = SceneObject::Create("DropDownCover", canvas->Owner());
  Graphic* glass = _cover->AddComponent<Graphic>();
  glass->SetColor(Colors::Clear);
  glass->SetTakesHits(true);
  _cover->AddComponent<Button>()->OnClick.Add(this, &DropDown::Close);

  SceneObject* list = Instantiate(_list, _list->Parent());
  if (Rectangle* area = Rectangle::Of(list)) {  // It keeps the size that it has here.
    const Vector2 size = area->Size();
    const Vector3 position = list->LocalPosition();
    // Anchored at a single point, the list is not stretched by its new parent. Its position is put
    // back afterwards, since changing the anchors can move it.
    area->SetAnchors(Anchors::At(area->Pivot()));
    area->SetSizeDelta(size);
    list->SetLocalPosition(position);
  }
  list->SetParent(_cover);
  FillList(*list);
  list->SetActive(true);
}

void DropDown::Close() { Destroy(_cover); }

void DropDown::HandlePointerClick(const PointerEvent& event) {
  if (event.Button == 0 && IsInteractable()) Open();
}

void DropDown::HandleDisable() {
  // The cover hangs below the canvas, not below this object, so it has to be removed here.
  Close();
  Control::HandleDisable();
}

void DropDown::ShowState() {
  Control::ShowState();
  // The cast makes a negative value huge, so one comparison covers both ends.
  if (_label) _label->SetText(static_cast<size_t>(_value) < _options.size() ? _options[_value] : "");
}

void DropDown::FillList(SceneObject& list) {
  const Button* model = list.GetComponentInChildren<Button>(Inactive::Include);
  // The model is destroyed at the end, so a button on the list's own object cannot serve: the list
  // would go with it.
  if (!model || model->Owner() == &list) return;
  for (int i = 0; i < static_cast<int>(_options.size()); ++i) {
    Button* item = Instantiate(model, model->Owner()->Parent());
    if (Label* label = item->Owner()->GetComponentInChildren<Label>()) label->SetText(_options[i]);
    item->OnClick.Add(this, [this, i] {
      // Closing comes first, so a list that a listener of OnValueChanged opens stays open.
      Close();
      SetValue(i);
    });
  }
  Destroy(model->Owner());
}

}  // namespace Platform
