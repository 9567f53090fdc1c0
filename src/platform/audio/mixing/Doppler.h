#pragma once

#include <cmath>
#include <optional>

namespace Platform {

/// Follows the distance between a source and the ears, and tells how fast it grows.
class Doppler {
 public:
  /// The factor on the pitch. A leap, as when the world is moved back to its origin, is no movement.
  float Follow(float distance, double time, float speedOfSound, float level) {
    constexpr double SmoothingSeconds = 0.1;  // Things move in fixed steps, which frames sample unevenly.
    if (const double elapsed = time - _time; _distance && elapsed > 0) {
      const double speed = (distance - *_distance) / elapsed / speedOfSound;
      if (std::abs(speed) < 1) _speed += (speed - _speed) * (1 - std::exp(-elapsed / SmoothingSeconds));
    }
    _distance = distance;
    _time = time;
    return static_cast<float>(1 / std::fmax(1 + _speed * level, 0.25));
  }

 private:
  std::optional<float> _distance;
  double _time = 0;
  double _speed = 0;  // As a share of the speed of sound.
};

}  // namespace Platform
