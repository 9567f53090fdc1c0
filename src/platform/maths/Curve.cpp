/*
 * Builds two-key curves and reads values between keys by cubic Hermite interpolation. Evaluate
 * looks for the first key later than the given time and blends it with the key before it, which
 * works only while the keys are in order of time.
 */
#include "platform/maths/Curve.h"

#include <algorithm>
#include <cmath>

#include "platform/base/Errors.h"

namespace Platform {
namespace {

float Between(const CurveKey& from, const CurveKey& to, float time) {
  // An infinite slope would spoil the sum below, so the first value holds until the next key.
  if (std::isinf(from.OutTangent) || std::isinf(to.InTangent)) return from.Value;
  const float span = to.Time - from.Time;
  const float t = (time - from.Time) / span;
  const float rest = 1 - t;
  // Zero at both ends, so the curve still meets its keys. From (0, 0) to (1, 1) with slopes of 1,
  // a time of 0.25 gives 0.15625 from the eased part and 0.09375 from the bend, together 0.25.
  const float bend = t * rest * span * (rest * from.OutTangent - t * to.InTangent);
  return from.Value + (to.Value - from.Value) * t * t * (3 - 2 * t) + bend;
}

}  // namespace

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
  const float slope = startTime == endTime ? 0 : (endValue - startValue) / (endTime - startTime);
  return {{{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}}};
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
  // The slopes stay 0, which makes the curve flat at both ends.
  return {{{startTime, startValue}, {endTime, endValue}}};
}

float Curve::Evaluate(float time) const {
  if (Keys.empty()) return 0;
  // Strictly later, so the two keys passed on never share a time and the span is not zero.
  const auto next = std::find_if(Keys.begin(), Keys.end(), [time](const CurveKey& key) { return key.Time > time; });
  if (next == Keys.begin()) return Keys.front().Value;
  if (next == Keys.end()) return Keys.back().Value;
  return Between(*(next - 1), *next, time);
}

const CurveKey& Curve::FirstKey() const {
  if (Keys.empty()) throw OutOfRangeError("The curve has no keys.");
  return Keys.front();
}

const CurveKey& Curve::LastKey() const { return Keys.empty() ? FirstKey() : Keys.back(); }

}  // namespace Platform
