#pragma once

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Common::DateTimeExtensions {

/// Despite its name this converts to UTC, and schedules rely on it.
DateTime ToLocal(DateTime dateTime);
/// Today's local date at the UTC time of day of `dateTime`.
DateTime ToLocalToday(DateTime dateTime);
/// The day of `date` at the UTC time of day of `dateTime`.
DateTime ToLocalDate(DateTime dateTime, DateTime date);
/// The same time of day on the first such weekday, which may be the day itself.
DateTime GetNextWeekday(DateTime dateTime, DayOfWeek day);
/// The first multiple of `timeSpan` that is not earlier. A span of zero is an ArgumentError.
DateTime RoundUp(DateTime dateTime, TimeSpan timeSpan);
/// Whole years, with leap years counted as from the year 1. A span outside the calendar is an OutOfRangeError.
int GetYears(TimeSpan timeSpan);

}  // namespace Tevo::Common::DateTimeExtensions
