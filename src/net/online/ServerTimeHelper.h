#pragma once

#include "net/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Common {

/// The backend's clock, in local time: the device's clock plus the difference that was last measured.
class ServerTimeHelper {
 public:
  static constexpr float UpdateFrequencySeconds = 1;

  /// Steps once in a second of game time. The smallest date until the first step or synchronisation.
  DateTime CurrentServerTime() const { return _currentServerTime; }
  void UpdateServerTime(DateTime serverTime);
  /// Once a frame.
  void UpdateHelper();

 private:
  DateTime _currentServerTime;
  TimeSpan _lastSyncedDifference;
  float _updateTimer = 0;
};

}  // namespace Tevo::Common
