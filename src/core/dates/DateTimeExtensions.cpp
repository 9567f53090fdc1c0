/*
 * Moves and rounds dates by plain arithmetic on days and ticks.
 */
#include "core/dates/DateTimeExtensions.h"

#include "platform/base/Errors.h"
#include "platform/text/Clock.h"

namespace Tevo::Common::DateTimeExtensions {

DateTime ToLocal(DateTime dateTime) { return dateTime.ToUniversalTime(); }

DateTime ToLocalToday(DateTime dateTime) { return ToLocalDate(dateTime, Clock::Today()); }

DateTime ToLocalDate(DateTime dateTime, DateTime date) { return date.Date() + dateTime.ToUniversalTime().TimeOfDay(); }

DateTime GetNextWeekday(DateTime dateTime, DayOfWeek day) {
  // Adding 7 keeps the difference from going negative. From Friday to Monday it is (1 + 7 - 5) % 7
  // = 3 days, and from Monday to Monday 7 % 7 = 0.
  return dateTime.AddDays((static_cast<int>(day) + 7 - static_cast<int>(dateTime.DayOfWeek())) % 7);
}

DateTime RoundUp(DateTime dateTime, TimeSpan timeSpan) {
  const std::int64_t step = timeSpan.Ticks();
  if (step == 0) throw ArgumentError("Attempted to divide by zero.");
  // Taking off one tick leaves exact multiples in place: with a step of 10, tick 21 gives 30 / 10
  // * 10 = 30, but tick 20 gives 29 / 10 * 10 = 20.
  const TimeSpan almostNext = TimeSpan::FromTicks(dateTime.Ticks() - 1) + timeSpan;
  return DateTime::FromTicks(almostNext.Ticks() / step * step, dateTime.Kind());
}

int GetYears(TimeSpan timeSpan) {
  const DateTime end = DateTime::Min() + timeSpan;
  if (end.Ticks() != timeSpan.Ticks()) throw OutOfRangeError("The span lies outside the calendar.");
  // The calendar starts in year 1, so 365 days end in year 2 and count as one year.
  return end.Year() - 1;
}

}  // namespace Tevo::Common::DateTimeExtensions
