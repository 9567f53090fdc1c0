#pragma once

#include "platform/maths/Scalar.h"
#include "platform/maths/Vector.h"

// What GLM lacks or does otherwise. Dot and cross products, lengths and distances are GLM's own.
namespace Platform {

template <glm::length_t Size>
using VectorOf = glm::vec<Size, float, glm::defaultp>;

template <glm::length_t Size>
float SquaredLength(VectorOf<Size> vector) {
  return glm::dot(vector, vector);
}

/// Of length 1, or zero when the vector is too short to have a direction.
template <glm::length_t Size>
VectorOf<Size> Normalized(VectorOf<Size> vector) {
  const float length = glm::length(vector);
  return length > 1e-5f ? vector / length : VectorOf<Size>(0);
}

/// Less than a hundred-thousandth apart.
template <glm::length_t Size>
bool Approximately(VectorOf<Size> a, VectorOf<Size> b) {
  return SquaredLength(a - b) < 1e-10f;
}

template <glm::length_t Size>
VectorOf<Size> LerpUnclamped(VectorOf<Size> from, VectorOf<Size> to, float fraction) {
  return from + (to - from) * fraction;
}

template <glm::length_t Size>
VectorOf<Size> Lerp(VectorOf<Size> from, VectorOf<Size> to, float fraction) {
  return LerpUnclamped(from, to, Clamp01(fraction));
}

template <glm::length_t Size>
VectorOf<Size> MoveTowards(VectorOf<Size> current, VectorOf<Size> target, float maxStep) {
  const float distance = glm::distance(current, target);
  return distance == 0 || distance <= maxStep ? target : current + (target - current) * (maxStep / distance);
}

/// The part of `vector` along `direction`; zero when that has no length.
Vector3 Project(Vector3 vector, Vector3 direction);
Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal);

/// In degrees, 0..180; 0 when either has no length.
float Angle(Vector3 from, Vector3 to);
float Angle(Vector2 from, Vector2 to);
/// Positive when a positive rotation about `axis` leads from the one to the other.
float SignedAngle(Vector3 from, Vector3 to, Vector3 axis);
/// Positive counter-clockwise.
float SignedAngle(Vector2 from, Vector2 to);

}  // namespace Platform
