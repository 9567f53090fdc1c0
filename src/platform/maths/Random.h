#pragma once

#include <cstdint>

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

}  // namespace Platform::Random
