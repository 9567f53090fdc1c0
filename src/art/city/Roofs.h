#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

namespace Tevo::Art {

inline constexpr float HouseWidth = 43, HouseDepth = 38;

/// Lies on y = 0, centred on x, with its front on z = 0 looking towards -z.
Shape Roof(const City& city, int variant, Detail detail);

}  // namespace Tevo::Art
