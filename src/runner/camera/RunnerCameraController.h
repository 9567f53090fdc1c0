#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Character {

class RunnerCameraConfig : public Asset {
 public:
  static void Describe(TypeBuilder<RunnerCameraConfig>& type);

  /// From the runner's body centre.
  Vector3 DefaultCameraOffset{0, 4, -8};
  /// In degrees.
  Vector3 DefaultCameraRotation{18, 0, 0};
  /// The share of his sideways movement that the camera makes too.
  float LaneFollow = 0.85f;
};

/// Follows the runner from behind and above. It sits out jumps, sinks with falls and obeys camera zones. When it wakes
/// it leaves its parent.
class RunnerCameraController : public Component {
 public:
  static void Describe(TypeBuilder<RunnerCameraController>& type);

  SceneObject* TargetTransform() const { return Owner(); }
  Vector3 DefaultCameraOffset() const { return _config->DefaultCameraOffset; }

  void ResetPosition();
  /// After the runner has been put elsewhere: keeps the camera where it was relative to him.
  void MoveThroughPortal(Vector3 oldCharacterCenterPosition);

  /// Its scene calls one of these once a frame. The first does nothing without a motor and a main camera.
  void UpdateCamera();
  void UpdateCamera(Vector3 characterPosition);

  static void DebugLine(Vector3 from, Vector3 to, Color color, float duration = 0);
  static void DebugRay(Vector3 origin, Vector3 direction, Color color, float duration = 0);

 private:
  void HandleWake() override { Owner()->SetParent(nullptr); }
  void HandleStart() override;

  void FollowSlope(float targetHeight);
  void EaseHeight(float targetHeight, float characterY);
  void FollowLane(float characterX);

  Handle<CharacterMotor> _characterMotion;
  Handle<RunnerCameraConfig> _config;
  Handle<CameraZoneDetector> _detector;
  /// How far above its usual height over him it may stay, and the share of that height which it always keeps.
  float _maxOffsetY = 2.2f;
  float _minOffsetYScale = 0.25f;

  float _cameraCurrentHeight = 0;
  float _cameraCurrentX = 0;
  float _cameraMiddleLanePosition = 0;
  /// His vertical speed on the ground, smoothed.
  float _velocityY = 0;
};

}  // namespace Tevo::RunnerCore::Character
