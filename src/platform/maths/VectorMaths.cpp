/*
 * Projects vectors and measures the angles between them. The flat and signed forms lift their
 * input to three dimensions where needed and reuse the unsigned angle.
 */
#include "platform/maths/VectorMaths.h"

namespace Platform {

Vector3 Project(Vector3 vector, Vector3 direction) {
  const float squaredLength = SquaredLength(direction);
  // The direction may have any length: (3, 4, 0) along (2, 0, 0) is scaled by 6 / 4 and gives (3,
  // 0, 0).
  return squaredLength > 0 ? direction * (glm::dot(vector, direction) / squaredLength) : Vector3();
}

Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal) { return vector - Project(vector, normal); }

float Angle(Vector3 from, Vector3 to) {
  if (SquaredLength(from) == 0 || SquaredLength(to) == 0) return 0;
  // Needs no unit vectors, and stays accurate near 0 and 180, where an arc cosine would not.
  return std::atan2(glm::length(glm::cross(from, to)), glm::dot(from, to)) * RadiansToDegrees;
}

float Angle(Vector2 from, Vector2 to) { return Angle(Vector3(from, 0), Vector3(to, 0)); }

float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) {
  // Sign counts zero as positive, so exactly opposite vectors give 180.
  return Angle(from, to) * Sign(glm::dot(axis, glm::cross(from, to)));
}

float SignedAngle(Vector2 from, Vector2 to) { return SignedAngle(Vector3(from, 0), Vector3(to, 0), Axis::Forward); }

}  // namespace Platform
