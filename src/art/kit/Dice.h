#pragma once

#include <cstdint>

namespace Tevo::Art {

/// Varies models without touching the game's random sources: one seed always gives one model.
/// Roll in statements of their own, for compilers differ in the order in which they work out arguments.
class Dice {
 public:
  explicit Dice(int seed) : _state(std::uint64_t(seed) * 0x9E3779B97F4A7C15u + 1) {}

  float Between(float low, float high) {
    _state = _state * 6364136223846793005u + 1442695040888963407u;
    return low + (high - low) * float(_state >> 40) / (1 << 24);
  }
  int Below(int count) { return int(Between(0, 1) * count) % count; }
  bool Chance(float probability) { return Between(0, 1) < probability; }

 private:
  std::uint64_t _state;
};

}  // namespace Tevo::Art
