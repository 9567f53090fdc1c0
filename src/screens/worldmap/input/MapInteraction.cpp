/*
 * Reads the input once per slice update and passes it to the camera as zoom, turning or leftover
 * spin, while taps are handled on release. Pinching takes precedence over turning, and the spin
 * runs on when no finger is down.
 */
#include "screens/worldmap/input/MapInteraction.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/input/MapCameraController.h"
#include "screens/worldmap/input/MapInput.h"
#include "screens/worldmap/input/MapInteractable.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void MapInteraction::Describe(TypeBuilder<MapInteraction>& type) {
  type.Base<MapPanelPart>();
  type.Field("_config", &MapInteraction::_config, UI::Required());
  type.Field("_mapInput", &MapInteraction::_mapInput, UI::Required());
  type.Field("_cameraController", &MapInteraction::_cameraController, UI::Required());
}

void MapInteraction::HandlePrepareShow() {
  _mapInput->OnRelease.Add(_slice->WhileShown(), this, &MapInteraction::HandleRelease);
}

void MapInteraction::HandleRelease() {
  // A release counts as a tap when the finger ended close to where it came down. Just the front
  // entry is clicked, so a MapClickCatcher there shields what lies behind it.
  if (glm::length(_mapInput->Drag()) < _config->InteractableDragThreshold && !_mapInput->MapInteractables().empty())
    _mapInput->MapInteractables().front()->Click();
}

void MapInteraction::HandleUpdateSlice() {
  // Rolling away from the player is positive, so the sign is flipped to narrow the view and zoom
  // in.
  if (_mapInput->WheelDelta() != 0) Zoom(-_mapInput->WheelDelta() * _config->WheelZoomSpeed);
  if (_mapInput->HasPinchInput())
    Zoom(_mapInput->PinchDistanceDelta() * _config->ZoomSpeed());
  else if (_mapInput->HasTouchInput())
    FollowFinger();
  else if (_previousXRotation != 0 || _previousYRotation != 0)
    Coast();
}

void MapInteraction::Zoom(float degrees) {
  _cameraController->SetFieldOfViewClamped(_cameraController->CurrentFOV() + degrees);
}

void MapInteraction::Coast() {
  constexpr float RestingDegrees = .001f;  // The decay by itself never arrives at zero.
  // With a factor of .1, a spin of 2 degrees drops to 1.8 in the next frame.
  for (float* spin : {&_previousXRotation, &_previousYRotation})
    *spin = std::abs(*spin) < RestingDegrees ? 0 : LerpAngle(*spin, 0, _config->RotationDampeningFactor);
  _cameraController->RotateCamera(_previousYRotation, _previousXRotation);
}

void MapInteraction::FollowFinger() {
  Vector2 degrees = _mapInput->FrameDelta() * Time::DeltaTime() * _config->RotationSpeed;
  // At half the starting field of view, the globe turns half as fast under the finger.
  if (_config->LetZoomAffectRotationSpeed) degrees *= _cameraController->CurrentFOV() / _config->CameraStartingFOV;
  _cameraController->RotateCamera(degrees.x, degrees.y);
  // Sideways movement turns about y and vertical movement tilts about x. A finger that rests
  // before lifting stores zeros, so no spin follows.
  _previousYRotation = degrees.x;
  _previousXRotation = degrees.y;
}

}  // namespace Tevo::Vaskor
