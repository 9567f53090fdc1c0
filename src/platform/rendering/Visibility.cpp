#include "platform/rendering/Visibility.h"

#include "platform/rendering/Material.h"

namespace Platform {

Visibility::Visibility(Vector3 eye, const Matrix4& viewProjection, Vector2 bend) : _eye(eye), _bend(bend) {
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

bool Visibility::Sees(const Bounds& displaced, const Material& material) const {
  Vector3 min = displaced.Min() - _eye, max = displaced.Max() - _eye;
  const Vector3 bend(_bend * material.GetFloat("_Bend"), 0);
  const float nearest = std::max(min.z, 0.f), furthest = std::max(max.z, 0.f);
  const Vector3 nearShift = bend * nearest * nearest, farShift = bend * furthest * furthest;
  min += glm::min(nearShift, farShift);
  max += glm::max(nearShift, farShift);

  for (const Vector4& plane : _planes) {
    const float deepestInside = plane.x * (plane.x > 0 ? max.x : min.x) + plane.y * (plane.y > 0 ? max.y : min.y) +
                                plane.z * (plane.z > 0 ? max.z : min.z) + plane.w;
    if (deepestInside < 0) return false;
  }
  return true;
}

}  // namespace Platform
