#pragma once

#include <cstdint>
#include <optional>

#include "platform/events/Action.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor {

/// The stopwatch of one start-up step. It stands still while the application has no focus.
class StepTimer : public Listener {
 public:
  /// From now on it follows the focus.
  void WatchFocus();
  void Restart();
  void Start();
  void Stop();
  std::int64_t ElapsedMilliseconds() const;

 private:
  void HandleOnApplicationFocus(bool focus) { focus ? Start() : Stop(); }

  double _earlierSeconds = 0;
  std::optional<double> _runningSince;
};

}  // namespace Tevo::Vaskor
