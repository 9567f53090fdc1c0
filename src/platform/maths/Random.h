#pragma once

#include <cstdint>

#include "platform/maths/Vector.h"

/// The shared random source of the main thread. Nothing that must repeat from a stored seed draws from it.
namespace Platform::Random {

/// The same seed gives the same draws on every machine.
void Seed(std::uint64_t seed);

/// From 0 to 1, both included.
float Value();
/// Both bounds are included.
float Range(float min, float max);
/// `max` is left out; equal bounds give that bound.
int Range(int min, int max);

Vector2 InsideUnitCircle();
Vector3 InsideUnitSphere();

}  // namespace Platform::Random
