/*
 * Converts between the world, the screen and an object's own plane, which it meets with a ray
 * through the screen point.
 */
#include "platform/ui/graphics/ScreenPoints.h"

#include "platform/rendering/Camera.h"
#include "platform/ui/layout/Rectangle.h"

namespace Platform {

Vector2 WorldToScreen(const Vector3& worldPoint, const Camera* camera) {
  return camera ? camera->WorldToScreenPoint(worldPoint) : worldPoint;
}

std::optional<Vector2> ScreenToLocal(const SceneObject& object, Vector2 screenPoint, const Camera* camera) {
  const Matrix4& toWorld = object.LocalToWorld();
  const Ray ray = camera ? camera->ScreenPointToRay(screenPoint) : Ray(Vector3(screenPoint, 0), Axis::Forward);
  // origin + x * right + y * up = the ray's origin + distance * its direction
  const glm::mat3 axes{Vector3(toWorld[0]), Vector3(toWorld[1]), -ray.Direction};
  // Zero when the ray runs along the plane or the object is scaled to nothing in x or y.
  if (glm::determinant(axes) == 0) return std::nullopt;
  const Vector3 solution = glm::inverse(axes) * (ray.Origin - Vector3(toWorld[3]));
  // A negative distance lies behind the ray's origin. Without a camera the ray starts at depth 0,
  // and objects on both sides of it count.
  if (camera && solution.z < 0) return std::nullopt;
  return Vector2(solution);
}

bool ContainsScreenPoint(const Rectangle& rectangle, Vector2 screenPoint, const Camera* camera) {
  const std::optional<Vector2> point = ScreenToLocal(*rectangle.Owner(), screenPoint, camera);
  return point && rectangle.LocalRect().Contains(*point);
}

}  // namespace Platform
