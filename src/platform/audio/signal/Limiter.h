#pragma once

#include <array>
#include <span>

#include "platform/audio/signal/Signal.h"

namespace Platform {

/// Lets no peak above a ceiling: the gain falls within 2 ms before it and recovers in 80 ms.
class Limiter {
 public:
  /// By how many frames the sound comes out later than it went in.
  static constexpr int Latency = 88;

  explicit Limiter(double ceilingDecibels) : _ceiling(GainOfDecibels(ceilingDecibels)) {}
  void Process(std::span<StereoFrame> frames);

 private:
  struct Waiting {
    StereoFrame Frame;
    float MostGain = 1;
  };

  void DuckBefore(float gain);

  float _ceiling;
  float _gain = 1;
  std::array<Waiting, Latency> _waiting;
  int _oldest = 0;
};

}  // namespace Platform
