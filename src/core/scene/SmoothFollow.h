#pragma once

#include "core/values/ToggleValue.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// Moves and turns its object after another, every frame. Each toggle holds the smoothing time of one axis.
class SmoothFollow : public Component {
 public:
  static void Describe(TypeBuilder<SmoothFollow>& type);

  const Handle<SceneObject>& Target() const { return _target; }
  void SetTarget(Handle<SceneObject> target) { _target = target; }
  /// Snaps to the target, without the offset.
  void FastForward();

 private:
  void HandleWake() override;
  void HandleFrame() override;
  /// Axes that are not smoothed take the target's coordinate, without the offset.
  Vector3 NextPosition();
  /// Every step starts from the rotation it woke with, so the object leans toward the target's and never gets there.
  Vector3 NextAngles();

  Handle<SceneObject> _defaultTarget;
  ToggleFloat _smoothPosX, _smoothPosY, _smoothPosZ;
  Vector3 _positionOffset;
  ToggleFloat _smoothRotX, _smoothRotY, _smoothRotZ;

  Handle<SceneObject> _target;
  float _posSmoothVelocity = 0;  // The three axes share a velocity; authored times are tuned to that.
  float _rotSmoothVelocity = 0;
  Vector3 _baseRotation;
};

}  // namespace Tevo::Common
