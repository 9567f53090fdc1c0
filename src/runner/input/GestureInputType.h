#pragma once

#include "platform/events/DesignerEvent.h"

namespace Tevo {

enum class GestureInputType {
  None = 0,
  Up = 1,
  Down = 2,
  Left = 3,
  Right = 4,
  /// Every tap.
  SingleTap = 5,
  /// The first tap of a series, at once after its SingleTap.
  DelayedSingleTap = 6,
  DoubleTap = 7,
};

using GestureInputTypeEvent = DesignerEvent<GestureInputType>;

constexpr bool IsSideways(GestureInputType gesture) {
  return gesture == GestureInputType::Left || gesture == GestureInputType::Right;
}

}  // namespace Tevo
