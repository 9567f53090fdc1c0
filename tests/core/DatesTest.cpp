/*
 * Checks the reading and writing of dates, calendar arithmetic and the remaining time of a wait. A
 * manual clock fixes both the moment and the time zone, so results that depend on now or on local
 * time are the same on any machine.
 */
#include <gmock/gmock.h>

#include "core/dates/DateTimeExtensions.h"
#include "core/dates/DateTimeUtils.h"
#include "core/dates/TimeLeft.h"
#include "platform/base/Errors.h"
#include "platform/text/Clock.h"

namespace Tevo {
namespace {

using namespace Common::DateTimeExtensions;
using namespace Components::Utilities::DateTimeUtilities::DateTimeUtils;

class Dates : public testing::Test {
  // At 23:00 UTC it is already 01:00 on 4 March locally, so mixing up the UTC and the local date
  // shows.
  ManualClock _clock{DateTime(2021, 3, 3, 23, 0, 0, DateTimeKind::Utc), "GMT+02:00"};
};

TEST_F(Dates, ReadsRFC3339) {
  // Second 60 rolls over into the next day, and an offset is subtracted: 03:04:05+01:30 is
  // 01:34:05 in UTC. A tick is 100 ns and halves go to the even tick, so 50 ns gives 0 and 150 ns
  // gives 200.
  const std::pair<const char*, const char*> cases[] = {
      {"2020-02-29T23:59:60Z", "2020-03-01T00:00:00.000000000Z"},
      {"2020-01-02T03:04:05+01:30", "2020-01-02T01:34:05.000000000Z"},
      {"2020-01-02T03:04:05.25-01:30", "2020-01-02T04:34:05.250000000Z"},
      {"2020:01:02t03:04:05.5z", "2020-01-02T03:04:05.500000000Z"},
      {"2020-01-02T03:04:05.000000050Z", "2020-01-02T03:04:05.000000000Z"},
      {"2020-01-02T03:04:05.000000150Z", "2020-01-02T03:04:05.000000200Z"}};
  for (const auto& [text, written] : cases) {
    DateTime time;
    EXPECT_TRUE(TryParseRFC3339(text, time)) << text;
    EXPECT_EQ(ToStringRFC3339(time), written);
  }
  // The last text is well formed, but its offset would lead to a moment before year 1.
  for (const char* text :
       {"", "2020-01-02T03:04:05", "2021-02-29T00:00:00Z", "2020-01-xxT03:04:05Z", "0001-01-01T00:00:00+01:00"}) {
    DateTime time;
    EXPECT_FALSE(TryParseRFC3339(text, time)) << text;
    EXPECT_EQ(time, FallbackDateTime);
  }
}

TEST_F(Dates, WritesLocalTimesAsUtc) {
  // A time without a kind counts as local: 07:06:07 less two hours. The 1234567 ticks are
  // 0.1234567 seconds.
  EXPECT_EQ(ToStringRFC3339(DateTime(2021, 3, 4, 7, 6, 7).AddTicks(1'234'567)), "2021-03-04T05:06:07.123456700Z");
}

TEST_F(Dates, ReadsRFC822WithoutItsZone) {
  DateTime time;
  // The zone is read over, so +0200 leaves the hour at 5.
  for (const char* text : {"Thu, 04 Mar 2021 05:06:07 +0200", "Thu, 4 3 2021 05:06:07"}) {
    EXPECT_TRUE(TryParseRFC822(text, time));
    EXPECT_EQ(ToStringRFC3339(time), "2021-03-04T05:06:07.000000000Z");
  }
  // Month names are matched by case, and the weekday in front is required.
  EXPECT_FALSE(TryParseRFC822("Thu, 04 mar 2021 05:06:07 GMT", time));
  EXPECT_FALSE(TryParseRFC822("04 Mar 2021 05:06:07 GMT", time));
}

TEST_F(Dates, TimesOfDayAreCarriedOverInUtc) {
  const DateTime noon(2000, 1, 1, 12, 0, 0, DateTimeKind::Local);
  EXPECT_EQ(ToLocal(noon), DateTime(2000, 1, 1, 10));
  // Noon local is 10:00 in UTC; that time of day is put on the clock's local date, 4 March.
  EXPECT_EQ(ToLocalToday(noon), DateTime(2021, 3, 4, 10));
  EXPECT_EQ(ToLocalToday(noon).Kind(), DateTimeKind::Local);
  EXPECT_EQ(TotalSecondsSinceEpoch(), 1'614'819'600);
}

TEST_F(Dates, CalendarSteps) {
  const DateTime wednesday(2021, 3, 3, 10, 7);
  // A day that already has the wanted weekday is returned itself, not the one a week later.
  EXPECT_EQ(GetNextWeekday(wednesday, DayOfWeek::Wednesday), wednesday);
  EXPECT_EQ(GetNextWeekday(wednesday, DayOfWeek::Tuesday), wednesday.AddDays(6));
  const DateTime quarterPast(2021, 3, 3, 10, 15);
  EXPECT_EQ(RoundUp(wednesday, TimeSpan::FromMinutes(15)), quarterPast);
  EXPECT_EQ(RoundUp(quarterPast, TimeSpan::FromMinutes(15)), quarterPast);
  EXPECT_THROW(RoundUp(wednesday, TimeSpan()), ArgumentError);
  EXPECT_EQ(GetYears(TimeSpan::FromDays(364)), 0);
  EXPECT_EQ(GetYears(TimeSpan::FromDays(365)), 1);
  EXPECT_THROW(GetYears(TimeSpan::FromDays(-1)), OutOfRangeError);
}

TEST_F(Dates, AStartThatWasStoredByAWrongClockEndsTheWait) {
  // Within the wait the rest is 8 minus the elapsed time, and it goes below 0 afterwards. A start
  // in the future gives the full 8 as long as it is at most 8 ahead; at 9 ahead the wait is over.
  const struct { int Elapsed, Left; } rows[] = {{0, 8}, {3, 5}, {8, 0}, {9, -1}, {-1, 8}, {-8, 8}, {-9, 0}};
  for (const auto& row : rows) EXPECT_EQ(Vaskor::TimeLeft(row.Elapsed, 8), row.Left) << row.Elapsed;
}

}  // namespace
}  // namespace Tevo
