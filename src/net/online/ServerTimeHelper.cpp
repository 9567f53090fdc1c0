/*
 * Carries the server's time forward between synchronisations by adding a stored difference to the
 * device's clock.
 */
#include "net/online/ServerTimeHelper.h"

#include "platform/loop/Time.h"
#include "platform/text/Clock.h"

namespace Tevo::Common {

void ServerTimeHelper::UpdateServerTime(DateTime serverTime) {
  _currentServerTime = serverTime;
  // With the server at 12:00:05 and the device at 12:00:00 this is five seconds.
  _lastSyncedDifference = serverTime - Clock::Now();
}

void ServerTimeHelper::UpdateHelper() {
  _updateTimer += Time::DeltaTime();
  if (_updateTimer < UpdateFrequencySeconds) return;
  _updateTimer = 0;
  // Computed afresh from the clock, so the time that the timer's reset drops does not add up.
  _currentServerTime = Clock::Now() + _lastSyncedDifference;
}

}  // namespace Tevo::Common
