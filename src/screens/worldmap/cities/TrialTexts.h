#pragma once

#include <string>

#include "platform/text/TimeSpan.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// The times of a city that is tried for an advert, as texts.
namespace TrialTexts {

inline constexpr const char* DayPluralKey = "ui.time.dayPlural";
inline constexpr const char* HourPluralKey = "ui.time.hourPlural";
inline constexpr const char* MinutePluralKey = "ui.time.minutePlural";

/// "1 day 1 hour ", with a space after each part.
std::string Duration(TimeSpan duration);
/// "00.23:59:59", "01:59:59" or "29:59", by how long the whole trial is.
std::string Countdown(TimeSpan remaining, TimeSpan duration);

}  // namespace TrialTexts

}  // namespace Tevo::Vaskor
