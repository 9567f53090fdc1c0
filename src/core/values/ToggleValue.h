#pragma once

#include "platform/fwd.h"
#include "platform/maths/Curve.h"

namespace Tevo::Common {

/// A value that is meant to apply only while it is switched on. Its owner has to check that.
template <class T>
struct ToggleValue {
  static void Describe(TypeBuilder<ToggleValue>& type) {
    type.Field("On", &ToggleValue::On);
    type.Field("Value", &ToggleValue::Value);
  }

  /// Whatever `On` says.
  explicit operator T() const { return Value; }
  T ValueOr(const T& fallback) const { return On ? Value : fallback; }

  bool On = false;
  T Value{};
};

using ToggleFloat = ToggleValue<float>;
using ToggleInt = ToggleValue<int>;
using ToggleBool = ToggleValue<bool>;
using ToggleAnimationCurve = ToggleValue<Curve>;

}  // namespace Tevo::Common
