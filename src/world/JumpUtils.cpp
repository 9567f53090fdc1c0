/*
 * Computes jump arcs from the fall formula, in two ways. One fixes both ends and the duration and
 * solves for the starting speed; the other fixes the apex height and derives the speed and the
 * landing time from it. `JumpCurve` takes its duration from the second and draws with the first.
 */
#include "world/JumpUtils.h"

#include <cmath>

namespace Tevo::RunnerCore::JumpUtils {

float FallingFromRestY(float time, float gravity) { return gravity / 2 * time * time; }

float EvaluateJump(float startY, float endY, float gravity, float duration, float time) {
  const float startVelocity = EvalulateInitialJumpVelocity(startY, endY, gravity, duration);
  return FallingFromRestY(time, gravity) + startVelocity * time + startY;
}

float EvalulateInitialJumpVelocity(float startY, float endY, float gravity, float duration) {
  // The fall's share of the height difference is taken out first; the rest must come from the
  // speed. `duration` must not be zero.
  return (endY - startY - FallingFromRestY(duration, gravity)) / duration;
}

// A height of 3 under gravity -40 gives the root of 0.15, about 0.387.
float JumpApexTime(float height, float gravity) { return std::sqrt(-2 * height / gravity); }

float InitialJumpVelocity(float height, float gravity) { return -(JumpApexTime(height, gravity) * gravity); }

float JumpVelocityAt(float time, float height, float gravity) {
  return gravity * time + InitialJumpVelocity(height, gravity);
}

float RelativeJumpY(float time, float height, float gravity) {
  return FallingFromRestY(time, gravity) + InitialJumpVelocity(height, gravity) * time;
}

float JumpTime(float startY, float endY, float height, float gravity) {
  const float velocity = InitialJumpVelocity(height, gravity);
  // Of the two roots this is the later one, because gravity is negative. From 0 to -28 with height
  // 3 and gravity -40, the speed is 15.49 and the result about 1.63.
  return (-velocity - std::sqrt(velocity * velocity - 2 * gravity * (startY - endY))) / gravity;
}

float JumpCurve::ComputeDuration() const {
  const float duration = JumpTime(0, EndOffsetY, Height, Gravity);
  // An end above the apex makes the root's argument negative; the time up and back down to the
  // start then stands in.
  return std::isnan(duration) ? 2 * JumpApexTime(Height, Gravity) : duration;
}

void JumpCurve::DrawGizmo(Vector3 initialPosition, float speed,
                          const Common::DebugUtils::LineDrawFunc& drawLine) const {
  constexpr int Samples = 20;
  const float duration = ComputeDuration();
  const auto pointAt = [&](float time) {
    return initialPosition + Vector3(0, EvaluateJump(0, EndOffsetY, Gravity, duration, time), speed * time);
  };
  Common::DebugUtils::DrawFunction(pointAt, 0, duration, Samples, drawLine);
}

}  // namespace Tevo::RunnerCore::JumpUtils
