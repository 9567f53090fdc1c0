#include "controllers/schedule/BaseSchedulerMetaController.h"

#include "core/dates/DateTimeExtensions.h"
#include "core/time/DateTimeCache.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

/// The repetitions of one slot. Each period (a day, week, month or year) after the start has at most one.
struct Repetitions {
  /// The longest gap that a rule can leave: 29 February, around a century.
  static constexpr int MostEmptyPeriods = 8;

  int PeriodAt(DateTime time) const {
    switch (Rule.Frequency) {
      case TimeRepetitionFrequency::Daily: return (time - First).Days();
      case TimeRepetitionFrequency::Weekly: return (time - First).Days() / 7;
      case TimeRepetitionFrequency::Monthly: return 12 * (time.Year() - First.Year()) + time.Month() - First.Month();
      default: return time.Year() - First.Year();
    }
  }

  /// `nullopt` when the period has no such day.
  std::optional<DateTime> StartIn(int period) const {
    switch (Rule.Frequency) {
      case TimeRepetitionFrequency::Daily: return First.AddDays(period);
      case TimeRepetitionFrequency::Weekly: return First.AddDays(7. * period);
      case TimeRepetitionFrequency::Monthly: return StartInMonth(First.AddMonths(period));
      default: return OnDay(First.AddYears(period), First.Day());
    }
  }

  std::optional<DateTime> StartInMonth(DateTime month) const {
    if (Rule.DayInMonth >= 1) return OnDay(month, Rule.DayInMonth);
    if (Rule.WeekDayInMonth == WeekDayInMonth::None) return std::nullopt;
    const int daysToFirst = (static_cast<int>(Rule.WeekDay) - static_cast<int>(OnDay(month, 1)->DayOfWeek()) + 7) % 7;
    const int day = 1 + daysToFirst + 7 * static_cast<int>(Rule.WeekDayInMonth);
    const std::optional<DateTime> start = OnDay(month, day);
    return start ? start : OnDay(month, day - 7);  // The last of four.
  }

  std::optional<DateTime> OnDay(DateTime month, int day) const {
    return DateTime::TryCreate(month.Year(), month.Month(), day, First.Hour(), First.Minute(), First.Second(),
                               First.Kind());
  }

  bool HasEndedBy(DateTime time) const { return Rule.RepeatUntil != DateTime() && time > Rule.RepeatUntil; }

  /// The period of the latest occurrence that has begun by then, within the slot's limits.
  int LatestBy(DateTime time) const {
    if (HasEndedBy(time)) time = Rule.RepeatUntil;
    int period = std::min(PeriodAt(time), LastPeriod());
    while (period > 0 && StartIn(period).value_or(DateTime::Max()) > time) --period;
    return std::max(period, 0);
  }

  /// The period of the occurrence that follows; the same one when it is the last.
  int After(int period) const {
    for (int next = period + 1; next <= std::min(period + MostEmptyPeriods, LastPeriod()); ++next)
      if (const std::optional<DateTime> start = StartIn(next)) return HasEndedBy(*start) ? period : next;
    return period;
  }

  int LastPeriod() const {
    return Rule.MaxOccurrences >= 1 ? Rule.MaxOccurrences - 1 : std::numeric_limits<int>::max();
  }

  DateTime First;
  const TimeRepetitionData& Rule;
};

bool Repeats(const TimeSlotData& slot) {
  return slot.RepetitionData && slot.RepetitionData->Frequency >= TimeRepetitionFrequency::Daily &&
         slot.RepetitionData->Frequency <= TimeRepetitionFrequency::Yearly;
}

}  // namespace

DateTime BaseSchedulerMetaController::CurrentTime() const { return DateTimeCache::Now(); }

bool BaseSchedulerMetaController::TimeFrameHappening(DateTime startTime, DateTime endTime) const {
  const DateTime now = CurrentTime();
  return startTime <= now && now <= endTime;
}

bool BaseSchedulerMetaController::IsTimeSlotNotHappening(const TimeSlotData& slot) const {
  return slot.TimeSlotType == TimeSlotType::StartsOnTutorialCompletion &&
         !CurrentProfile().TutorialState.RunTutorialCompleted;
}

DateTime BaseSchedulerMetaController::GetActualStartTime(const TimeSlotData& slot) const {
  if (slot.TimeSlotType == TimeSlotType::StartsOnTutorialCompletion)
    return CurrentProfile().TutorialState.TutorialCompletionTime;
  // The reader has made a local time of the written one; this undoes that, and reads the digits as local.
  return Common::DateTimeExtensions::ToLocal(slot.StartTime).WithKind(DateTimeKind::Local);
}

// Only the present period is looked at. The first occurrence is over at its end; a repetition just after it.
TimeSlotStatus BaseSchedulerMetaController::GetTimeSlotStatus(const TimeSlot& slot) const {
  if (!slot || IsTimeSlotNotHappening(*slot)) return TimeSlotStatus::NotHappening;
  const DateTime now = CurrentTime();
  const DateTime first = GetActualStartTime(*slot);
  if (now < first) return TimeSlotStatus::NotHappening;
  if (now - first < slot->Duration()) return {0, first, first + slot->Duration()};
  if (!Repeats(*slot)) return TimeSlotStatus::NotHappening;

  const Repetitions repetitions{first, *slot->RepetitionData};
  const int period = repetitions.PeriodAt(now);
  if (repetitions.HasEndedBy(now) || period > repetitions.LastPeriod()) return TimeSlotStatus::NotHappening;
  const std::optional<DateTime> start = repetitions.StartIn(period);
  if (!start || *start == first || !TimeFrameHappening(*start, *start + slot->Duration()))
    return TimeSlotStatus::NotHappening;
  return {period, *start, *start + slot->Duration()};
}

TimeSlotStatus BaseSchedulerMetaController::GetNextOccurrence(const TimeSlot& slot, bool includeHappening) const {
  if (!slot) return TimeSlotStatus::NotHappening;
  const DateTime first = GetActualStartTime(*slot);
  TimeSlotStatus status(0, first, first + slot->Duration());
  if (!Repeats(*slot)) {
    status.Happening = TimeFrameHappening(status.StartTime, status.EndTime);
    return status;
  }
  if (CurrentTime() < first || (includeHappening && CurrentTime() <= status.EndTime)) return status;

  const Repetitions repetitions{first, *slot->RepetitionData};
  int period = repetitions.LatestBy(CurrentTime());
  if (!includeHappening) period = repetitions.After(period);
  if (period == 0) return status;
  const DateTime start = *repetitions.StartIn(period);
  return {period, start, start + slot->Duration()};
}

TimeSlotStatus BaseSchedulerMetaController::GetCurrentOrNextOccurrence(const TimeSlot& slot) const {
  TimeSlotStatus status = GetTimeSlotStatus(slot);
  if (status.Happening || !slot || IsTimeSlotNotHappening(*slot)) return status;
  status = GetNextOccurrence(slot, false);
  status.Happening = false;
  return status;
}

}  // namespace Tevo::Vaskor
