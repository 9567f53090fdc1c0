/*
 * Converts between UTC and wall-clock time by asking ICU for the offset in force at a given
 * moment. Copies of a zone share one immutable set of rules. Going to local time marks a value
 * from the first pass of a repeated hour, and going back reads that mark, so the round trip
 * returns to the right hour.
 */
#include "platform/text/TimeZone.h"

#include <unicode/locid.h>
#include <unicode/timezone.h>

#include "platform/text/IcuText.h"

namespace Platform {

struct TimeZone::Rules {
  struct Offsets {
    std::int32_t Standard = 0;  // Milliseconds, as is the next.
    std::int32_t Saving = 0;
  };

  explicit Rules(icu::TimeZone* adopted) : Zone(adopted) {}

  Offsets OffsetsAt(DateTime time) const {
    Offsets offsets;
    UErrorCode status = U_ZERO_ERROR;
    // Cutting off the fraction of a second hands ICU a whole number of milliseconds.
    const DateTime wholeSeconds = time.AddTicks(-(time.Ticks() % TimeSpan::TicksPerSecond));
    Zone->getOffset((wholeSeconds - DateTime::UnixEpoch()).TotalMilliseconds(), time.Kind() != DateTimeKind::Utc,
                    offsets.Standard, offsets.Saving, status);
    return offsets;
  }

  std::unique_ptr<const icu::TimeZone> Zone;
};

std::optional<TimeZone> TimeZone::Find(std::string_view id) {
  auto rules = std::make_shared<Rules>(icu::TimeZone::createTimeZone(ToIcu(id)));
  // ICU answers an id it does not recognise with its unknown zone, not with null.
  if (*rules->Zone == icu::TimeZone::getUnknown()) return std::nullopt;
  return TimeZone(std::move(rules));
}

const TimeZone& TimeZone::OfSystem() {
  static const TimeZone zone(std::make_shared<Rules>(icu::TimeZone::createDefault()));
  return zone;
}

std::string TimeZone::StandardName() const {
  icu::UnicodeString name;
  return FromIcu(_rules->Zone->getDisplayName(false, icu::TimeZone::LONG, icu::Locale::getEnglish(), name));
}

TimeSpan TimeZone::BaseUtcOffset() const { return TimeSpan::FromMilliseconds(_rules->Zone->getRawOffset()); }

TimeSpan TimeZone::UtcOffset(DateTime time) const {
  const Rules::Offsets offsets = _rules->OffsetsAt(time);
  return TimeSpan::FromMilliseconds(offsets.Standard + offsets.Saving);
}

// The two ends of time mean "never" and "for ever". They stay what they are in every zone, or a stored "never" would
// come back as some hour of the year 1.
static bool IsEndOfTime(DateTime time) { return time == DateTime::Min() || time == DateTime::Max(); }

DateTime TimeZone::ToLocal(DateTime time) const {
  if (time.Kind() == DateTimeKind::Local) return time;
  if (IsEndOfTime(time)) return time.WithKind(DateTimeKind::Local);
  const TimeSpan offset = UtcOffset(time.WithKind(DateTimeKind::Utc));
  DateTime local = (time + offset).WithKind(DateTimeKind::Local);
  // When Copenhagen leaves summer time, 00:30 UTC becomes 02:30 with an offset of two hours, yet
  // 02:30 read as local time gives one hour. The mismatch marks the earlier of the two.
  local._isBeforeClocksGoBack = UtcOffset(local) != offset;
  return local;
}

DateTime TimeZone::ToUniversal(DateTime time) const {
  if (time.Kind() == DateTimeKind::Utc || IsEndOfTime(time)) return time.WithKind(DateTimeKind::Utc);
  // The same clock time a day earlier still has the summer offset, so the marked 02:30 gives 00:30
  // UTC again.
  const TimeSpan offset = UtcOffset(time._isBeforeClocksGoBack ? time.AddDays(-1) : time);
  return (time - offset).WithKind(DateTimeKind::Utc);
}

}  // namespace Platform
