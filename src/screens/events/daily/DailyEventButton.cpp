/*
 * Counts down to the end of the latest event and moves on when that moment has passed. HandleFrame
 * then applies the live events and calls Refresh, which reads the new end time or switches the
 * tile off.
 */
#include "screens/events/daily/DailyEventButton.h"

#include "controllers/Hub.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "core/time/DateTimeCache.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void DailyEventButton::Describe(TypeBuilder<DailyEventButton>& type) {
  type.Base<Component>();
  type.Field("_timer", &DailyEventButton::_timer, UI::Required());
}

void DailyEventButton::HandleFrame() {
  if (DateTimeCache::Now() <= _eventEndTime) return;
  // The next run was prepared under the event that has ended.
  Hub::LiveEvents().ApplyLiveEvents();
  // Refresh must follow the applying, since it asks for the latest event. It only ever switches
  // the tile off, not on.
  Refresh();
}

void DailyEventButton::Refresh() {
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  const TimeSlotStatus status = events.GetTimeStatusForEvent(events.GetLatestEventId());
  if (!status.Happening) return Owner()->SetActive(false);
  _eventEndTime = status.EndTime;
  _timer->StartAutoUpdate(_eventEndTime);
}

}  // namespace Tevo::Vaskor
