/*
 * Computes gradient noise on a grid of unit cells. The four corners around a point each give a
 * height from their own slope, and these are blended along x, then along y, and moved into 0..1.
 * Slopes come from hashing the corner's coordinates, so there is no table or state.
 */
#include "platform/maths/Noise.h"

#include <cstdint>

#include "platform/maths/Scalar.h"

namespace Platform {
namespace {

/// The height at (x, y) from a corner of the grid, on that corner's own slope.
float Slope(std::uint32_t column, std::uint32_t row, float x, float y) {
  // Unsigned arithmetic wraps, so negative cells are well defined too.
  std::uint32_t hash = column * 0x9E3779B1u ^ row * 0x85EBCA77u;
  hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
  hash = (hash ^ hash >> 12) * 0x297A2D39u;
  // The top two bits choose one of four diagonal slopes.
  return (hash & 1u << 31 ? x : -x) + (hash & 1u << 30 ? y : -y);
}

// Flat at 0 and 1, so neighbouring cells join without a crease.
float Fade(float t) { return t * t * t * (t * (t * 6 - 15) + 10); }

}  // namespace

float PerlinNoise(float x, float y) {
  const auto column = static_cast<std::uint32_t>(FloorToInt(x));
  const auto row = static_cast<std::uint32_t>(FloorToInt(y));
  x -= std::floor(x);
  y -= std::floor(y);
  const float below = Lerp(Slope(column, row, x, y), Slope(column + 1, row, x - 1, y), Fade(x));
  const float above = Lerp(Slope(column, row + 1, x, y - 1), Slope(column + 1, row + 1, x - 1, y - 1), Fade(x));
  return Clamp01(0.5f + 0.5f * Lerp(below, above, Fade(y)));
}

}  // namespace Platform
