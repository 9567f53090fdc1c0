#include "reporting/events/AdvertEvents.h"

#include "analytics/AnalyticsHelper.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::Analytics {

Parameters AdManagerRequestEvent::GetEventParameters() {
  return {{"placement", Data.Placement}, {"screen", Data.Screen}, {"ad_type", TextOf(Data.AdType)}};
}

Parameters AdManagerResponseEvent::GetEventParameters() {
  return {{"ad_type", TextOf(Data.AdType)},
          {"ad_status", TextOf(Data.RequestStatus)},
          {"screen", Data.Screen},
          {"placement", Data.Placement}};
}

Parameters RewardedAdClickedEvent::GetEventParameters() {
  return {{"placement", Data.Placement}, {"screen", Data.Screen}, {"ad_status", TextOf(Data.RequestStatus)}};
}

Parameters RewardedAdServedEvent::GetEventParameters() {
  return {{"placement", AdServedSummary.Placement},
          {"screen", AdServedSummary.Screen},
          {"completed", int{AdServedSummary.Completed}}};
}

Parameters InterstitialAdServedEvent::GetEventParameters() { return {{"placement", PlacementId}}; }

}  // namespace Tevo::Vaskor::Analytics
