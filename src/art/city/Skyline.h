#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

// The layers behind the street. All are centred on x, and are meant to be kept about 1,300 ahead of the runner.
namespace Tevo::Art {

inline constexpr float SkylineWidth = 6000;

/// The city's landmarks among plain blocks, before its hills; exactly `SkylineWidth` wide.
Model Skyline(const City& city);
/// Exactly a quarter of `SkylineWidth` wide, so that a row of them can drift.
Model Clouds(const City& city, int variant);
/// What crosses the sky now and then, heading for +x: balloons, an airship, or geese, whose wings sink from the
/// variant 2 to 4.
Model SkyTraffic(const City& city, int variant);

}  // namespace Tevo::Art
