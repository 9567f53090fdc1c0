/*
 * Blends the colours of the two keys around a time, which relies on the keys being in order.
 */
#include "platform/maths/Gradient.h"

#include "platform/maths/Scalar.h"

namespace Platform {

Color Gradient::Evaluate(float time) const {
  if (Keys.empty()) return Colors::White;
  // Strictly later, so of several keys at the same time the last one wins.
  const auto next = std::find_if(Keys.begin(), Keys.end(), [time](const GradientKey& key) { return key.Time > time; });
  if (next == Keys.begin()) return Keys.front().Color;
  if (next == Keys.end()) return Keys.back().Color;
  const GradientKey& previous = *(next - 1);
  return Lerp(previous.Color, next->Color, InverseLerp(previous.Time, next->Time, time));
}

}  // namespace Platform
