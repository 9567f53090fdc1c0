/*
 * Watches for the end of the current word each frame and, once per end time, refreshes the hunt,
 * then gathers the notifications, then raises the event, so that listeners find the new state.
 */
#include "screens/events/wordhunt/WordHuntCountdown.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/time/DateTimeCache.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void WordHuntCountdown::Describe(TypeBuilder<WordHuntCountdown>& type) {
  type.Base<Component>();
  type.Field("_timer", &WordHuntCountdown::_timer);
  type.Field("_badgesChangedEvent", &WordHuntCountdown::_badgesChangedEvent, UI::Required());
}

void WordHuntCountdown::HandleFrame() {
  const WordHuntState& state = Hub::Hunts().WordHuntState();
  if (DateTimeCache::Now() > state.NextWordTime && state.NextWordTime != _handledWordTime) {
    // Noted before the refresh, which may change the hunt's time; noted later, the new end could
    // pass for one already handled.
    _handledWordTime = state.NextWordTime;
    Hub::Hunts().RefreshWordHunt();
    Hub::Breadcrumbs().GatherNotifications();
    _badgesChangedEvent->Raise();
  }
  if (_timer) _timer->StartAutoUpdate(state.NextWordTime);
}

}  // namespace Tevo::Vaskor
