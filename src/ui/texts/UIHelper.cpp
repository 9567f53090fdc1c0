/*
 * Turns time spans into localized texts and wraps text in colour and link tags. The countdown
 * functions split a span into four units, clear those too small to show, and compare the result
 * with the previous span's before formatting anything. The plainer FormatTime overloads skip that
 * comparison and pass days, hours and minutes to a key.
 */
#include "ui/texts/UIHelper.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "ui/texts/Localization.h"

namespace Tevo::Vaskor::UIHelper {

namespace {

/// Days, hours, minutes and seconds.
using TimeUnits = std::array<int, 4>;

// Cuts off smaller units without rounding: 1 day, 2 hours, 3 minutes and 4 seconds at FourDigits
// becomes 1, 2, 0, 0. For a zero span the search ends at 4, and the limit of 4 keeps the fill
// inside the array.
TimeUnits ShownUnits(TimeSpan span, TimeFormatPrecision precision) {
  TimeUnits units{span.Days(), span.Hours(), span.Minutes(), span.Seconds()};
  const auto first = std::ranges::find_if(units, [](int unit) { return unit != 0; }) - units.begin();
  std::fill(units.begin() + std::min<int>(first + static_cast<int>(precision) + 1, 4), units.end(), 0);
  return units;
}

// With two units, anything below a day uses hours and minutes, so five minutes is shown with zero
// hours.
std::string_view TimeKey(int firstUnit, int precision) {
  constexpr std::string_view OneUnit[] = {"ui.time.days", "ui.time.hours", "ui.time.minutes", "ui.time.seconds"};
  if (precision == 0) return OneUnit[firstUnit];
  if (precision == 1) return firstUnit == 0 ? "ui.time.daysHours" : "ui.time.hoursMinutes";
  return "ui.time.daysHoursMinutes";
}

std::string FormatSpan(std::string_view key, TimeSpan span) {
  return Localization::Instance().FormatString(key, span.Days(), span.Hours(), span.Minutes());
}

}  // namespace

std::optional<std::string> TryFormatTime(TimeSpan previous, TimeSpan current, TimeFormatPrecision maxPrecision,
                                         TimeFormatPrecision minPrecision) {
  const TimeUnits units = ShownUnits(current, maxPrecision);
  const bool hasPrevious = previous != TimeSpan::Min() && previous != TimeSpan::Max();
  // Only shown units count: at FourDigits, going from 1 h 5 min 59 s to 1 h 5 min 58 s yields no
  // new text.
  if (hasPrevious && ShownUnits(previous, maxPrecision) == units) return std::nullopt;

  // Stops at 3 even when all units are zero, so that a finished countdown still has a valid index
  // for TimeKey.
  int first = 0;
  while (first < 3 && units[first] < 1) ++first;
  // 3 - first is the number of units below the leading one. If a maximum of FourDigits needs one
  // more unit, minutes can supply it but seconds cannot, and the minimum applies.
  const int precision = static_cast<int>(3 - first >= static_cast<int>(maxPrecision) ? maxPrecision : minPrecision);
  return Localization::Instance().FormatString(TimeKey(first, precision), units[0], units[1], units[2], units[3]);
}

std::optional<std::string> TryFormatTimeFourDigits(TimeSpan previous, TimeSpan current) {
  return TryFormatTime(previous, current, TimeFormatPrecision::FourDigits, TimeFormatPrecision::FourDigits);
}

std::string FormatTime(TimeSpan span) {
  return FormatSpan(span.Days() < 1 ? "ui.time.hoursMinutes" : "ui.time.daysHoursMinutes", span);
}

// Rounding up makes 59.2 seconds read as one minute instead of zero.
std::string FormatTime(float seconds) { return FormatTime(TimeSpan::FromSeconds(std::ceil(seconds))); }

std::string FormatTime(float seconds, std::string_view formatKey) {
  return FormatSpan(formatKey, TimeSpan::FromSeconds(std::ceil(seconds)));
}

std::string ColorText(std::string_view text, Color color) {
  return Format("<color=#{0}>{1}</color>", ToHexRgba(color), text);
}

std::string FormatLink(std::string_view address, std::string_view name) {
  return Format("<link={0}>{1}</link>", address, name);
}

}  // namespace Tevo::Vaskor::UIHelper
