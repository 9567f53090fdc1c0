/*
 * Converts between quaternions, Euler angles in degrees, axes with angles, and pairs of
 * directions. LookRotation falls back on FromToRotation, which ends in AngleAxis; along the way a
 * zero vector from Normalized marks input without a usable direction.
 */
#include "platform/maths/Rotation.h"

#include "platform/maths/VectorMaths.h"

namespace Platform {
namespace {

float ToFullCircle(double radians) {
  const auto degrees = static_cast<float>(glm::degrees(radians));
  // Rounding noise just below zero would otherwise read as 360.
  if (std::abs(degrees) < 1e-4f) return 0;
  return degrees < 0 ? degrees + 360 : degrees;
}

}  // namespace

Quaternion FromEuler(Vector3 degrees) {
  const Vector3 radians = degrees * DegreesToRadians;
  // The rightmost factor turns first, so the product is written in reverse order of turning.
  return glm::angleAxis(radians.y, Vector3(0, 1, 0)) * glm::angleAxis(radians.x, Vector3(1, 0, 0)) *
         glm::angleAxis(radians.z, Vector3(0, 0, 1));
}

Vector3 ToEuler(Quaternion rotation) {
  const glm::dmat3 axes = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
  const glm::dvec3 right = axes[0], up = axes[1], forward = axes[2];
  // The length of forward's level part is the cosine of the pitch. Using it with atan2 keeps the
  // angle accurate near straight up and down.
  const double level = std::hypot(forward.x, forward.z);
  const float pitch = ToFullCircle(std::atan2(-forward.y, level));
  // Here forward has almost no level part to give a heading, and y and z turn about the same line,
  // so the heading is read from the right axis.
  if (level < 1e-4) return {pitch, ToFullCircle(std::atan2(-right.z, right.x)), 0};
  return {pitch, ToFullCircle(std::atan2(forward.x, forward.z)), ToFullCircle(std::atan2(right.y, up.y))};
}

Quaternion AngleAxis(float degrees, Vector3 axis) {
  const Vector3 direction = Normalized(axis);
  return direction == Vector3() ? Quaternion() : glm::angleAxis(degrees * DegreesToRadians, direction);
}

Quaternion LookRotation(Vector3 forward, Vector3 up) {
  const Vector3 z = Normalized(forward);
  const Vector3 x = Normalized(glm::cross(Normalized(up), z));
  // No x axis is left when `forward` is parallel to `up` or one of them has no length.
  if (x == Vector3()) return FromToRotation(Vector3(0, 0, 1), z);
  return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

Quaternion FromToRotation(Vector3 from, Vector3 to) {
  const Vector3 start = Normalized(from);
  Vector3 axis = Normalized(glm::cross(start, Normalized(to)));
  // Parallel directions have no cross product. For opposite ones any perpendicular axis serves,
  // and the test on x picks a helper that is not nearly parallel to the start.
  if (axis == Vector3()) axis = glm::cross(start, std::abs(start.x) < 0.9f ? Vector3(1, 0, 0) : Vector3(0, 0, 1));
  return AngleAxis(Angle(from, to), axis);
}

float Angle(Quaternion from, Quaternion to) {
  const Quaternion turn = glm::conjugate(from) * to;
  // A quaternion and its negative are the same rotation; the absolute w picks the turn of at most
  // 180 degrees.
  return 2 * std::atan2(glm::length(Vector3(turn.x, turn.y, turn.z)), std::abs(turn.w)) * RadiansToDegrees;
}

}  // namespace Platform
