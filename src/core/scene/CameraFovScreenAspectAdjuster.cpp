/*
 * Computes a wider field of view as the camera's aspect falls below _maxAspect, and applies it to
 * the camera on enabling.
 */
#include "core/scene/CameraFovScreenAspectAdjuster.h"

#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void CameraFovScreenAspectAdjuster::Describe(TypeBuilder<CameraFovScreenAspectAdjuster>& type) {
  type.Base<Component>();
  type.Field("_camera", &CameraFovScreenAspectAdjuster::_camera);
  type.Field("_maxAspect", &CameraFovScreenAspectAdjuster::_maxAspect);
  type.Field("_maxFov", &CameraFovScreenAspectAdjuster::_maxFov);
  type.Field("_scalingAspect", &CameraFovScreenAspectAdjuster::_scalingAspect);
  type.Field("_scalingFov", &CameraFovScreenAspectAdjuster::_scalingFov);
}

void CameraFovScreenAspectAdjuster::HandleEnable() {
  if (_camera) _camera->FieldOfView = Widened(_maxFov);
}

float CameraFovScreenAspectAdjuster::Widened(float fieldOfView) const {
  constexpr float SmallestGap = 0.0001f;
  // Keeps the divisor below negative and away from zero, even when both aspects are authored
  // equal.
  const float scalingAspect = std::min(_scalingAspect, _maxAspect - SmallestGap);
  const float narrowness = (_camera->Aspect() - _maxAspect) / (scalingAspect - _maxAspect);
  // With the default values, an aspect of 0.5 gives a narrowness of about 0.62 and so about 82.4
  // degrees. Wider screens are held at 0; there is no upper limit.
  const float widest = LerpUnclamped(_maxFov, _scalingFov, std::max(narrowness, 0.f));
  const auto reach = [](float degrees) { return std::tan(glm::radians(degrees / 2)); };
  // Scales the tangent of the half angle, not the angle, so each input is widened by the same
  // ratio of visible extent. Passing _maxFov gives exactly `widest`.
  return 2 * glm::degrees(std::atan(reach(fieldOfView) * reach(widest) / reach(_maxFov)));
}

}  // namespace Tevo::Common
