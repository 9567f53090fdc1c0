/*
 * Two components share the work: the outer one hands each cloud its attach point and tips and
 * stretches its own object during a boost, while each cloud follows its point and sways by itself.
 * A boost is a countdown in _boostTimer, which HandleFrame turns into a place on the curve and
 * ShowBoost into a pose. Both components read their base pose on waking and work out later poses
 * from it, so nothing adds up over the frames.
 */
#include "visuals/effects/JetpackEffectsController.h"

#include <cmath>

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/SmoothDamp.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void JetpackCloudController::Describe(TypeBuilder<JetpackCloudController>& type) {
  type.Base<PausableEffect>();
  type.Field("_rotationOffset", &JetpackCloudController::_rotationOffset);
  type.Field("_rotationSpeed", &JetpackCloudController::_rotationSpeed);
  type.Field("_rotationIntensity", &JetpackCloudController::_rotationIntensity);
  type.Field("_rotationTime", &JetpackCloudController::_rotationTime);
}

void JetpackCloudController::HandleWake() { _baseRotation = ToEuler(Owner()->LocalRotation()); }

// Enabling drops the target, so Attach has to come after it.
void JetpackCloudController::HandleEnable() {
  Detach();
  _rotationVelocity = 0;
}

// Moves the cloud at once, so that it need not wait at its old place for the next late frame.
void JetpackCloudController::Attach(SceneObject* target) {
  _target = target;
  if (target) Owner()->SetPosition(target->Position());
}

void JetpackCloudController::HandleLateFrame() {
  if (!_target) return;
  Owner()->SetPosition(_target->Position());  // Also in a pause, as the runner is still drawn to the end of his step.
  if (IsPaused()) return;
  // Every frame starts from the base again, so the cloud leans towards the nozzle's turn and never gets there.
  const float turned = SmoothDampAngle(_baseRotation.y, ToEuler(_target->LocalRotation()).y, _rotationVelocity,
                                       _rotationTime, Time::DeltaTime());
  // The sine runs from -1 to 1, so an intensity of 5 swings the cloud up to 5 degrees to either
  // side.
  const auto sway = static_cast<float>(std::sin(_rotationOffset + Time::Now() * _rotationSpeed));
  Owner()->SetLocalRotation(FromEuler(_baseRotation.x, turned + sway * _rotationIntensity, _baseRotation.z));
}

void JetpackEffectsController::Describe(TypeBuilder<JetpackEffectsController>& type) {
  type.Base<PausableEffect>();
  type.Field("_leftCloud", &JetpackEffectsController::_leftCloud);
  type.Field("_rightCloud", &JetpackEffectsController::_rightCloud);
  type.Field("_leftCloudAttachPoint", &JetpackEffectsController::_leftCloudAttachPoint);
  type.Field("_rightCloudAttachPoint", &JetpackEffectsController::_rightCloudAttachPoint);
  type.Field("_heightAdjustmentCurve", &JetpackEffectsController::_heightAdjustmentCurve);
  type.Field("_heightAdjustmentTime", &JetpackEffectsController::_heightAdjustmentTime);
  type.Field("_heightAdjustmentRotationVector", &JetpackEffectsController::_heightAdjustmentRotationVector);
  type.Field("_heightAdjustmentScaleVector", &JetpackEffectsController::_heightAdjustmentScaleVector);
}

void JetpackEffectsController::HandleWake() {
  _baseRotation = ToEuler(Owner()->Rotation());
  _baseScale = Owner()->LocalScale();
}

// A boost cut short does not go on after the next enabling, and the object is left in its base
// pose.
void JetpackEffectsController::HandleDisable() {
  _boostTimer = 0;
  ShowBoost(0);
}

void JetpackEffectsController::AttachToJetpack(const ModelAttachPoints& attachPoints) {
  _leftCloud->Attach(attachPoints.GetAttachPoint(_leftCloudAttachPoint));
  _rightCloud->Attach(attachPoints.GetAttachPoint(_rightCloudAttachPoint));
}

void JetpackEffectsController::Detach() {
  _leftCloud->Detach();
  _rightCloud->Detach();
}

void JetpackEffectsController::HandleFrame() {
  if (IsPaused() || _boostTimer <= 0) return;
  _boostTimer -= Time::DeltaTime();
  // With an adjustment time of 2 and 1.5 seconds left, the curve is read at 0.25. The last step
  // can read it slightly past 1, and its pose then stays, so the curve's end decides how the
  // object looks after a boost.
  ShowBoost(_heightAdjustmentCurve.Evaluate(1 - _boostTimer / _heightAdjustmentTime));
}

// An amount of 0 gives the base pose; with the default vectors, 1 tips it by -1 degree about x and
// adds 1 to its z scale.
void JetpackEffectsController::ShowBoost(float amount) {
  Owner()->SetRotation(FromEuler(_baseRotation + _heightAdjustmentRotationVector * amount));
  Owner()->SetLocalScale(_baseScale + _heightAdjustmentScaleVector * amount);
}

}  // namespace Tevo::Vaskor
