/*
 * Turns time spans into text: a worded length that leaves out empty parts, and a clock whose
 * fields are picked from the whole trial.
 */
#include "screens/worldmap/cities/TrialTexts.h"

#include <algorithm>

#include "platform/text/Format.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

std::string TrialTexts::Duration(TimeSpan duration) {
  const auto part = [](int number, const char* key) -> std::string {
    // A length of 1 hour and 0 minutes gives the hour text alone, and one under a minute gives an
    // empty string.
    if (number <= 0) return "";
    return LocalizationHelper::GetCountedText(key, number) + " ";
  };
  return part(duration.Days(), DayPluralKey) + part(duration.Hours(), HourPluralKey) +
         part(duration.Minutes(), MinutePluralKey);
}

std::string TrialTexts::Countdown(TimeSpan remaining, TimeSpan duration) {
  // The whole duration picks the format, so the clock keeps its fields as it runs down: a trial of
  // 2 hours with 59 seconds left reads 00:00:59.
  const char* format = duration.Days() > 0    ? "{0:00}.{1:00}:{2:00}:{3:00}"
                       : duration.Hours() > 0 ? "{1:00}:{2:00}:{3:00}"
                                              : "{2:00}:{3:00}";
  // A trial that is over stays at zero instead of counting into negative numbers.
  const TimeSpan left = std::max(remaining, TimeSpan());
  return Format(format, left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

}  // namespace Tevo::Vaskor
