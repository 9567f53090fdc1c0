/*
 * Turns ticks into calendar fields and back, with the calendar of std::chrono. A value is a count
 * of ticks from the first day of year 1; TryCreate checks the fields and builds that count, while
 * Year, Month and Day divide it again. Conversions between zones are left to the zone that Clock
 * reports. The text form of TimeSpan is written here too.
 */
#include "platform/text/DateTime.h"

#include <algorithm>
#include <chrono>

#include "platform/base/Errors.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"

namespace Platform {
namespace {

namespace chrono = std::chrono;

constexpr int LastYear = 9999;
constexpr chrono::sys_days FirstDay = chrono::year(1) / 1 / 1;

// Ticks are never negative, so the division drops the time of day and leaves whole days since
// FirstDay.
chrono::year_month_day CalendarDay(DateTime time) {
  return FirstDay + chrono::days(time.Ticks() / TimeSpan::TicksPerDay);
}

bool IsWithin(int value, int first, int last) { return value >= first && value <= last; }

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) {
  const std::optional<DateTime> time = TryCreate(year, month, day, hour, minute, second, kind);
  if (!time)
    throw OutOfRangeError(Format("There is no {0}-{1}-{2} {3}:{4}:{5}.", year, month, day, hour, minute, second));
  *this = *time;
}

std::optional<DateTime> DateTime::TryCreate(int year, int month, int day, int hour, int minute, int second,
                                            DateTimeKind kind) {
  // The month is checked before DaysInMonth is asked about it. 29 February 1900 fails here, as
  // that month has 28 days.
  if (!IsWithin(year, 1, LastYear) || !IsWithin(month, 1, 12) || !IsWithin(day, 1, DaysInMonth(year, month)))
    return std::nullopt;
  if (!IsWithin(hour, 0, 23) || !IsWithin(minute, 0, 59) || !IsWithin(second, 0, 59)) return std::nullopt;
  const chrono::days days = chrono::sys_days(chrono::year(year) / month / day) - FirstDay;
  return FromTicks(days.count() * TimeSpan::TicksPerDay, kind).AddHours(hour).AddMinutes(minute).AddSeconds(second);
}

int DateTime::DaysInMonth(int year, int month) { return unsigned((chrono::year(year) / month / chrono::last).day()); }

int DateTime::Year() const { return int(CalendarDay(*this).year()); }
int DateTime::Month() const { return unsigned(CalendarDay(*this).month()); }
int DateTime::Day() const { return unsigned(CalendarDay(*this).day()); }
int DateTime::DayOfYear() const { return (*this - DateTime(Year(), 1, 1)).Days() + 1; }

DateTime DateTime::ToUniversalTime() const { return Clock::Zone().ToUniversal(*this); }
DateTime DateTime::ToLocalTime() const { return Clock::Zone().ToLocal(*this); }

// Counts in months since January of year 1. For 31 January 2023 plus one, monthsBefore is 2022 *
// 12 + 0 = 24264; 24265 gives year 2023 and month 2, and the day drops from 31 to 28.
DateTime DateTime::AddMonths(std::int64_t count) const {
  constexpr int MonthsInAll = 12 * LastYear;
  const int monthsBefore = (Year() - 1) * 12 + Month() - 1;
  // Both limits are tested on the 64-bit count, so the cast to int below cannot overflow.
  if (count < -monthsBefore) return Min().WithKind(_kind);
  if (count >= MonthsInAll - monthsBefore) return Max().WithKind(_kind);
  const int months = monthsBefore + static_cast<int>(count);
  const int year = months / 12 + 1;
  const int month = months % 12 + 1;
  return DateTime(year, month, std::min(Day(), DaysInMonth(year, month))).WithKind(_kind) + TimeOfDay();
}

// One day, two hours, three minutes and 4.5 seconds become "1.02:03:04.5000000". The days and the
// fraction are left out when they are zero.
std::string TimeSpan::ToString() const {
  if (_ticks < 0) return "-" + (-*this).ToString();
  std::string text = Days() > 0 ? Format("{0}.", Days()) : "";
  text += Format("{0:00}:{1:00}:{2:00}", Hours(), Minutes(), Seconds());
  if (const std::int64_t fraction = _ticks % TicksPerSecond) text += Format(".{0:D7}", fraction);
  return text;
}

}  // namespace Platform
