/*
 * Reports a click by putting the configured view into the event and handing that event to the
 * wrapper.
 */
#include "reporting/SendUIClickedEvent.h"

#include "analytics/AnalyticsWrapper.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/SessionEvents.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor::Analytics {

void SendUIClickedEvent::Describe(TypeBuilder<SendUIClickedEvent>& type) {
  type.Base<Component>();
  type.Field("_uiClickedEvent", &SendUIClickedEvent::_uiClickedEvent);
  type.Field("_viewConfig", &SendUIClickedEvent::_viewConfig);
  type.Operation("SendAnalyticsEvent", &SendUIClickedEvent::SendAnalyticsEvent);
}

void SendUIClickedEvent::SendAnalyticsEvent() {
  if (!_viewConfig) return;
  // The event is a separate object behind a handle, so the view has to be set before logging.
  _uiClickedEvent->ViewConfig = _viewConfig;
  AnalyticsWrapper::LogEvent(*_uiClickedEvent);
}

}  // namespace Tevo::Vaskor::Analytics
