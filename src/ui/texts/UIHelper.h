#pragma once

#include <optional>
#include <string>

#include "platform/maths/Color.h"
#include "platform/text/TimeSpan.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor::UIHelper {

/// How many units are shown: one to four of days, hours, minutes and seconds, from the first that is not zero.
enum class TimeFormatPrecision { TwoDigits, FourDigits, SixDigits, EightDigits };

/// `nullopt` when `previous` would show the same units, so that a countdown rewrites its label only when it must. The
/// smallest and the largest span mean that there is no previous one.
std::optional<std::string> TryFormatTime(TimeSpan previous, TimeSpan current, TimeFormatPrecision maxPrecision,
                                         TimeFormatPrecision minPrecision);
std::optional<std::string> TryFormatTimeFourDigits(TimeSpan previous, TimeSpan current);

/// Hours and minutes, and days where there are any. Seconds are rounded up.
std::string FormatTime(TimeSpan span);
std::string FormatTime(float seconds);
/// The key's text gets days, hours and minutes.
std::string FormatTime(float seconds, std::string_view formatKey);

std::string ColorText(std::string_view text, Color color);
std::string FormatLink(std::string_view address, std::string_view name);

}  // namespace Tevo::Vaskor::UIHelper
