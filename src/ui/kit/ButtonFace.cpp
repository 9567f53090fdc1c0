#include "ui/kit/ButtonFace.h"

#include "platform/input/Input.h"
#include "platform/input/Key.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/inspection/ScreenState.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Components::UI {

namespace {

bool IsWithinReach(const SceneObject& button) {
  const Vector2 middle = ScreenState::AreaOf(button).Center();
  const InterfaceHit hit = ModuleOf<Canvases>().HitAt(middle);
  return hit && hit.Graphic->Owner()->IsWithin(&button) && ScreenState::WholeScreen().Contains(middle);
}

struct ButtonKeys : Module {
  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Pointers) return;
    for (const Key key : Input::KeysThatWentDown()) {
      const auto isMain = [](const ButtonFace& face) { return face.Style() && face.Style()->IsMain; };
      if (key == Key::Enter && Press(isMain)) continue;
      Press([key](const ButtonFace& face) { return ParseKey(face.Key()) == key; });
    }
  }

  /// Of several, such as the offers of a shop, none is the obvious one. False if none is within reach.
  bool Press(const std::function<bool(const ButtonFace&)>& isMeant) {
    std::vector<TevoButton*> offered;
    for (const ButtonFace* face : Faces) {
      TevoButton* button = face->GetComponent<TevoButton>();
      if (button && isMeant(*face) && IsWithinReach(*face->Owner())) offered.push_back(button);
    }
    if (offered.size() == 1) offered.front()->Clicked();
    return !offered.empty();
  }

  std::vector<const ButtonFace*> Faces;
};

}  // namespace

void ButtonFace::Describe(TypeBuilder<ButtonFace>& type) {
  type.Base<Component>();
  type.Field("_style", &ButtonFace::_style);
  type.Field("_face", &ButtonFace::_face);
  type.Field("_plate", &ButtonFace::_plate);
  type.Field("_captions", &ButtonFace::_captions);
  type.Field("_sound", &ButtonFace::_sound);
  type.Field("_key", &ButtonFace::_key);
  type.Field("_press", &ButtonFace::_press);
  type.Field("_isOff", &ButtonFace::_isOff);
  type.Operation("SetStyle", &ButtonFace::SetStyle);
}

void ButtonFace::SetStyle(Handle<ButtonStyle> style) {
  _style = style;
  HandleFieldsChanged();
}

void ButtonFace::HandleFieldsChanged() {
  if (!_style) return;
  if (_face) _face->SetAnchoredPosition({0, -_press * _style->SinkDepth});
  if (_plate && _style->Plate) {
    const Handle<Sprite> special = _isOff ? _style->OffPlate : _press > .5f ? _style->PressedPlate : nullptr;
    _plate->SetSprite(special ? special : _style->Plate);
  }
  for (const Handle<Graphic>& caption : _captions)
    if (caption) caption->SetColor(_isOff ? _style->OffCaption : _style->Caption);
}

void ButtonFace::HandleWake() {
  TevoButton* button = GetComponent<TevoButton>();
  if (button && _sound) button->OnTapped.Add(_sound, &Common::EventChannel::Raise);
}

void ButtonFace::HandleEnable() {
  ModuleOf<ButtonKeys>().Faces.push_back(this);
  // The animator may not run before the next drawing.
  const TevoButton* button = GetComponent<TevoButton>();
  _isOff = button && button->IsDisabled();
  _press = 0;
  HandleFieldsChanged();
}

void ButtonFace::HandleDisable() { std::erase(ModuleOf<ButtonKeys>().Faces, this); }

}  // namespace Tevo::Components::UI
