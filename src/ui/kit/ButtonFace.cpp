/*
 * Applies a button style to a face, a plate and captions, according to the animated press and off
 * state. `HandleFieldsChanged` does this from the present fields, so `SetStyle` and `HandleEnable`
 * write theirs first and then call it. Without a style nothing is touched.
 */
#include "ui/kit/ButtonFace.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Components::UI {

void ButtonFace::Describe(TypeBuilder<ButtonFace>& type) {
  type.Base<Component>();
  type.Field("_style", &ButtonFace::_style);
  type.Field("_face", &ButtonFace::_face);
  type.Field("_plate", &ButtonFace::_plate);
  type.Field("_captions", &ButtonFace::_captions);
  type.Field("_sound", &ButtonFace::_sound);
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
  // A press of .5 with a depth of 6 puts the face at -3; a negative press lifts it above its rest.
  if (_face) _face->SetAnchoredPosition({0, -_press * _style->SinkDepth});
  if (_plate && _style->Plate) {
    // Off wins over pressed.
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
  // The animator may not run before the next drawing.
  const TevoButton* button = GetComponent<TevoButton>();
  _isOff = button && button->IsDisabled();
  // A press that was cut short by switching the object off must not leave the face sunk when it
  // returns.
  _press = 0;
  HandleFieldsChanged();
}

}  // namespace Tevo::Components::UI
