/*
 * Measures time as a sum of finished stretches plus the one now running, where an empty
 * `_runningSince` means stopped. Focus changes call `Start` and `Stop`.
 */
#include "startup/runner/StepTimer.h"

#include <cmath>

#include "device/ApplicationLifecycleManager.h"
#include "platform/loop/Time.h"

namespace Tevo::Vaskor {

void StepTimer::WatchFocus() {
  Event<bool>& onFocus = ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent;
  // Removed first, so watching twice leaves one handler.
  onFocus.Remove(this, &StepTimer::HandleOnApplicationFocus);
  onFocus.Add(this, &StepTimer::HandleOnApplicationFocus);
}

void StepTimer::Restart() {
  _earlierSeconds = 0;
  _runningSince = Time::RealTime();
}

void StepTimer::Start() {
  // Keeps the earlier start when already running, or the time since then would be lost.
  if (!_runningSince) _runningSince = Time::RealTime();
}

void StepTimer::Stop() {
  if (_runningSince) _earlierSeconds += Time::RealTime() - *_runningSince;
  _runningSince.reset();
}

std::int64_t StepTimer::ElapsedMilliseconds() const {
  // Can be read while running: 1.5 seconds stored and 0.25 running give 1750.
  return std::llround(1000 * (_earlierSeconds + (_runningSince ? Time::RealTime() - *_runningSince : 0)));
}

}  // namespace Tevo::Vaskor
