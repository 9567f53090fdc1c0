/*
 * Keeps a duration as one signed 64-bit tick count, with conversions from and to larger units. The
 * factories for fractional counts share one rounding routine, and arithmetic saturates at both
 * limits. The stored count is never the lowest int64, so negation, and the subtraction built on
 * it, cannot overflow.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <limits>
#include <string>

namespace Platform {

/// A signed length of time in ticks of 100 ns. Sums and conversions stop at Min and Max instead of overflowing.
class TimeSpan {
 public:
  static constexpr std::int64_t TicksPerMillisecond = 10'000;
  static constexpr std::int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
  static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
  static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
  static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

  constexpr TimeSpan() = default;
  // The lowest int64 is raised by one tick, since its negation would not fit.
  static constexpr TimeSpan FromTicks(std::int64_t ticks) { return TimeSpan(ticks < -MostTicks ? -MostTicks : ticks); }
  static constexpr TimeSpan FromMilliseconds(double count) { return FromUnits(count, TicksPerMillisecond); }
  static constexpr TimeSpan FromSeconds(double count) { return FromUnits(count, TicksPerSecond); }
  static constexpr TimeSpan FromMinutes(double count) { return FromUnits(count, TicksPerMinute); }
  static constexpr TimeSpan FromHours(double count) { return FromUnits(count, TicksPerHour); }
  static constexpr TimeSpan FromDays(double count) { return FromUnits(count, TicksPerDay); }
  static constexpr TimeSpan Max() { return TimeSpan(MostTicks); }
  static constexpr TimeSpan Min() { return -Max(); }

  constexpr std::int64_t Ticks() const { return _ticks; }

  // The parts as a clock would show them; each has the sign of the span.
  constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
  // Division drops the smaller units before the remainder is taken, and both truncate towards
  // zero: minus 90 minutes gives Hours -1 and Minutes -30.
  constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
  constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
  constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(_ticks / TicksPerMillisecond % 1000); }

  constexpr double TotalDays() const { return static_cast<double>(_ticks) / TicksPerDay; }
  constexpr double TotalMinutes() const { return static_cast<double>(_ticks) / TicksPerMinute; }
  constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
  constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / TicksPerMillisecond; }

  /// "[-][d.]hh:mm:ss[.fffffff]"
  std::string ToString() const;

  constexpr TimeSpan operator-() const { return TimeSpan(-_ticks); }
  constexpr TimeSpan operator+(TimeSpan other) const {
    // The limits are tested before adding, because signed overflow is undefined. Each test
    // subtracts on the side where the difference itself stays in range.
    if (other._ticks > 0 && _ticks > MostTicks - other._ticks) return Max();
    if (other._ticks < 0 && _ticks < -MostTicks - other._ticks) return Min();
    return TimeSpan(_ticks + other._ticks);
  }
  constexpr TimeSpan operator-(TimeSpan other) const { return *this + -other; }
  constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  constexpr auto operator<=>(const TimeSpan&) const = default;

 private:
  static constexpr std::int64_t MostTicks = std::numeric_limits<std::int64_t>::max();

  constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}

  /// Whole units are counted as integers, so that they stay exact over thousands of years.
  static constexpr TimeSpan FromUnits(double count, std::int64_t unit) {
    // Negative counts are mirrored, so halves of a tick round away from zero on both sides.
    if (count < 0) return -FromUnits(-count, unit);
    // Only NaN differs from itself. It becomes a zero span here, as casting it to an integer below
    // would be undefined.
    if (count != count) return {};
    // Catches infinity too. Below this quotient, whole * unit plus one more full unit from
    // rounding still fits.
    if (count >= static_cast<double>(MostTicks / unit)) return Max();
    const auto whole = static_cast<std::int64_t>(count);
    // For 1.5 seconds whole is 1, so 10,000,000 ticks plus 0.5 * 10,000,000 gives 15,000,000. The
    // added 0.5 rounds the remainder to the nearest tick.
    return TimeSpan(whole * unit + static_cast<std::int64_t>((count - whole) * unit + 0.5));
  }

  std::int64_t _ticks = 0;
};

}  // namespace Platform
