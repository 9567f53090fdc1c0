#pragma once

#include <vector>

#include "platform/maths/Color.h"

namespace Platform {

struct GradientKey {
  float Time = 0;
  Platform::Color Color = Colors::White;

  bool operator==(const GradientKey&) const = default;
};

/// A colour over time, blended evenly between its keys.
struct Gradient {
  /// In order of time.
  std::vector<GradientKey> Keys;

  /// Before the first key and after the last their colours hold. Without keys it is white.
  Color Evaluate(float time) const;

  bool operator==(const Gradient&) const = default;
};

}  // namespace Platform
