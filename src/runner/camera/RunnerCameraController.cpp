/*
 * Keeps the camera behind and above the runner by adding a configured offset to his body centre.
 * An update picks a target height, lets the zone detector lower it or hold the camera, eases
 * height and sideways position separately, and then writes all three coordinates to the owner.
 * Depth is not eased, so the distance along z stays fixed. The eased values live in fields from
 * one frame to the next, and ResetPosition sets them without easing.
 */
#include "runner/camera/RunnerCameraController.h"

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Markers.h"
#include "platform/types/TypeBuilder.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/camera/CameraZone.h"
#include "runner/character/CharacterMotor.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::Character {
namespace {

// After a second, exp(-stiffness) of the way is left.
constexpr float HeightStiffness = 5;
constexpr float SidewaysStiffness = 10;

// The exponential makes the pace independent of the frame rate: towards a fixed target, two
// half-length frames leave the same remainder as one whole frame. With stiffness 10 and a frame of
// 0.1 s, 1 - exp(-1), about 63% of the way, is covered.
float Ease(float from, float to, float stiffness) {
  return Lerp(from, to, 1 - std::exp(-stiffness * Time::DeltaTime()));
}

}  // namespace

void RunnerCameraConfig::Describe(TypeBuilder<RunnerCameraConfig>& type) {
  type.Base<Asset>();
  type.Field("DefaultCameraOffset", &RunnerCameraConfig::DefaultCameraOffset);
  type.Field("DefaultCameraRotation", &RunnerCameraConfig::DefaultCameraRotation);
  type.Field("LaneFollow", &RunnerCameraConfig::LaneFollow);
}

void RunnerCameraController::Describe(TypeBuilder<RunnerCameraController>& type) {
  type.Base<Component>();
  type.Field("_characterMotion", &RunnerCameraController::_characterMotion);
  type.Field("_config", &RunnerCameraController::_config);
  type.Field("_detector", &RunnerCameraController::_detector);
  type.Field("_maxOffsetY", &RunnerCameraController::_maxOffsetY);
  type.Field("_minOffsetYScale", &RunnerCameraController::_minOffsetYScale);
  type.Operation("ResetPosition", &RunnerCameraController::ResetPosition);
}

void RunnerCameraController::HandleStart() {
  ResetPosition();
  _cameraCurrentHeight = DefaultCameraOffset().y;
  _cameraCurrentX = 0;
}

void RunnerCameraController::ResetPosition() {
  const Vector3 position = _characterMotion->WorldBodyCenterPosition() + DefaultCameraOffset();
  _cameraCurrentHeight = position.y;
  _cameraCurrentX = _cameraMiddleLanePosition = position.x;
  // Otherwise FollowSlope would carry the speed of the old slope on from the new place.
  _velocityY = 0;
  Owner()->SetPosition(position);
  Owner()->SetRotation(FromEuler(_config->DefaultCameraRotation));
}

// The motor already reports the new place, so the caller has to pass the body centre from before
// the move. The middle lane shifts by the same x, which keeps FollowLane's count of lanes
// unchanged.
void RunnerCameraController::MoveThroughPortal(Vector3 oldCharacterCenterPosition) {
  const Vector3 shift = _characterMotion->WorldBodyCenterPosition() - oldCharacterCenterPosition;
  Owner()->SetPosition(Owner()->Position() + shift);
  _cameraMiddleLanePosition += shift.x;
  _cameraCurrentX = Owner()->Position().x;
}

void RunnerCameraController::UpdateCamera() {
  if (!_characterMotion || !Camera::Main()) return;
  UpdateCamera(_characterMotion->WorldBodyCenterPosition());
  DebugRay(Owner()->Position(), Axis::Up, Colors::White);
}

void RunnerCameraController::UpdateCamera(Vector3 characterPosition) {
  Owner()->SetRotation(FromEuler(_config->DefaultCameraRotation));
  float targetHeight = characterPosition.y + DefaultCameraOffset().y;
  FollowSlope(targetHeight);
  if (_detector && _detector->InActiveZone()) {
    // Leaves before the position is written, so the camera stays where it stands while its
    // rotation is still set.
    if (_detector->StopsCamera()) return;
    targetHeight = std::min(targetHeight, _detector->GetMaxCameraHeight());
  }
  EaseHeight(targetHeight, characterPosition.y);
  FollowLane(characterPosition.x);
  Owner()->SetPosition({_cameraCurrentX, _cameraCurrentHeight, characterPosition.z + DefaultCameraOffset().z});
}

void RunnerCameraController::DebugLine(Vector3 from, Vector3 to, Color color, float duration) {
  Markers::Line(from, to, color, duration);
}

void RunnerCameraController::DebugRay(Vector3 origin, Vector3 direction, Color color, float duration) {
  Markers::Ray(origin, direction, color, duration);
}

/// Moves along with his vertical speed, while that leads towards the target.
void RunnerCameraController::FollowSlope(float targetHeight) {
  const float deltaTime = Time::DeltaTime();
  if (_characterMotion->Grounded()) _velocityY = Lerp(_velocityY, _characterMotion->Velocity.y, 2 * deltaTime);
  // The product is positive only when the way to the target and his speed have the same sign, so a
  // downhill speed cannot pull the camera away from a higher target.
  if ((targetHeight - _cameraCurrentHeight) * _velocityY > 0) _cameraCurrentHeight += _velocityY * deltaTime;
}

void RunnerCameraController::EaseHeight(float targetHeight, float characterY) {
  // In the air it rises only by what he gains beyond a jump's height.
  const float leeway = _characterMotion->Grounded() ? 0 : _characterMotion->Abilities()->JumpHeight();
  // With an offset of 4 and a jump height of 3, a jump from 0 to 2 gives a band of 3 to 6, and a
  // camera at 4 stays put. On the ground the band shrinks to the target itself.
  const float wanted = Clamp(_cameraCurrentHeight, targetHeight - leeway, targetHeight);
  const float offsetY = DefaultCameraOffset().y;
  // The limits apply after the easing, so even a fast fall cannot leave the camera behind. With an
  // offset of 4, a scale of 0.25 and a maximum of 2.2 it stays 1 to 6.2 above his body centre.
  _cameraCurrentHeight = Clamp(Ease(_cameraCurrentHeight, wanted, HeightStiffness),
                               characterY + offsetY * _minOffsetYScale, characterY + offsetY + _maxOffsetY);
}

void RunnerCameraController::FollowLane(float characterX) {
  using WorldConstants::CellWidth;
  if (const float lanes = (characterX - _cameraMiddleLanePosition) / CellWidth; std::abs(lanes) > 1.5f) {
    _cameraMiddleLanePosition += (std::floor(lanes) - Sign(lanes)) * CellWidth;
  }
  // With a share of 0.85 and the middle lane at 0, a runner at x = 2 draws the camera to 1.7.
  const float wanted = LerpUnclamped(_cameraMiddleLanePosition, characterX, _config->LaneFollow);
  _cameraCurrentX = Ease(_cameraCurrentX, wanted, SidewaysStiffness);
}

}  // namespace Tevo::RunnerCore::Character
