/*
 * Binds time slots and their repetition to the game data and works out when a slot first ends.
 * Later occurrences are left to the scheduler.
 */
#include "meta/data/TimeSlotData.h"

#include "meta/Describing.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"

namespace Tevo::Vaskor::Meta::Data {

void TimeRepetitionData::Describe(TypeBuilder<TimeRepetitionData>& type) {
  type.Field("repeatUntil", &TimeRepetitionData::RepeatUntil);
  type.Field("frequency", &TimeRepetitionData::Frequency, Required{}, EnumAsString{});
  type.Field("weekDay", &TimeRepetitionData::WeekDay, EnumAsString{});
  // The data may give 1 to 31. The default of 0 remains when the field is left out, and selects
  // the weekday rule for monthly slots.
  type.Field("dayInMonth", &TimeRepetitionData::DayInMonth, MinimumValue{1}, MaximumValue{31});
  type.Field("weekDayInMonth", &TimeRepetitionData::WeekDayInMonth, EnumAsString{});
  // Starts at 2 because a single occurrence is expressed by leaving out the repetition.
  type.Field("maxOccurrences", &TimeRepetitionData::MaxOccurrences, MinimumValue{2});
}

DateTime TimeSlotData::EndTime() const {
  if (TimeSlotType != TimeSlotType::StartsOnTutorialCompletion) return StartTime + Duration();
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  // Without a profile the end is the earliest date plus the duration, so the slot counts as long
  // over. A tutorial completed at 10:00 with 3600 seconds gives 11:00.
  return (profile ? profile->TutorialState.TutorialCompletionTime : DateTime::Min()) + Duration();
}

void TimeSlotData::Describe(TypeBuilder<TimeSlotData>& type) {
  type.Field("id", &TimeSlotData::ID, JsonKey{});
  type.Field("timeSlotType", &TimeSlotData::TimeSlotType, EnumAsString{});
  type.Field("startTime", &TimeSlotData::StartTime);
  type.Field("duration", &TimeSlotData::DurationInSeconds, Required{});
  type.Field("repeats", &TimeSlotData::RepetitionData);
}

void SchedulerData::Describe(TypeBuilder<SchedulerData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("timeSlots", &SchedulerData::TimeSlots, ArrayMinItems{0});
  type.Field("eventBasedTimeSlots", &SchedulerData::EventBasedeTimeSlots, ArrayMinItems{0});
}

}  // namespace Tevo::Vaskor::Meta::Data
