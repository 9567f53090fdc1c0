#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

// What stands behind the street. Both pieces are exactly `SkylineWidth` wide, centred on x, and are meant to be kept
// about 1,300 ahead of the runner.
namespace Tevo::Art {

inline constexpr float SkylineWidth = 3000;

/// The city's landmarks among plain blocks.
Model Skyline(const City& city);
Model Clouds(const City& city);

}  // namespace Tevo::Art
