#pragma once

#include <cstdint>

namespace Tevo::Art {

/// Values from -1 to 1, the same on every machine.
class WhiteNoise {
 public:
  explicit WhiteNoise(std::uint32_t seed) : _state(seed * 7919 + 17) {
    for (int i = 0; i < 4; ++i) Next();  // Near seeds begin alike.
  }

  double Next() {
    _state = _state * 1664525u + 1013904223u;
    return static_cast<std::int32_t>(_state) / 2147483648.0;
  }

 private:
  std::uint32_t _state;
};

}  // namespace Tevo::Art
