/*
 * Follows a target by computing a new position and new angles each frame and writing both to the
 * owner. Position is smoothed from where the object is now, rotation from the angles stored at
 * wake. The smoothing velocities carry over between frames, and without a target nothing moves.
 */
#include "core/scene/SmoothFollow.h"

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/SmoothDamp.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void SmoothFollow::Describe(TypeBuilder<SmoothFollow>& type) {
  type.Base<Component>();
  type.Field("_defaultTarget", &SmoothFollow::_defaultTarget);
  type.Field("_smoothPosX", &SmoothFollow::_smoothPosX);
  type.Field("_smoothPosY", &SmoothFollow::_smoothPosY);
  type.Field("_smoothPosZ", &SmoothFollow::_smoothPosZ);
  type.Field("_positionOffset", &SmoothFollow::_positionOffset);
  type.Field("_smoothRotX", &SmoothFollow::_smoothRotX);
  type.Field("_smoothRotY", &SmoothFollow::_smoothRotY);
  type.Field("_smoothRotZ", &SmoothFollow::_smoothRotZ);
  type.Operation("FastForward", &SmoothFollow::FastForward);
}

void SmoothFollow::FastForward() {
  if (!_target) return;
  Owner()->SetPosition(_target->Position());
  Owner()->SetLocalRotation(_target->LocalRotation());
}

void SmoothFollow::HandleWake() {
  // Taken once; NextAngles needs it as the start of each step.
  _baseRotation = ToEuler(Owner()->LocalRotation());
  // A default target replaces one that was set before waking; without a default, the earlier one
  // stays.
  if (_defaultTarget) _target = _defaultTarget;
}

void SmoothFollow::HandleFrame() {
  if (!_target) return;
  Owner()->SetPosition(NextPosition());
  Owner()->SetLocalRotation(FromEuler(NextAngles()));
}

Vector3 SmoothFollow::NextPosition() {
  const ToggleFloat smoothing[] = {_smoothPosX, _smoothPosY, _smoothPosZ};
  const Vector3 own = Owner()->Position();
  Vector3 position = _target->Position();
  for (int axis = 0; axis < 3; ++axis) {
    if (!smoothing[axis].On) continue;
    // The offset is added after the smoothing, and the sum is where the next frame starts from.
    // The axes run in the order x, y, z, each starting with the velocity that the one before it
    // left.
    position[axis] =
        SmoothDamp(own[axis], position[axis], _posSmoothVelocity, smoothing[axis].Value, Time::DeltaTime()) +
        _positionOffset[axis];
  }
  return position;
}

Vector3 SmoothFollow::NextAngles() {
  const ToggleFloat smoothing[] = {_smoothRotX, _smoothRotY, _smoothRotZ};
  const Vector3 wanted = ToEuler(_target->LocalRotation());
  // Axes that are not smoothed keep their angle from waking, whereas in NextPosition they take the
  // target's value.
  Vector3 angles = _baseRotation;
  for (int axis = 0; axis < 3; ++axis) {
    if (!smoothing[axis].On) continue;
    angles[axis] =
        SmoothDampAngle(angles[axis], wanted[axis], _rotSmoothVelocity, smoothing[axis].Value, Time::DeltaTime());
  }
  return angles;
}

}  // namespace Tevo::Common
