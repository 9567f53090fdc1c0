#pragma once

#include "platform/fwd.h"
#include "platform/loop/Time.h"

namespace Tevo::Components::Utilities::Data {

/// Limits something to a rate, in real time that no setting of the clock disturbs.
class DelayedTickTimer {
 public:
  explicit DelayedTickTimer(float targetFPS) : TargetFPS(targetFPS) {}

  /// True when a frame is due.
  bool Tick() {
    const double now = Time::RealTime();
    DeltaTime = static_cast<float>(now - _lastFrame);
    const bool isDue = 1 / TargetFPS <= DeltaTime;
    if (isDue) _lastFrame = now;
    return isDue;
  }

  float TargetFPS;
  /// Seconds from the last due frame to the last Tick.
  float DeltaTime = 0;

 private:
  double _lastFrame = Time::RealTime();
};

}  // namespace Tevo::Components::Utilities::Data
