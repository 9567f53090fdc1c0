/*
 * Reports the step chosen in `_step` by writing it into the event and passing that event to the
 * wrapper.
 */
#include "reporting/events/SendFTUEStepEvent.h"

#include "analytics/AnalyticsWrapper.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Analytics {

void SendFTUEStepEvent::Describe(TypeBuilder<SendFTUEStepEvent>& type) {
  type.Base<Component>();
  type.Field("_ftueStepAnalyticsEvent", &SendFTUEStepEvent::_ftueStepAnalyticsEvent);
  type.Field("_step", &SendFTUEStepEvent::_step);
  type.Operation("SendAnalyticsEvent", &SendFTUEStepEvent::SendAnalyticsEvent);
}

void SendFTUEStepEvent::SendAnalyticsEvent() {
  if (_step == FTUEStep::None) return;
  // Written on each send, so an event used by several components carries the step of the one
  // sending.
  _ftueStepAnalyticsEvent->Step = _step;
  AnalyticsWrapper::LogEvent(*_ftueStepAnalyticsEvent);
}

}  // namespace Tevo::Vaskor::Analytics
