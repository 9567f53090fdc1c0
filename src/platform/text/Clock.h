#pragma once

#include <cstdint>
#include <string_view>

#include "platform/text/DateTime.h"
#include "platform/text/TimeZone.h"

namespace Platform {

/// The calendar clock: the machine's, or the newest living ManualClock. Any thread may read it.
class Clock {
 public:
  static DateTime UtcNow();
  static DateTime Now();
  static DateTime Today() { return Now().Date(); }
  static TimeZone Zone();
  /// Milliseconds since some start. It never goes back, also when the clock is set.
  static std::int64_t TickCount();
};

/// Takes the place of the machine's clock for as long as it lives, and moves only when told to.
class ManualClock {
 public:
  /// Throws ArgumentError for an unknown zone.
  explicit ManualClock(DateTime utcNow, std::string_view zoneId = "UTC");
  ManualClock(const ManualClock&) = delete;
  ~ManualClock();

  /// Lets time pass, on the tick counter too.
  void Advance(TimeSpan span);
  /// Sets the clock as a player could: the tick counter does not notice.
  void SetUtcNow(DateTime utcNow);
  void SetZone(std::string_view zoneId);

 private:
  friend Clock;

  DateTime _utcNow;
  TimeZone _zone;
  TimeSpan _uptime = TimeSpan::FromHours(1);
};

}  // namespace Platform
