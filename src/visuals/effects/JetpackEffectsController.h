#pragma once

#include "platform/maths/Curve.h"
#include "visuals/effects/PausableEffect.h"

namespace Tevo::Vaskor {

/// A cloud that stays on a nozzle of the jetpack and sways.
class JetpackCloudController : public PausableEffect {
 public:
  static void Describe(TypeBuilder<JetpackCloudController>& type);

  void Attach(SceneObject* target);
  void Detach() { _target = nullptr; }

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleLateFrame() override;

  /// The sway's phase, radians a second and degrees; then the seconds that it takes to turn after the nozzle.
  float _rotationOffset = 0;
  float _rotationSpeed = 0;
  float _rotationIntensity = 0;
  float _rotationTime = 0;

  Handle<SceneObject> _target;
  Vector3 _baseRotation;
  float _rotationVelocity = 0;
};

/// The jetpack's two clouds, which tip and stretch in a boost.
class JetpackEffectsController : public PausableEffect {
 public:
  static void Describe(TypeBuilder<JetpackEffectsController>& type);

  void AttachToJetpack(const ModelAttachPoints& attachPoints);
  void Detach();
  void StartBoost() { StartBoost(_heightAdjustmentTime); }
  /// A longer time than the usual one waits at the start of the curve.
  void StartBoost(float time) { _boostTimer = time; }

 private:
  void HandleWake() override;
  void HandleDisable() override;
  void HandleFrame() override;

  void ShowBoost(float amount);

  Handle<JetpackCloudController> _leftCloud;
  Handle<JetpackCloudController> _rightCloud;
  Handle<ModelAttachPointType> _leftCloudAttachPoint;
  Handle<ModelAttachPointType> _rightCloudAttachPoint;
  Curve _heightAdjustmentCurve;
  float _heightAdjustmentTime = 0;
  Vector3 _heightAdjustmentRotationVector{-1, 0, 0};
  Vector3 _heightAdjustmentScaleVector{0, 0, 1};

  Vector3 _baseRotation;
  Vector3 _baseScale;
  float _boostTimer = 0;
};

}  // namespace Tevo::Vaskor
