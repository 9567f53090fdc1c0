#pragma once

#include "platform/text/TimeZone.h"

namespace Platform {

/// Takes the place of the zone of the clock, the machine's or a manual one, for as long as it lives.
class ManualZone {
 public:
  explicit ManualZone(TimeZone zone);
  ManualZone(const ManualZone&) = delete;
  ~ManualZone();

  /// That of the newest one that lives.
  static std::optional<TimeZone> Current();

 private:
  const TimeZone _zone;
};

}  // namespace Platform
