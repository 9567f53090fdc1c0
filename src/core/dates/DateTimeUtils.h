#pragma once

#include <string>
#include <string_view>

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Components::Utilities::DateTimeUtilities::DateTimeUtils {

inline constexpr int TicksPerSecond = TimeSpan::TicksPerSecond;
inline constexpr int TicksPerMillisecond = TimeSpan::TicksPerMillisecond;
inline constexpr int NanosecondsPerTicks = 100;
/// What a failed parse gives.
inline constexpr DateTime FallbackDateTime = DateTime::UnixEpoch();

/// In UTC and with nine decimals: "2021-03-04T05:06:07.123456700Z".
std::string ToStringRFC3339(DateTime time);
/// The text must name its zone; the result is UTC.
bool TryParseRFC3339(std::string_view timestamp, DateTime& parsedDateTime);
/// Reads "Thu, 04 Mar 2021 05:06:07 GMT". The weekday must be there; the zone is taken to be UTC whatever it says.
bool TryParseRFC822(std::string_view timestamp, DateTime& parsedDateTime);
/// By the local wall clock, so the zone's offset is included.
double TotalSecondsSinceEpoch();

}  // namespace Tevo::Components::Utilities::DateTimeUtilities::DateTimeUtils
