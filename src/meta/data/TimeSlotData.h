#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "meta/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::Meta::Data {

enum class TimeSlotType { Regular, StartsOnTutorialCompletion };
enum class TimeRepetitionFrequency { None, Daily, Weekly, Monthly, Yearly };
enum class WeekDayInMonth { None = -1, First, Second, Third, Fourth, Last };

struct TimeRepetitionData {
  static void Describe(TypeBuilder<TimeRepetitionData>& type);

  DateTime RepeatUntil = DateTime::Max();
  TimeRepetitionFrequency Frequency = TimeRepetitionFrequency::None;
  DayOfWeek WeekDay = DayOfWeek::Sunday;
  /// Below 1: a monthly slot goes by WeekDay and WeekDayInMonth.
  int DayInMonth = 0;
  Data::WeekDayInMonth WeekDayInMonth = Data::WeekDayInMonth::First;
  int MaxOccurrences = std::numeric_limits<int>::max();
};

/// When something limited in time happens. Only the scheduler knows whether it does so now.
struct TimeSlotData {
  TimeSpan Duration() const { return TimeSpan::FromSeconds(DurationInSeconds); }
  /// The end of the first occurrence. A slot that starts with the tutorial's completion asks the current profile.
  DateTime EndTime() const;
  static void Describe(TypeBuilder<TimeSlotData>& type);

  std::string ID;
  Data::TimeSlotType TimeSlotType = Data::TimeSlotType::Regular;
  DateTime StartTime;
  int DurationInSeconds = 0;
  /// Missing: it happens once.
  std::optional<TimeRepetitionData> RepetitionData;
};

struct SchedulerData {
  static void Describe(TypeBuilder<SchedulerData>& type);

  std::vector<std::shared_ptr<TimeSlotData>> TimeSlots;
  std::vector<std::shared_ptr<TimeSlotData>> EventBasedeTimeSlots;
};

}  // namespace Tevo::Vaskor::Meta::Data
