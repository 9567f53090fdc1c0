/*
 * Gives the attach point to a SmoothFollow as its target and turns that follower's object a little
 * in each late frame.
 */
#include "visuals/effects/PogostickEffectsController.h"

#include <cmath>

#include "core/scene/SmoothFollow.h"
#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void PogostickEffectsController::Describe(TypeBuilder<PogostickEffectsController>& type) {
  type.Base<PausableEffect>();
  type.Field("_cloudRotationIntensity", &PogostickEffectsController::_cloudRotationIntensity);
  type.Field("_cloud", &PogostickEffectsController::_cloud);
  type.Field("_cloudAttachPoint", &PogostickEffectsController::_cloudAttachPoint);
  type.Field("_extraRotationSpeed", &PogostickEffectsController::_extraRotationSpeed);
  type.Field("_extraRotationOffset", &PogostickEffectsController::_extraRotationOffset);
}

void PogostickEffectsController::AttachToPogostick(const ModelAttachPoints& attachPoints) {
  _cloud->SetTarget(attachPoints.GetAttachPoint(_cloudAttachPoint));
  // Comes after SetTarget, so that it works with the new target.
  _cloud->FastForward();
}

// This ends the sway as well, since HandleLateFrame returns when there is no target.
void PogostickEffectsController::Dettach() { _cloud->SetTarget(nullptr); }

void PogostickEffectsController::HandleLateFrame() {
  if (IsPaused() || !_cloud->Target()) return;
  const auto sway = static_cast<float>(std::sin(_extraRotationOffset + _extraRotationSpeed * Time::Now()));
  SceneObject& cloud = *_cloud->Owner();
  // The sway is added to the rotation that the cloud has at this moment, not to a stored base. A
  // sine of 0.5 with the default intensity adds 2.75 degrees about the up axis.
  cloud.SetLocalRotation(FromEuler(ToEuler(cloud.LocalRotation()) + Axis::Up * (sway * _cloudRotationIntensity)));
}

}  // namespace Tevo::Vaskor
