/*
 * Describes whether a time slot is running, which occurrence it is and when it starts and ends. A
 * default-made status means not happening, and giving the three values sets Happening.
 */
#pragma once

#include "meta/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// The scheduler's answer for a time slot.
struct TimeSlotStatus {
  // Only const here, as the type is still incomplete; the constexpr definition follows the class.
  static const TimeSlotStatus NotHappening;

  constexpr TimeSlotStatus() = default;
  constexpr TimeSlotStatus(int occurrence, DateTime startTime, DateTime endTime)
      : Happening(true), Occurrence(occurrence), StartTime(startTime), EndTime(endTime) {}
  bool operator==(const TimeSlotStatus&) const = default;

  bool Happening = false;
  /// Counts from 0.
  int Occurrence = 0;
  DateTime StartTime;
  DateTime EndTime;
};

inline constexpr TimeSlotStatus TimeSlotStatus::NotHappening{};

}  // namespace Tevo::Vaskor
