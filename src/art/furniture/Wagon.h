#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

namespace Tevo::Art {

struct WagonStyle {
  /// 0 is the city's livery; 1 and 2 are paler ones that go with it.
  int Livery = 0;
  /// The end that faces the runner has a windscreen, lamps and a bumper.
  bool HasNose = false;
  /// The nose has bright lamps, a beacon and a beam of light on the rails.
  bool IsMoving = false;
};

/// 18 x 28 x 67.5, standing on y = 0 and reaching from z = 0 onwards.
Model Wagon(const City& city, WagonStyle style, Detail detail);

}  // namespace Tevo::Art
