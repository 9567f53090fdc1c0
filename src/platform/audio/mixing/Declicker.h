#pragma once

#include <span>

#include "platform/audio/signal/Signal.h"

namespace Platform {

/// Turns a jump in a signal, which would click, into a slope of a few milliseconds.
class Declicker {
 public:
  /// The next frames begin lower by `drop` than they would have gone on.
  void Bridge(StereoFrame drop) { _rest += drop; }

  void Process(std::span<StereoFrame> frames) {
    constexpr float KeptPerFrame = 0.98f;
    if (_rest.Peak() < 1e-6f) {
      _rest = {};
      return;
    }
    for (StereoFrame& frame : frames) {
      frame += _rest;
      _rest = _rest * KeptPerFrame;
    }
  }

  void Forget() { _rest = {}; }

 private:
  StereoFrame _rest;
};

}  // namespace Platform
