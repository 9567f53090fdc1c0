#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

// The ground of one stretch of street.
namespace Tevo::Art {

/// How the shadow on a stretch of rails joins that of its neighbours.
enum class RailShadow { None, Full, Ends, Begins, BeginsAndEnds };

/// Sleepers and rails of one lane. The shadow reaches from kerb to kerb, so only the middle lane needs one.
Model Rails(const City& city, RailShadow shadow, Detail detail);
/// The ground under three lanes, with the low sun's strips of light on it.
Model TrackBed(const City& city);
/// Daisies and pebbles between the sleepers just before z = 0, where the home screen's camera is close to the ground.
Model Weeds(const City& city);

// For the left side. Turned about, it is the right side.

/// From the rails up to the height of the pavement, over the 4 units beyond `KerbEdge`.
Shape Kerb(const City& city);
/// Leans its light towards +x.
Shape StreetLamp(Detail detail);
/// Looks towards +x.
Shape Bench(Rgb paint);
/// One of the city's trees; no two seeds give quite the same.
Shape CityTree(const City& city, int seed, float size, Detail detail);
/// From the kerb outwards, with its trees and lamps.
Model Pavement(const City& city, int variant, Detail detail);

}  // namespace Tevo::Art
