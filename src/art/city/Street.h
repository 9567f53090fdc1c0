#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

// The ground of one stretch of street. Every piece begins at z = 0; feet stand at y = 0.
namespace Tevo::Art {

inline constexpr float StretchLength = 180;
inline constexpr float PavementHeight = 2;

/// Sleepers and rails of one lane.
Model Rails(const City& city, Detail detail);
/// The ground under three lanes, with the low sun's strips of light on it.
Model TrackBed(const City& city);
/// The left side from the kerb outwards, with its trees and lamps. Turned about, it is the right side.
Model Pavement(const City& city, int variant, Detail detail);

}  // namespace Tevo::Art
