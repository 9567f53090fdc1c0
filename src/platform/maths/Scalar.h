#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Platform {

inline constexpr float Pi = 3.14159265358979f;
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;
inline constexpr float Infinity = std::numeric_limits<float>::infinity();

/// Unlike std::clamp it allows `lowest` above `highest`. Not-a-number passes through.
template <class T>
constexpr T Clamp(T value, T lowest, T highest) {
  return value < lowest ? lowest : value > highest ? highest : value;
}
constexpr float Clamp01(float value) { return Clamp(value, 0.f, 1.f); }

/// 1 for zero and above, else -1.
constexpr float Sign(float value) { return value >= 0 ? 1.f : -1.f; }

constexpr float LerpUnclamped(float from, float to, float fraction) { return from + (to - from) * fraction; }
constexpr float Lerp(float from, float to, float fraction) { return LerpUnclamped(from, to, Clamp01(fraction)); }
/// How far `value` lies between the two, in 0..1; 0 when they are equal.
constexpr float InverseLerp(float from, float to, float value) {
  return from == to ? 0 : Clamp01((value - from) / (to - from));
}
float SmoothStep(float from, float to, float fraction);
float MoveTowards(float current, float target, float maxStep);

/// Equal within a millionth of the larger magnitude.
bool Approximately(float a, float b);

/// Wraps `value` into 0..length, negative ones too.
float Repeat(float value, float length);
/// Goes from 0 up to `length` and back again as `value` grows.
float PingPong(float value, float length);

/// Halves go to the even neighbour.
inline float Round(float value) { return std::nearbyint(value); }
/// Drops the fraction. What does not fit saturates, and not-a-number gives 0.
int TruncateToInt(double value);
inline int RoundToInt(float value) { return TruncateToInt(Round(value)); }
inline int FloorToInt(float value) { return TruncateToInt(std::floor(value)); }
inline int CeilToInt(float value) { return TruncateToInt(std::ceil(value)); }

/// The shortest turn from one angle to the other, in degrees above -180 and up to 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float fraction);

}  // namespace Platform
