/*
 * Eases, steps, compares and wraps single numbers, and converts them to integers. Repeat does the
 * wrapping for the others: PingPong folds its result at the middle, and DeltaAngle folds it at 180
 * for LerpAngle to follow.
 */
#include "platform/maths/Scalar.h"

namespace Platform {

float SmoothStep(float from, float to, float fraction) {
  const float t = Clamp01(fraction);
  return LerpUnclamped(from, to, t * t * (3 - 2 * t));
}

float MoveTowards(float current, float target, float maxStep) {
  return std::abs(target - current) <= maxStep ? target : current + Sign(target - current) * maxStep;
}

bool Approximately(float a, float b) {
  const float relative = 1e-6f * std::max(std::abs(a), std::abs(b));
  // The tiny floor lets two zeros pass the strict comparison.
  return std::abs(a - b) < std::max(relative, 8 * std::numeric_limits<float>::denorm_min());
}

// Repeat(-30, 360) subtracts -1 lengths and gives 330. The clamp catches rounding at the edges.
float Repeat(float value, float length) { return Clamp(value - std::floor(value / length) * length, 0.f, length); }

// With a length of 3, a value of 4 gives 3 - |4 - 3| = 2, on the way back.
float PingPong(float value, float length) { return length - std::abs(Repeat(value, 2 * length) - length); }

int TruncateToInt(double value) {
  using Limits = std::numeric_limits<int>;
  // Casting not-a-number or a value beyond int is undefined, so both are handled before the cast.
  return std::isnan(value) ? 0 : static_cast<int>(Clamp<double>(value, Limits::min(), Limits::max()));
}

float DeltaAngle(float from, float to) {
  const float turn = Repeat(to - from, 360);
  // From 10 to 350 the wrapped turn is 340, which becomes -20.
  return turn > 180 ? turn - 360 : turn;
}

float LerpAngle(float from, float to, float fraction) { return from + DeltaAngle(from, to) * Clamp01(fraction); }

}  // namespace Platform
