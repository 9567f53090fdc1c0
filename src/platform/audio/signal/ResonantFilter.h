#pragma once

#include "platform/audio/signal/Signal.h"

namespace Platform {

/// A two-pole state-variable filter for one channel. It stays stable while its cutoff moves.
class ResonantFilter {
 public:
  struct Bands {
    double Low, Middle, High;
  };

  ResonantFilter() = default;
  ResonantFilter(double cutoff, double resonance) { Tune(cutoff, resonance); }

  /// The cutoff is in Hz; the resonance is the gain there, about 0.7 for no peak.
  void Tune(double cutoff, double resonance) {
    _step = std::tan(FullTurn / 2 * std::clamp(cutoff, 10.0, 20000.0) / MixRate);
    _damping = 1 / resonance;
    _scale = 1 / (1 + _step * (_step + _damping));
  }

  Bands Run(double input) {
    const double high = (input - _low - (_step + _damping) * _middle) * _scale;
    const double middle = _step * high + _middle;
    const double low = _step * middle + _low;
    _middle = _step * high + middle;
    _low = _step * middle + low;
    return {low, middle * _damping, high};
  }

 private:
  double _step = 0;
  double _damping = 1;
  double _scale = 1;
  double _low = 0;
  double _middle = 0;
};

}  // namespace Platform
