/*
 * Picks the camera config in force and eases position, view direction and field of view towards
 * it. Initialize sorts the possible states by priority; state changes and landings lead to
 * ChooseState, which takes the first that may apply. UpdateGameplay or UpdateMenu then works out
 * the pose in fixed steps, and HandleLateFrame puts the drawn values on the camera.
 */
#include "run/camera/CameraController.h"

#include "core/scene/CameraFovScreenAspectAdjuster.h"
#include "core/variables/Variables.h"
#include "platform/maths/Noise.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "run/camera/CameraEffectsController.h"
#include "run/camera/CameraModifiers.h"
#include "run/character/CharacterInfo.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void CameraController::Describe(TypeBuilder<CameraController>& type) {
  type.Base<Component>();
  type.Field("_camera", &CameraController::_camera);
  type.Field("_aspectAdjuster", &CameraController::_aspectAdjuster);
  type.Field("_focus", &CameraController::_focus);
  type.Field("_fovSpeed", &CameraController::_fovSpeed);
  type.Field("_shakePower", &CameraController::_shakePower);
  type.Field("_effects", &CameraController::_effects);
  type.Field("_arrowRoot", &CameraController::_arrowRoot);
  type.Field("_defaultConfig", &CameraController::_defaultConfig);
  type.Field("_menuConfig", &CameraController::_menuConfig);
  type.Field("_flightConfigWrapper", &CameraController::_flightConfigWrapper);
  type.Field("_eventStates", &CameraController::_eventStates);
  type.Field("_abilityStates", &CameraController::_abilityStates);
  type.Field("_environmentModifier", &CameraController::_environmentModifier);
  type.Field("_isAlive", &CameraController::_isAlive);
  type.Field("_cameraGameplay", &CameraController::_cameraGameplay);
  type.Operation("Shake", &CameraController::Shake);
}

void CameraController::Initialize(CharacterInfo* character) {
  _character = character;
  _config = _defaultConfig;
  _context = {_camera, _focus, character->Owner(), {}, {}};
  _position.JumpTo(_camera->Owner()->LocalPosition());
  _lookDirection.JumpTo(_focus);
  _fieldOfView.JumpTo(_camera->FieldOfView);

  auto& events = *character->Motor()->Events();
  events.OnLand.Add(this, &CameraController::ChooseState);
  events.OnFlightStarted.Add(this, &CameraController::HandleFlightStarted);
  events.OnFlightFinished.Add(this, &CameraController::HandleFlightFinished);

  _configStates = {&_flightConfigWrapper};
  for (auto& state : _eventStates) _configStates.push_back(&state);
  for (auto& state : _abilityStates) _configStates.push_back(&state);
  // The lowest priority comes first, so 5, 1, 3 becomes 1, 3, 5, and equal ones keep the order
  // flight, event, ability. The list points into the two vectors, which must not be resized
  // afterwards.
  std::ranges::stable_sort(_configStates, {},
                           [](const CameraConfigWrapper* state) { return state->Config()->Priority(); });
  for (CameraConfigWrapper* state : _configStates) {
    state->Initialize();
    state->StateChanged.Add(this, &CameraController::HandleStateChanged);
  }
}

void CameraController::ReleaseOnDestroy() {
  for (CameraConfigWrapper* state : _configStates) state->Uninitialize();
}

void CameraController::ResetController() {
  _shakeLength = 0;
  // A run that was quit during a flight has raised no landing event.
  _flightConfigWrapper.SetIsActive(false);
  for (CameraConfigEventWrapper& state : _eventStates) state.SetIsActive(false);
  // Comes last, because switching a state off can call ChooseState, which may pick another state
  // that is still active.
  ResetCameraConfig();
}

// With null, UpdateGameplay leaves the camera where it is until a config is chosen again.
void CameraController::SetCameraConfig(CameraConfig* config) { _config = config; }

bool CameraController::CameraEnabled() const { return _camera->IsEnabled(); }
void CameraController::SetCameraEnabled(bool isEnabled) { _camera->SetEnabled(isEnabled); }

// States change freely on the ground. In the air most of them wait for the landing.
void CameraController::ChooseState() {
  // Suppose states of priority 1 and 3 are active and only the second applies instantly. In the
  // air the second wins; at the landing, OnLand calls this again and the first takes over.
  const bool isGrounded = _character->Motor()->Grounded();
  const auto chosen = std::ranges::find_if(_configStates, [=](const CameraConfigWrapper* state) {
    return state->IsActive() && (isGrounded || state->Config()->ApplyInstantly());
  });
  // With no match in the air the current config stays, so the view does not fall back to the
  // default in the middle of a jump.
  if (chosen != _configStates.end())
    _config = (*chosen)->Config();
  else if (isGrounded || !_config)
    _config = _defaultConfig;
}

void CameraController::UpdateGameplay() {
  if (!_config || !_cameraGameplay->Value()) return;
  _context.PresentZ = _position.Value().z;
  _config->ApplyModifiers(_context);

  const float seconds = Time::DeltaTime();
  // At a speed of 10 and a step of 0.02 seconds, the camera covers 0.2 of the remaining way. The
  // clamp keeps a high speed or a long step from overshooting the target.
  const Vector3 share = glm::clamp(_config->Speed() * seconds, 0.f, 1.f);
  Vector3 position = glm::mix(_position.Value(), _context.Position, share);
  // Once the runner is dead the camera stops moving along the track, while x and y still ease.
  if (!_isAlive->Value()) position.z = _position.Value().z;
  _position.StepTo(position + NextShakeOffset());

  _fieldOfView.StepTo(Lerp(_fieldOfView.Value(), _config->FieldOfView(), seconds * _fovSpeed));
  // Only the tilt is eased, at the share of the y axis; the x and z offsets apply at once.
  _tiltOffset = Lerp(_tiltOffset, _context.FocusOffset.y, share.y);
  _lookDirection.StepTo(_focus + Vector3(_context.FocusOffset.x, _tiltOffset, _context.FocusOffset.z));
}

// The noise is read ever more slowly as the shake runs out.
Vector3 CameraController::NextShakeOffset() {
  if (_shakeLength <= 0) return {};
  const float along = _shakeLength * static_cast<float>(Time::Now());
  _shakeLength -= Time::DeltaTime();
  // A noise value of 0.5 gives no shift; 0.75 becomes 0.5, which at a power of 3 moves the camera
  // 1.5 units. Swapping the arguments gives x and y different paths.
  return _shakePower * Vector3(2 * PerlinNoise(along, 0.5f) - 1, 2 * PerlinNoise(0.5f, along) - 1, 0);
}

void CameraController::UpdateMenu() {
  if (!_menuConfig) return;
  // Jumps instead of easing, and takes the offset as the local position itself, not as a distance
  // from the runner.
  _position.JumpTo(_menuConfig->Offset());
  _fieldOfView.JumpTo(_menuConfig->FieldOfView());
  _lookDirection.JumpTo(_focus);
  _tiltOffset = 0;
}

void CameraController::HandleLateFrame() {
  if (!_character) return;
  _camera->Owner()->SetLocalPosition(_position.Drawn());
  _camera->Owner()->SetLocalRotation(LookRotation(_lookDirection.Drawn()));
  // The widened angle goes only to the camera, so the eased value stays in the config's terms and
  // is not widened again in the next frame.
  _camera->FieldOfView = _aspectAdjuster->Widened(_fieldOfView.Drawn());
}

}  // namespace Tevo::Vaskor
