/*
 * Moves each kind of smooth value on by one frame, through a Step they share.
 */
#include "core/values/SmoothValues.h"

#include <utility>

#include "platform/loop/Time.h"
#include "platform/maths/SmoothDamp.h"

namespace Tevo::Common {
namespace {

float Step(float value, float target, float& velocity, float duration) {
  // Works on a copy, so that a NaN never gets into the stored velocity, where it would spoil the
  // later steps.
  float nextVelocity = velocity;
  const float next = SmoothDamp(value, target, nextVelocity, duration, Time::DeltaTime());
  if (std::isnan(next)) return value;
  velocity = nextVelocity;
  return next;
}

}  // namespace

void SmoothFloat::Update() { Value = Step(Value, Target, _velocity, Duration); }

int SmoothInt::Update() {
  if (Value == Target) return 0;
  // Easing what is left keeps whole numbers exact where a score has outgrown a float.
  const float left = static_cast<float>(std::int64_t(Value) - Target);
  const float nextLeft = Step(left, 0, _velocity, Duration);
  // Going on could still shift a Value whose distance the float had rounded.
  if (nextLeft == left) return 0;
  // From 7 toward 10, a distance eased from -3 to -2.4 is cut to -2, which gives 8 and returns 1.
  const int before = std::exchange(Value, TruncateToInt(double(Target) + std::trunc(nextLeft)));
  return static_cast<int>(std::int64_t(Value) - before);
}

void SmoothVector3::Update() {
  for (int axis = 0; axis < 3; ++axis) Value[axis] = Step(Value[axis], Target[axis], _velocity[axis], Duration[axis]);
}

}  // namespace Tevo::Common
