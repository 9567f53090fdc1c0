#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "platform/text/TimeSpan.h"

namespace Platform {

enum class DateTimeKind : std::uint8_t { Unspecified, Utc, Local };
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

/// A date and time of day from the year 1 to 9999, in ticks of 100 ns. Arithmetic stops at these ends.
/// Comparing and subtracting look at the ticks alone: bring both sides to one kind first.
class DateTime {
 public:
  constexpr DateTime() = default;
  /// Throws OutOfRangeError for a day or time that does not exist.
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
           DateTimeKind kind = DateTimeKind::Unspecified);
  static std::optional<DateTime> TryCreate(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                                           DateTimeKind kind = DateTimeKind::Unspecified);
  static constexpr DateTime FromTicks(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified) {
    DateTime time;
    time._ticks = ticks < 0 ? 0 : ticks > LastTick ? LastTick : ticks;
    time._kind = kind;
    return time;
  }
  static constexpr DateTime Min() { return {}; }
  static constexpr DateTime Max() { return FromTicks(LastTick); }
  /// 1970-01-01T00:00:00 UTC.
  static constexpr DateTime UnixEpoch() { return FromTicks(719'162 * TimeSpan::TicksPerDay, DateTimeKind::Utc); }
  static int DaysInMonth(int year, int month);
  /// In English; the month counts from 1.
  static std::string_view MonthName(int month);
  static std::string_view DayName(Platform::DayOfWeek day);

  constexpr std::int64_t Ticks() const { return _ticks; }
  constexpr DateTimeKind Kind() const { return _kind; }
  int Year() const;
  int Month() const;
  int Day() const;
  int DayOfYear() const;
  constexpr Platform::DayOfWeek DayOfWeek() const {
    return Platform::DayOfWeek((_ticks / TimeSpan::TicksPerDay + 1) % 7);
  }
  constexpr int Hour() const { return TimeOfDay().Hours(); }
  constexpr int Minute() const { return TimeOfDay().Minutes(); }
  constexpr int Second() const { return TimeOfDay().Seconds(); }
  constexpr TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(_ticks % TimeSpan::TicksPerDay); }
  /// Midnight at the start of the day.
  constexpr DateTime Date() const { return *this - TimeOfDay(); }

  /// The same ticks, marked as another kind.
  constexpr DateTime WithKind(DateTimeKind kind) const { return FromTicks(_ticks, kind); }
  /// By the clock's zone. An unspecified value counts as local.
  DateTime ToUniversalTime() const;
  /// By the clock's zone. An unspecified value counts as UTC.
  DateTime ToLocalTime() const;

  constexpr DateTime AddTicks(std::int64_t count) const { return *this + TimeSpan::FromTicks(count); }
  constexpr DateTime AddSeconds(double count) const { return *this + TimeSpan::FromSeconds(count); }
  constexpr DateTime AddMinutes(double count) const { return *this + TimeSpan::FromMinutes(count); }
  constexpr DateTime AddHours(double count) const { return *this + TimeSpan::FromHours(count); }
  constexpr DateTime AddDays(double count) const { return *this + TimeSpan::FromDays(count); }
  /// A day that the new month lacks becomes its last.
  DateTime AddMonths(std::int64_t count) const;
  DateTime AddYears(int count) const { return AddMonths(std::int64_t(12) * count); }

  /// "MM/dd/yyyy HH:mm:ss"
  std::string ToString() const;
  /// Writes the value as it is, whatever its kind, by a pattern of `yyyy yy`, `MMMM MMM MM M`, `dddd ddd dd d`, `HH H`,
  /// `mm m`, `ss s`, up to seven `f` for the fraction, or `F` for a fraction without zeros at its end (and without the
  /// point before it when nothing is left). Anything else, and what stands in single quotes, is copied.
  std::string ToString(std::string_view pattern) const;
  /// Reads a whole text that ToString would write with this pattern. The kind is unspecified.
  static std::optional<DateTime> TryParseExact(std::string_view text, std::string_view pattern);

  constexpr DateTime operator+(TimeSpan span) const {
    return FromTicks((TimeSpan::FromTicks(_ticks) + span).Ticks(), _kind);
  }
  constexpr DateTime operator-(TimeSpan span) const { return *this + -span; }
  constexpr TimeSpan operator-(DateTime earlier) const { return TimeSpan::FromTicks(_ticks - earlier._ticks); }
  constexpr DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  constexpr DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
  constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }
  constexpr std::strong_ordering operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }

 private:
  friend class TimeZone;

  static constexpr std::int64_t LastTick = 3'652'059 * TimeSpan::TicksPerDay - 1;

  std::int64_t _ticks = 0;
  DateTimeKind _kind = DateTimeKind::Unspecified;
  /// Set by a conversion to local time in the first round of an hour that the clocks repeat, so that it converts back.
  bool _isBeforeClocksGoBack = false;
};

}  // namespace Platform
