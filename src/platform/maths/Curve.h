#pragma once

#include <vector>

namespace Platform {

struct CurveKey {
  float Time = 0;
  float Value = 0;
  /// Slopes before and after the key. An infinite one makes a step.
  float InTangent = 0;
  float OutTangent = 0;

  bool operator==(const CurveKey&) const = default;
};

/// A value over time that passes smoothly through its keys. Starts as the line from (0, 0) to (1, 1).
struct Curve {
  /// In order of time.
  std::vector<CurveKey> Keys{{0, 0, 1, 1}, {1, 1, 1, 1}};

  static Curve Linear(float startTime, float startValue, float endTime, float endValue);
  static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);

  /// Before the first key and after the last their values hold. Without keys the value is 0.
  float Evaluate(float time) const;
  /// Both throw when there are no keys.
  const CurveKey& FirstKey() const;
  const CurveKey& LastKey() const;

  bool operator==(const Curve&) const = default;
};

}  // namespace Platform
