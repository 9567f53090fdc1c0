/*
 * Moves a value towards a target like a critically damped spring, with one template for floats and
 * vectors. The caller keeps the velocity and passes it to the next step. Angles first restate the
 * target as the nearest equivalent angle, then take the float path.
 */
#include "platform/maths/SmoothDamp.h"

namespace Platform {
namespace {

template <class T>
T StepSpring(T current, T target, T& velocity, float smoothTime, float deltaTime, float maxSpeed) {
  if (deltaTime <= 0) return current;
  smoothTime = std::max(smoothTime, 1e-4f);
  const float omega = 2 / smoothTime;

  T offset = current - target;
  const float distance = glm::length(offset);
  // Limits speed by shortening the pull: with a top speed of 10 and a smooth time of 0.5, an
  // offset longer than 5 becomes 5.
  if (distance > maxSpeed * smoothTime) offset *= maxSpeed * smoothTime / distance;

  const float decay = std::exp(-omega * deltaTime);
  const T drift = (velocity + omega * offset) * deltaTime;
  const T next = current - offset + (offset + drift) * decay;
  velocity = (velocity - omega * drift) * decay;

  // Positive when the step ends beyond the target, seen from where it began.
  const bool passedTarget = glm::dot(target - current, next - target) > 0;
  if (!passedTarget && distance > 0) return next;
  // Stops the spring on arrival, so leftover speed cannot carry the next step past the target.
  velocity = T(0);
  return target;
}

}  // namespace

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime, float maxSpeed) {
  return StepSpring(current, target, velocity, smoothTime, deltaTime, maxSpeed);
}

Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime,
                   float maxSpeed) {
  return StepSpring(current, target, velocity, smoothTime, deltaTime, maxSpeed);
}

float SmoothDampAngle(float current, float target, float& velocity, float smoothTime, float deltaTime, float maxSpeed) {
  // From 350 to 10 this aims at 370.
  return SmoothDamp(current, current + DeltaAngle(current, target), velocity, smoothTime, deltaTime, maxSpeed);
}

}  // namespace Platform
