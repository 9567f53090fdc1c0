/*
 * Registers the date, time span and weekday types with the type builder; dates are written as UTC
 * text and read back as local time.
 */
#include "platform/text/TextTypes.h"

#include "platform/text/DateTime.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr std::string_view AuthoredDate = "yyyy-MM-dd'T'HH:mm:ss.FFFFFFF'Z'";

// Text that does not fit the pattern gives nullopt, so a malformed date is not mistaken for a real
// one.
std::optional<DateTime> ParseDate(std::string_view text) {
  const std::optional<DateTime> time = DateTime::TryParseExact(text, AuthoredDate);
  return time ? std::optional(time->ToLocalTime()) : std::nullopt;
}

// The conversion must come first, because the pattern ends in a fixed Z whatever kind of time the
// value holds.
std::string PrintDate(DateTime time) { return time.ToUniversalTime().ToString(AuthoredDate); }

}  // namespace

void RegisterTextTypes() {
  Register<DateTime>([](TypeBuilder<DateTime>& type) { type.TextForm<ParseDate, PrintDate>(); });
  Register<TimeSpan>([](TypeBuilder<TimeSpan>& type) { type.CopiedWhole(); });
  using enum DayOfWeek;
  RegisterEnum<DayOfWeek>({{"Sunday", Sunday},
                           {"Monday", Monday},
                           {"Tuesday", Tuesday},
                           {"Wednesday", Wednesday},
                           {"Thursday", Thursday},
                           {"Friday", Friday},
                           {"Saturday", Saturday}});
}

}  // namespace Platform
