/*
 * Tracks the one finger that holds a control and shows the result. The pointer handlers change
 * _finger and _isFingerOnTop; ShowState turns these into a sprite, a caption colour and, when the
 * pressed state flips, a new motion of the face. HandleLateFrame advances _shareOfWay, from which
 * PlaceFace works out the position.
 */
#include "platform/ui/widgets/Control.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/tween/Ease.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Image.h"

namespace Platform {
namespace {

constexpr float PressSeconds = 0.08f;
constexpr float ReleaseSeconds = 0.18f;

}  // namespace

void Control::Describe(TypeBuilder<Control>& type) {
  type.Base<RectanglePart>();
  type.Field("_isInteractable", &Control::_isInteractable);
  type.Field("_plate", &Control::_plate);
  type.Field("_sprite", &Control::_sprite);
  type.Field("_pressedSprite", &Control::_pressedSprite);
  type.Field("_offSprite", &Control::_offSprite);
  type.Field("_face", &Control::_face);
  type.Field("_sinkDepth", &Control::_sinkDepth);
  type.Field("_caption", &Control::_caption);
  type.Field("_captionColor", &Control::_captionColor);
  type.Field("_offCaptionColor", &Control::_offCaptionColor);
  type.Operation("SetInteractable", &Control::SetInteractable);
}

bool Control::IsInteractable() const {
  for (const SceneObject* object = Owner(); object; object = object->Parent()) {
    const CanvasGroup* group = object->GetComponent<CanvasGroup>();
    // An enabled group on the object itself or above it can forbid acting; a disabled one has no
    // say.
    if (group && group->IsEnabled() && !group->IsInteractable) return false;
  }
  return _isInteractable;
}

void Control::SetInteractable(bool isInteractable) {
  _isInteractable = isInteractable;
  // Otherwise the old press would come back if the control were made interactable again before the
  // finger lifts.
  if (!isInteractable) _finger.reset();
  ShowState();
}

void Control::HandlePointerEnter(const PointerEvent& event) { SetFingerOnTop(event, true); }

void Control::HandlePointerExit(const PointerEvent& event) { SetFingerOnTop(event, false); }

void Control::HandlePointerDown(const PointerEvent& event) {
  if (_finger || event.Button != 0 || !IsInteractable()) return;
  _finger = event.FingerId;
  // The enter came before the down, when no finger was held yet, and was ignored.
  SetFingerOnTop(event, true);
}

void Control::HandlePointerUp(const PointerEvent& event) {
  if (IsHeldBy(event)) LetGo();
}

void Control::HandlePressLost(const PointerEvent& event) {
  if (IsHeldBy(event)) LetGo();
}

void Control::HandleEnable() {
  RectanglePart::HandleEnable();
  ShowState();
}

void Control::HandleDisable() {
  LetGo();
  // LetGo may have just started the way back; a share of 1 puts the face at its end instead of
  // leaving it midway.
  _shareOfWay = 1;
  PlaceFace();
  RectanglePart::HandleDisable();
}

void Control::HandleLateFrame() {
  if (_shareOfWay >= 1) return;
  // A frame of 0.02 seconds adds a quarter while sinking (0.02 / 0.08) and a ninth while springing
  // back.
  _shareOfWay += Time::UnscaledDeltaTime() / (_isSinking ? PressSeconds : ReleaseSeconds);
  PlaceFace();
}

void Control::PlaceFace() {
  if (!_face) return;
  const float eased = Evaluate(_isSinking ? Ease::OutQuad : Ease::OutBack, _shareOfWay);
  // From depth 0 to a _sinkDepth of 8, an eased value of 0.5 gives y = -4. Unclamped, because
  // OutBack passes 1 before it settles.
  _face->SetAnchoredPosition({0, -LerpUnclamped(_startDepth, _isSinking ? _sinkDepth : 0, eased)});
}

void Control::ShowState() {
  if (_plate && _sprite) {
    // Reads the control's own flag, so a canvas group that forbids acting does not change the
    // look.
    const Handle<Sprite> special = !_isInteractable ? _offSprite : IsPressed() ? _pressedSprite : nullptr;
    _plate->SetSprite(special ? special : _sprite);
  }
  if (std::exchange(_isSinking, IsPressed()) != IsPressed() && _face) {
    _startDepth = -_face->AnchoredPosition().y;
    _shareOfWay = 0;
  }
  PlaceFace();
  if (_caption) _caption->SetColor(_isInteractable ? _captionColor : _offCaptionColor);
}

void Control::SetFingerOnTop(const PointerEvent& event, bool isOnTop) {
  if (!IsHeldBy(event)) return;
  _isFingerOnTop = isOnTop;
  ShowState();
}

void Control::LetGo() {
  // The finger is cleared before ShowState reads IsPressed.
  if (std::exchange(_finger, std::nullopt)) ShowState();
}

}  // namespace Platform
