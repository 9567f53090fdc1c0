/*
 * Checks which occurrence of a time slot is running and which comes next. Two tables of cases set
 * the player's clock, build a slot of one hour that starts at 10:00 on the first of May, and
 * compare the controller's answer. The remaining tests walk through the catalogue's own slots and
 * try one that starts when the tutorial ends.
 */
#include "controllers/ControllersTest.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"

namespace Tevo::Vaskor {
namespace {

using enum TimeRepetitionFrequency;
using SchedulerTest = ControllersTest;

// A Friday, so the weekly cases fall on Fridays, while the monthly ones by weekday first run on a
// Tuesday later in May.
const DateTime FirstOfMay(2026, 5, 1, 10);

TimeRepetitionData Tuesday(WeekDayInMonth which) {
  return {.Frequency = Monthly, .WeekDay = DayOfWeek::Tuesday, .WeekDayInMonth = which};
}

TEST_F(SchedulerTest, SaysWhichOccurrenceRunsByThePlayersOwnClock) {
  // Occurrences count from 0, and a month without a fitting day still uses up its number: the 31st
  // of July is 2, although June had none. From the first of May to the first of November is 184
  // days, whatever the clocks did in between. The end of the repetition does not cancel the first
  // occurrence, even if it lies before it.
  const struct {
    const char* Name;
    std::optional<TimeRepetitionData> Repeats;
    DateTime Now;
    int Occurrence;  // -1: none.
  } rows[] = {
      {"before the start", {}, {2026, 5, 1, 9, 59, 59}, -1},
      {"last second of the first", {}, {2026, 5, 1, 10, 59, 59}, 0},
      {"the first ends exclusively", {}, {2026, 5, 1, 11}, -1},
      {"daily", {{.Frequency = Daily}}, {2026, 5, 3, 10, 30}, 2},
      {"a repetition ends inclusively", {{.Frequency = Daily}}, {2026, 5, 3, 11}, 2},
      {"after a repetition", {{.Frequency = Daily}}, {2026, 5, 3, 11, 0, 1}, -1},
      {"winter time does not shift it", {{.Frequency = Daily}}, {2026, 11, 1, 10}, 184},
      {"two occurrences", {{.Frequency = Daily, .MaxOccurrences = 2}}, {2026, 5, 3, 10, 30}, -1},
      {"no limit", {{.Frequency = Daily, .MaxOccurrences = 0}}, {2026, 5, 3, 10, 30}, 2},
      {"ended", {{DateTime(2026, 5, 2), Daily}}, {2026, 5, 3, 10, 30}, -1},
      {"ended before its first", {{DateTime(2026, 4, 2), Daily}}, {2026, 5, 1, 10, 30}, 0},
      {"six days on", {{.Frequency = Weekly}}, {2026, 5, 7, 10, 30}, -1},
      {"two weeks on", {{.Frequency = Weekly}}, {2026, 5, 15, 10}, 2},
      {"the 31st", {{.Frequency = Monthly, .DayInMonth = 31}}, {2026, 7, 31, 10, 30}, 2},
      {"no 31st in June", {{.Frequency = Monthly, .DayInMonth = 31}}, {2026, 6, 30, 10, 30}, -1},
      {"second Tuesday", Tuesday(WeekDayInMonth::Second), {2026, 6, 9, 10, 30}, 1},
      {"not the first Tuesday", Tuesday(WeekDayInMonth::Second), {2026, 6, 2, 10, 30}, -1},
      {"last of five", Tuesday(WeekDayInMonth::Last), {2026, 6, 30, 10, 30}, 1},
      {"not the fourth of five", Tuesday(WeekDayInMonth::Last), {2026, 6, 23, 10, 30}, -1},
      {"last of four", Tuesday(WeekDayInMonth::Last), {2026, 7, 28, 10, 30}, 2},
      {"yearly", {{.Frequency = Yearly}}, {2029, 5, 1, 10, 30}, 3},
  };
  for (const auto& row : rows) {
    SetTime(row.Now);
    const TimeSlotStatus status = Hub().SchedulerController().GetTimeSlotStatus(Slot(FirstOfMay, 3600, row.Repeats));
    // In each row that expects an occurrence, it starts at 10:00 on the very day of the row. If
    // none runs, the answer equals an empty status.
    const DateTime start = row.Now.Date().AddHours(10);
    EXPECT_EQ(status, row.Occurrence < 0 ? TimeSlotStatus() : TimeSlotStatus(row.Occurrence, start, start.AddHours(1)))
        << row.Name;
  }
}

TEST_F(SchedulerTest, TheNextOccurrenceIsOneThatReallyHappens) {
  // When a slot has run out, the answer is its last real occurrence, so the start can lie in the
  // past: weekly from the first of May with an end on the 20th gives the 15th, even in July. Days
  // that a month lacks are skipped, so from the first of June the next 31st is in July.
  const struct {
    const char* Name;
    TimeRepetitionData Repeats;
    DateTime Now;
    // Decides at 10:30 on the first of May whether the answer is the hour that is running or the
    // one on the second.
    bool IncludeHappening;
    DateTime Start;
  } rows[] = {
      {"days ahead", {.Frequency = Daily}, {2026, 4, 25, 22}, false, FirstOfMay},
      {"hours ahead", {.Frequency = Daily}, {2026, 4, 30, 22}, false, FirstOfMay},
      {"running", {.Frequency = Daily}, {2026, 5, 1, 10, 30}, true, FirstOfMay},
      {"after the running one", {.Frequency = Daily}, {2026, 5, 1, 10, 30}, false, {2026, 5, 2, 10}},
      {"the last of three", {.Frequency = Daily, .MaxOccurrences = 3}, {2026, 5, 9}, false, {2026, 5, 3, 10}},
      {"no limit", {.Frequency = Daily, .MaxOccurrences = 0}, {2026, 5, 9}, false, {2026, 5, 9, 10}},
      {"never after the end", {DateTime(2026, 5, 20), Weekly}, {2026, 7, 1}, false, {2026, 5, 15, 10}},
      {"over a short month", {.Frequency = Monthly, .DayInMonth = 31}, {2026, 6, 1}, false, {2026, 7, 31, 10}},
      {"later this year", {.Frequency = Yearly}, {2028, 2, 1}, false, {2028, 5, 1, 10}},
  };
  for (const auto& row : rows) {
    SetTime(row.Now);
    const auto slot = Slot(FirstOfMay, 3600, row.Repeats);
    EXPECT_EQ(Hub().SchedulerController().GetNextOccurrence(slot, row.IncludeHappening).StartTime, row.Start)
        << row.Name;
  }
}

TEST_F(SchedulerTest, NoCountdownOfTheShippedSlotsIsNegative) {
  // Steps of 11 days reach every weekday in turn, as 11 and 7 share no factor, and cover three
  // years with about a hundred dates.
  for (DateTime now(2026, 1, 1, 7); now.Year() < 2029; now = now.AddDays(11)) {
    SetTime(now);
    for (const auto& slot : Catalogue->Scheduler()->TimeSlots) {
      const TimeSlotStatus status = Hub().SchedulerController().GetCurrentOrNextOccurrence(slot);
      // An end that is not after the present would make a countdown zero or negative.
      ASSERT_GT(status.EndTime, now) << slot->ID;
      ASSERT_EQ(status.Happening, status.StartTime <= now) << slot->ID;
    }
  }
}

TEST_F(SchedulerTest, ASlotCanStartWithTheEndOfTheTutorial) {
  const auto slot = RunningSlot();
  slot->TimeSlotType = TimeSlotType::StartsOnTutorialCompletion;
  EXPECT_FALSE(Hub().SchedulerController().GetTimeSlotStatus(slot).Happening);
  Profile().TutorialState.SkipTutorialOverride();
  // The slot ends a full day after the tutorial does. Before that it was not happening, although
  // its own start had come.
  EXPECT_EQ(Hub().SchedulerController().GetTimeSlotStatus(slot).EndTime, Clock::Now().AddDays(1));
}

}  // namespace
}  // namespace Tevo::Vaskor
