/*
 * Puts together what is sent with an event: a new id from AnalyticsHelper first, then the event's
 * own parameters.
 */
#include "analytics/AnalyticsEvent.h"

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Analytics {

void AnalyticsEvent::Describe(TypeBuilder<AnalyticsEvent>& type) {
  type.Base<Asset>();
  type.Field("_helper", &AnalyticsEvent::_helper);
  type.Field("_debug", &AnalyticsEvent::_debug);
}

Parameters AnalyticsEvent::GetBaseParameters() const {
  return {{AnalyticsParameter::EventID, AnalyticsHelper::GenerateAnalyticsID()}};
}

Parameters AnalyticsEvent::GetParameters() {
  Parameters all = GetBaseParameters();
  // GetEventParameters returns a temporary dictionary that lasts for the loop, so its values can
  // be moved out instead of copied.
  for (auto& [key, value] : GetEventParameters()) all.Set(key, std::move(value));
  return all;
}

}  // namespace Tevo::Vaskor::Analytics
