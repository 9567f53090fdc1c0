#pragma once

#include "art/city/Landmarks.h"

namespace Tevo::Art {

/// A city's icon: its landmark on a round of land, before its sky and the sun. The colours are 0xRRGGBB.
Shape CityBadge(Landmark landmark, std::uint32_t sky, std::uint32_t land);

}  // namespace Tevo::Art
