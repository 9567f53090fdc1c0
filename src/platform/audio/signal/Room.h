#pragma once

#include <vector>

#include "platform/audio/signal/DelayLine.h"

namespace Platform {

/// The late echoes of a room, for one channel: four damped combs into two all-passes.
class Room {
 public:
  struct Shape {
    /// Seconds to fall by 60 dB.
    float DecayTime = 1;
    /// From 0 to below 1: how much sooner the highs die. Below 0 they outlast the lows.
    float Damping = 0.35f;
    /// From 0 to 1: how much each echo is smeared.
    float Diffusion = 1;
    /// From 0 to 1: how close together the room's resonances lie.
    float Density = 1;
  };

  /// The time between two passes through the longest comb, in which the highs last longest.
  static double RoundTripSeconds(const Shape& shape);

  /// Rooms of different `spread`, in frames, echo apart from each other, as two ears need.
  explicit Room(int spread);
  void SetShape(const Shape& shape);
  /// The echoes alone.
  float Run(float input);

 private:
  struct Loop {
    explicit Loop(std::size_t length) : FullLength(length), Length(length), Line(length) {}
    std::size_t FullLength;
    std::size_t Length;
    DelayLine<float> Line;
    float Feedback = 0;
    float Damped = 0;
  };

  std::vector<Loop> _combs;
  std::vector<Loop> _allPasses;
  float _damping = 0;
};

}  // namespace Platform
