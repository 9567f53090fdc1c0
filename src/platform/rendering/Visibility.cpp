#include "platform/rendering/Visibility.h"

#include <algorithm>
#include <cmath>

#include "platform/rendering/Material.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/WorldBend.h"

namespace Platform {

Visibility::Visibility(Vector3 eye, const Matrix4& viewProjection, Vector2 bend, const RenderSettings& settings)
    : _eye(eye), _bend(bend), _groundHeight(settings.GroundHeight), _viewDistance(settings.Quality.ViewDistance) {
  const Matrix4 rows = glm::transpose(viewProjection);
  for (int axis = 0; axis < 3; ++axis) {
    _planes[2 * axis] = rows[3] + rows[axis];
    _planes[2 * axis + 1] = rows[3] - rows[axis];
  }
}

Bounds Visibility::Displaced(Bounds bounds, const Material& material) {
  bounds.Center += Vector3(material.GetVector("_Displacement"));
  return bounds;
}

// Bent, the ground is a parabola. The line of sight that grazes it does so at sqrt(height of the eye / sag), and has
// risen to a height h above it after another sqrt(h / sag).
bool Visibility::IsBehindTheHorizon(Vector3 min, Vector3 max, float sag) const {
  if (!_groundHeight || sag <= 0 || _eye.y <= *_groundHeight) return false;
  const float eyeHeight = _eye.y - *_groundHeight, topHeight = std::max(max.y + eyeHeight, 0.f);
  return min.z > std::sqrt(eyeHeight / sag) + std::sqrt(topHeight / sag);
}

bool Visibility::Sees(const Bounds& displaced, const Material& material) const {
  Vector3 min = displaced.Min() - _eye, max = displaced.Max() - _eye;
  const Vector2 bend = _bend * material.GetFloat("_Bend");
  if (bend != Vector2() && min.z > _viewDistance) return false;
  if (IsBehindTheHorizon(min, max, -bend.y)) return false;
  // The bend grows with the distance, so it moves the box furthest at its near or its far end.
  const Vector3 farMin(Vector2(min), max.z), nearMax(Vector2(max), min.z);
  min = glm::min(WorldBend::BendPoint(min, bend), WorldBend::BendPoint(farMin, bend));
  max = glm::max(WorldBend::BendPoint(max, bend), WorldBend::BendPoint(nearMax, bend));

  for (const Vector4& plane : _planes) {
    const float deepestInside = plane.x * (plane.x > 0 ? max.x : min.x) + plane.y * (plane.y > 0 ? max.y : min.y) +
                                plane.z * (plane.z > 0 ? max.z : min.z) + plane.w;
    if (deepestInside < 0) return false;
  }
  return true;
}

}  // namespace Platform
