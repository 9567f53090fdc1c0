#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/TimeSlotStatus.h"
#include "meta/data/TimeSlotData.h"

namespace Tevo::Vaskor {

/// Says when a time slot happens. A slot begins when the player's own clock shows the time that the catalogue has
/// written, so all times here are local ones. A null slot never happens.
class BaseSchedulerMetaController : public BaseMetaController {
 public:
  using TimeSlot = std::shared_ptr<const Meta::Data::TimeSlotData>;

  using BaseMetaController::BaseMetaController;

  /// Up to a second old.
  DateTime CurrentTime() const;
  /// Both ends count.
  bool TimeFrameHappening(DateTime startTime, DateTime endTime) const;

  /// The occurrence that runs now, or NotHappening.
  TimeSlotStatus GetTimeSlotStatus(const TimeSlot& slot) const;
  /// For countdowns: the occurrence that runs now, else the next, else the last. `Happening` says whether it runs.
  TimeSlotStatus GetCurrentOrNextOccurrence(const TimeSlot& slot) const;
  /// For reminders: with `includeHappening` the latest occurrence that has begun, else the one after it; never one
  /// beyond the last. `Happening` is set for every slot that repeats: look at the times.
  TimeSlotStatus GetNextOccurrence(const TimeSlot& slot, bool includeHappening) const;

  /// It waits for the end of the tutorial.
  bool IsTimeSlotNotHappening(const Meta::Data::TimeSlotData& slot) const;
  /// Of the first occurrence.
  DateTime GetActualStartTime(const Meta::Data::TimeSlotData& slot) const;
};

class SchedulerMetaController final : public BaseSchedulerMetaController {
 public:
  using BaseSchedulerMetaController::BaseSchedulerMetaController;
};

}  // namespace Tevo::Vaskor
