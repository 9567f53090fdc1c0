/*
 * Holds the map camera's state: the turn on one node, the tilt on another, and the field of view
 * and lens shift on the camera itself. Both ways of rotating keep a signed copy of the tilt up to
 * date, since the limit cannot be applied to angles read back as 0 to 360.
 */
#include "screens/worldmap/input/MapCameraController.h"

#include "core/variables/Variables.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/VectorMaths.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void MapCameraController::Describe(TypeBuilder<MapCameraController>& type) {
  type.Base<MapPanelPart>();
  type.Field("_isCityListShown", &MapCameraController::_isCityListShown, UI::Required());
  type.Field("_mapConfig", &MapCameraController::_mapConfig, UI::Required());
  type.Field("_yAxis", &MapCameraController::_yAxis, UI::Required());
  type.Field("_xAxis", &MapCameraController::_xAxis, UI::Required());
  type.Field("_mapCamera", &MapCameraController::_mapCamera, UI::Required());
}

void MapCameraController::HandlePrepareShow() {
  _isCityListShown->OnChanged.Add(_slice->WhileShown(), this, &MapCameraController::SetLensShift);
  // The list may have opened or closed while nothing was subscribed, so its present state is
  // applied too.
  SetLensShift(_isCityListShown->Value());
  // Rotation angles run from 0 to 360, but the clamp needs -30 instead of 330.
  _absoluteXRotation = DeltaAngle(0, CurrentRotation().x);
  SetFieldOfViewClamped(_mapConfig->CameraStartingFOV);
}

float MapCameraController::CurrentFOV() const { return _mapCamera->FieldOfView; }

Vector2 MapCameraController::CurrentRotation() const {
  return {ToEuler(_xAxis->LocalRotation()).x, ToEuler(_yAxis->LocalRotation()).y};
}

void MapCameraController::SetFieldOfViewClamped(float fov) {
  _mapCamera->FieldOfView = Clamp(fov, _mapConfig->CameraMinimumFOV, _mapConfig->CameraMaximumFOV);
}

void MapCameraController::RotateCamera(float yAxisRotation, float xAxisRotation) {
  const float limit = _mapConfig->LockHorizontalRotationAtAngle;
  // With a limit of 80, a tilt of -70 and an input of 20 give -90, which is held at -80.
  _absoluteXRotation = Clamp(_absoluteXRotation - xAxisRotation, -limit, limit);
  _xAxis->SetLocalRotation(AngleAxis(_absoluteXRotation, Axis::Right));
  // The turn is built up from small products, and normalizing keeps rounding errors from piling up
  // in the quaternion.
  _yAxis->SetLocalRotation(glm::normalize(_yAxis->LocalRotation() * AngleAxis(yAxisRotation, Axis::Up)));
}

void MapCameraController::SetRotation(float yAxisRotation, float xAxisRotation) {
  const Vector3 turn = ToEuler(_yAxis->LocalRotation()), tilt = ToEuler(_xAxis->LocalRotation());
  _yAxis->SetLocalRotation(FromEuler(turn.x, yAxisRotation, turn.z));
  _xAxis->SetLocalRotation(FromEuler(xAxisRotation, tilt.y, tilt.z));
  // The next RotateCamera continues from this value, so callers must pass a signed tilt: 330
  // instead of -30 would be clamped to the upper limit there.
  _absoluteXRotation = xAxisRotation;
}

void MapCameraController::SetLensShift(bool isCityListShown) {
  // Starting from the present shift lets a list that closes halfway through its opening slide back
  // without a jump. The old blend is cancelled so that two do not write the shift at once.
  const Vector2 start = _mapCamera->LensShift, target(isCityListShown ? _mapConfig->CityListShownLensShiftX : 0, 0);
  _lensShiftRoutine.Cancel();
  _lensShiftRoutine = StartRoutine(AnimationCurveTweens::DoBlend(
      _mapConfig->CityListAndLensShiftAnimation,
      [this, start, target](float share) { _mapCamera->LensShift = glm::mix(start, target, share); }));
}

}  // namespace Tevo::Vaskor
