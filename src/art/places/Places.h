#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

// What the track runs through when it leaves the street. Each is the left side of one stretch, from the kerb outwards;
// turned about, it is the right side. There are two variants.
//
// Flights pass at a height of 80, seen from about 105: over the lanes nothing may stand between 72 and 125.
namespace Tevo::Art {

Model Station(const City& city, int variant, Detail detail);
/// Its houses are not part of it; they stand 96 from the middle.
Model Market(const City& city, int variant, Detail detail);
Model Park(const City& city, int variant, Detail detail);
Model Bridge(const City& city, int variant, Detail detail);
Model Yard(const City& city, int variant, Detail detail);
/// The walled way into a tunnel.
Model Cutting(const City& city, int variant, Detail detail);
/// Under a hill, on which one looks from a flight.
Model Tunnel(const City& city, int variant, Detail detail);
/// An opening in a street, for one of the city's landmarks. It has one variant.
Model Square(const City& city, Detail detail);
/// One of the city's landmarks, as large as a square has room for. An even one stands on the left of the origin, an odd
/// one on its right, so that all come as close to the track.
Model SquareLandmark(const City& city, int number);

// These stand across the whole track, about z = 0.

Model Quay(const City& city);
Model TunnelMouth(const City& city);
Model Gate(const City& city);

// These move beside the track.

/// A bystander with raised arms, 10 high.
Model Fan(int number);
/// 15 long, on a pole 18 high. It takes four phases to wave once.
Model Flag(const City& city, int phase);

// A big wheel of the radius 36, in the xy plane around its axle.
Model WheelRim(const City& city, Detail detail);
Model WheelStand(const City& city);
/// Hangs from the origin.
Model Gondola(int paint, Detail detail);
/// A stall of the fair, 14 wide, open towards -z.
Model Booth(const City& city, int number);

}  // namespace Tevo::Art
