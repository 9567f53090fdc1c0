#pragma once

#include "platform/rendering/Camera.h"

namespace Tevo::Common::CameraUtils {

/// The point that the target camera shows, at `distance`, where the source camera shows `worldPosition`.
inline Vector3 ConvertPositionBetweenCameraSpaces(const Camera& sourceCamera, const Camera& targetCamera,
                                                  Vector3 worldPosition, float distance) {
  const Vector3 inViewport = sourceCamera.WorldToViewportPoint(worldPosition);
  return targetCamera.ViewportToWorldPoint({inViewport.x, inViewport.y, distance});
}

/// At the distance that it has from the source camera.
inline Vector3 ConvertPositionBetweenCameraSpaces(const Camera& sourceCamera, const Camera& targetCamera,
                                                  Vector3 worldPosition) {
  const float distance = glm::distance(sourceCamera.Owner()->Position(), worldPosition);
  return ConvertPositionBetweenCameraSpaces(sourceCamera, targetCamera, worldPosition, distance);
}

}  // namespace Tevo::Common::CameraUtils
