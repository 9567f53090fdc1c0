/*
 * Checks calendar dates, spans, exact patterns, time zones and a replaceable clock. Arithmetic
 * that leaves the range stops at its ends, while impossible dates are refused. Conversions between
 * local and universal time are tried around the hours that daylight saving skips and repeats.
 */
#include <gtest/gtest.h>

#include "platform/base/Errors.h"
#include "platform/text/Clock.h"
#include "platform/text/DateTime.h"

namespace Platform {
namespace {

// Each F writes a digit only where needed, and the point goes too when the fraction is zero.
constexpr std::string_view Stored = "yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFF'Z'";

TEST(DateTime, KnowsTheCalendar) {
  const DateTime leapDay(2024, 2, 29, 13, 5, 9);
  EXPECT_EQ(leapDay.ToString("dddd, d MMM yy H:mm:ss"), "Thursday, 29 Feb 24 13:05:09");
  // 31 days of January and 29 of February make 60.
  EXPECT_EQ(leapDay.DayOfYear(), 60);
  EXPECT_EQ(leapDay.AddYears(1), DateTime(2025, 2, 28, 13, 5, 9));
  EXPECT_EQ(leapDay.AddMonths(-2).Date(), DateTime(2023, 12, 29));
  EXPECT_EQ(DateTime::UnixEpoch(), DateTime(1970, 1, 1));
  // 2100 is divisible by 100 but not by 400, so it has no 29 February.
  EXPECT_THROW(DateTime(2100, 2, 29), OutOfRangeError);
}

TEST(DateTime, ArithmeticStopsAtTheEndsOfTime) {
  EXPECT_EQ(DateTime(2000, 1, 1).AddDays(1e300).ToString(Stored), "9999-12-31T23:59:59.9999999Z");
  EXPECT_EQ(DateTime(2000, 1, 1) - TimeSpan::Max(), DateTime::Min());
  EXPECT_EQ(DateTime(2000, 1, 1).AddYears(8000), DateTime::Max());
  EXPECT_EQ(TimeSpan::Min() - TimeSpan::FromDays(1), TimeSpan::Min());
  // 93784.5 s is 86400 + 7200 + 180 + 4.5: one day, 2 h, 3 min and 4.5 s.
  EXPECT_EQ(TimeSpan::FromSeconds(-93784.5).ToString(), "-1.02:03:04.5000000");
}

TEST(DateTime, ReadsExactlyWhatAPatternWrites) {
  for (const char* text : {"2021-03-04T05:06:07Z", "2021-03-04T05:06:07.05Z", "0001-01-01T00:00:00.0000001Z"})
    EXPECT_EQ(DateTime::TryParseExact(text, Stored).value().ToString(Stored), text);
  // Refused in turn: no text, no Z, a one-digit month, 30 February, hour 24, an eighth decimal and
  // a trailing space.
  for (const char* text : {"", "2021-03-04T05:06:07", "2021-3-04T05:06:07Z", "2021-02-30T05:06:07Z",
                           "2021-03-04T24:06:07Z", "2021-03-04T05:06:07.12345678Z", "2021-03-04T05:06:07Z "})
    EXPECT_FALSE(DateTime::TryParseExact(text, Stored)) << text;
  EXPECT_EQ(DateTime::TryParseExact("Sun, 06 Nov 1994 08:49:37 GMT", "ddd, dd MMM yyyy HH:mm:ss 'GMT'"),
            DateTime(1994, 11, 6, 8, 49, 37));
}

TEST(TimeZone, FollowsDaylightSaving) {
  const TimeZone zone = TimeZone::Find("Europe/Copenhagen").value();
  EXPECT_EQ(zone.StandardName(), "Central European Standard Time");
  EXPECT_EQ(zone.BaseUtcOffset(), TimeSpan::FromHours(1));
  EXPECT_EQ(zone.ToLocal(DateTime(2026, 3, 29, 0, 59)), DateTime(2026, 3, 29, 1, 59));
  EXPECT_EQ(zone.ToLocal(DateTime(2026, 3, 29, 1, 0)), DateTime(2026, 3, 29, 3, 0));
  // 2:30 does not exist on this day and 2:30 in October comes twice; both are read with the
  // standard offset of one hour.
  EXPECT_EQ(zone.ToUniversal(DateTime(2026, 3, 29, 2, 30)), DateTime(2026, 3, 29, 1, 30)) << "skipped";
  EXPECT_EQ(zone.ToUniversal(DateTime(2026, 10, 25, 2, 30)), DateTime(2026, 10, 25, 1, 30)) << "repeated";
  // Both times show 2:30 locally, so what ToLocal returns must remember which round it came from.
  for (const DateTime utc : {DateTime(2026, 10, 25, 0, 30), DateTime(2026, 10, 25, 1, 30)})
    EXPECT_EQ(zone.ToUniversal(zone.ToLocal(utc)), utc) << "both rounds of the repeated hour";
  // Universal time would lie an hour before Min, which cannot be held, yet the round trip must
  // return Min.
  EXPECT_EQ(zone.ToLocal(zone.ToUniversal(DateTime::Min())), DateTime::Min());
  EXPECT_FALSE(TimeZone::Find("Europe/Atlantis"));
}

TEST(Clock, AManualClockRulesWhileItLives) {
  {
    ManualClock clock(DateTime(2001, 1, 1, 2, 0), "GMT-03:30");
    const std::int64_t start = Clock::TickCount();
    clock.Advance(TimeSpan::FromMinutes(1));
    // 02:01 less 3:30 is 22:31 on the day before.
    EXPECT_EQ(Clock::Now(), DateTime(2000, 12, 31, 22, 31));
    EXPECT_EQ(Clock::Now().ToUniversalTime(), Clock::UtcNow());
    clock.SetUtcNow(DateTime(1999, 1, 1));
    // Setting the time back leaves the tick count alone; only the minute advanced is in it.
    EXPECT_EQ(Clock::TickCount() - start, 60'000);
  }
  EXPECT_GT(Clock::UtcNow().Year(), 2020);
}

}  // namespace
}  // namespace Platform
