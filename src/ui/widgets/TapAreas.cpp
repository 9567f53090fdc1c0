/*
 * Tells taps inside an area from taps outside it. DetectClickWidget polls the pointer each frame
 * and reports a tap outside its area, at the press or at the release. UIMask instead waits for
 * click events and raises one of two events, depending on whether the point lies in its mask.
 */
#include "ui/widgets/TapAreas.h"

#include "platform/console/Console.h"
#include "platform/input/Input.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/graphics/ScreenPoints.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

void DetectClickWidget::Describe(TypeBuilder<DetectClickWidget>& type) {
  type.Base<Component>();
  type.Field("_referenceCamera", &DetectClickWidget::_referenceCamera);
  type.Field("_useNegativeAreaCheck", &DetectClickWidget::_useNegativeAreaCheck);
  type.Field("_getCameraFromCanvas", &DetectClickWidget::_getCameraFromCanvas);
  type.Field("_activateOnTouchDown", &DetectClickWidget::_activateOnTouchDown);
  type.Field("_noClickArea", &DetectClickWidget::_noClickArea);
  type.Field("_onClick", &DetectClickWidget::_onClick);
}

void DetectClickWidget::HandleStart() {
  // A camera set by hand wins. Otherwise it is the root canvas's camera if that is asked for and
  // found, or else the main one.
  if (_referenceCamera) return;
  const Canvas* canvas = _getCameraFromCanvas ? Canvas::RootOf(Owner()) : nullptr;
  if (_getCameraFromCanvas && !canvas)
    Console::WriteWarning(
        "TouchOutsideButton: 'Get Camera from Canvas' selected, but no Canvas found in parent hierarchy");
  _referenceCamera = canvas ? canvas->WorldCamera() : Camera::Main();
}

void DetectClickWidget::HandleFrame() {
  if (Input::PrimaryWentDown() && !_isClicking && IsPointerOutside()) {
    // Reporting at the press leaves the flag off, so the release does not report the same tap
    // again.
    _isClicking = !_activateOnTouchDown;
    if (_activateOnTouchDown) _onClick.Raise();
  }
  // The press and the release must both be outside. The flag is cleared before the position is
  // tested, so a release inside also ends the tap. A press and release within one frame still
  // count, as both tests run.
  if (Input::PrimaryWentUp() && std::exchange(_isClicking, false) && IsPointerOutside()) _onClick.Raise();
}

bool DetectClickWidget::IsPointerOutside() const {
  // Without the area check the area is not read, so it may stay unset.
  return !_useNegativeAreaCheck || !ContainsScreenPoint(*_noClickArea, Input::PointerPosition(), _referenceCamera);
}

void UIMask::Describe(TypeBuilder<UIMask>& type) {
  type.Base<Component>();
  type.Field("_mask", &UIMask::_mask, Required());
  type.Field("_camera", &UIMask::_camera);
  type.Field("_label", &UIMask::_label);
  type.Field("_labelOffset", &UIMask::_labelOffset);
}

void UIMask::SetSize(Vector2 size) { _mask->SetSizeDelta(size); }

void UIMask::SetPosition(const Vector3& position) {
  _mask->Owner()->SetPosition(position);
  if (!_label) return;
  SceneObject& label = *_label->Owner();
  label.SetPosition(position);
  // The label first goes to the same world point and is then raised in its parent's units: a local
  // height of 40 becomes 340 with the default offset.
  label.SetLocalPosition(label.LocalPosition() + Vector3(0, _labelOffset, 0));
}

void UIMask::HandlePointerClick(const PointerEvent& event) {
  (ContainsScreenPoint(*_mask, event.Position, _camera) ? OnClickedInsideMask : OnClickedOutsideMask).Raise();
}

}  // namespace Tevo::Components::UI
