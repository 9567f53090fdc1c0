/*
 * Tests shapes for contact. The circle and sphere overlaps take the point of the other shape
 * nearest to the center and compare squared distances, which needs no square root. The ray tests
 * solve a quadratic for a sphere at the origin, and the overload with a center shifts the ray
 * there first.
 */
#include "core/maths/MathUtils.h"

namespace Tevo::Common::MathUtils {
namespace {

/// Not a number when the segment has no length, which fails every comparison.
template <class Point>
Point NearestOnSegment(Point point, Point start, Point end) {
  const Point along = end - start;
  return start + along * Clamp01(glm::dot(point - start, along) / SquaredLength(along));
}

}  // namespace

bool CirclePointOverlap(Vector2 point, Vector2 center, float radius) {
  return SquaredLength(point - center) <= radius * radius;
}

bool LineCircleOverlap(Vector2 start, Vector2 end, Vector2 center, float radius) {
  return CirclePointOverlap(NearestOnSegment(center, start, end), center, radius);
}

bool SphereAABBOverlap(Vector3 center, float radius, const Bounds& box) {
  return SquaredLength(box.ClosestPoint(center) - center) <= radius * radius;
}

// Touching exactly does not count here, unlike in the circle and box tests: radii 1 and 2 at
// distance 3 compare 9 < 9.
bool SphereCapsuleOverlap(Vector3 center, float radius, Vector3 axisStart, Vector3 axisEnd, float capsuleRadius) {
  const float reach = radius + capsuleRadius;
  return SquaredLength(center - NearestOnSegment(center, axisStart, axisEnd)) < reach * reach;
}

bool CapsuleCapsuleOverlap(Vector3 firstStart, Vector3 firstEnd, float firstRadius, Vector3 secondStart,
                           Vector3 secondEnd, float secondRadius) {
  const Vector3 across = glm::cross(firstEnd - firstStart, secondEnd - secondStart);
  return std::abs(glm::dot(secondStart - firstStart, across)) / glm::length(across) < firstRadius + secondRadius;
}

bool RaySphereIntersect(const Ray& ray, Vector3 center, float radius, float& distance) {
  return RaySphereIntersect(Ray(ray.Origin - center, ray.Direction), radius, distance);
}

// `distance` counts in lengths of the direction and stays untouched on false. Origin (-5, 0, 0),
// direction (1, 0, 0) and radius 3 give b = -10, c = 16, q = 8 and the roots 8 and 2, so it
// becomes 2.
bool RaySphereIntersect(const Ray& ray, float radius, float& distance) {
  const float a = SquaredLength(ray.Direction);
  const float b = 2 * glm::dot(ray.Direction, ray.Origin);
  const float c = SquaredLength(ray.Origin) - radius * radius;
  const float discriminant = b * b - 4 * a * c;
  if (discriminant < 0 || a == 0) return false;

  // Adding terms of one sign loses no digits. Only a ray that grazes the sphere at its own origin has q = 0.
  const float q = -0.5f * (b + Sign(b) * std::sqrt(discriminant));
  const float firstRoot = q / a;
  const float secondRoot = q == 0 ? 0 : c / q;
  const auto [nearer, farther] = std::minmax(firstRoot, secondRoot);
  if (farther < 0) return false;
  // A negative nearer root means the ray starts inside the sphere, so the point where it leaves is
  // reported.
  distance = nearer < 0 ? farther : nearer;
  return true;
}

}  // namespace Tevo::Common::MathUtils
