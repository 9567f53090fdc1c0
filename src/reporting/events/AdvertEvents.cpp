/*
 * Picks from the summary of an advert the values that its event reports. The rewarded-ad methods
 * read a RewardedAdSummary, each taking a different selection, and enum values go out as text.
 */
#include "reporting/events/AdvertEvents.h"

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::Analytics {

Parameters AdManagerRequestEvent::GetEventParameters() {
  return {{Key::Placement, Data.Placement}, {Key::Screen, Data.Screen}, {Key::AdType, TextOf(Data.AdType)}};
}

Parameters AdManagerResponseEvent::GetEventParameters() {
  return {{Key::AdType, TextOf(Data.AdType)},
          {Key::RequestStatus, TextOf(Data.RequestStatus)},
          {Key::Screen, Data.Screen},
          {Key::Placement, Data.Placement}};
}

Parameters RewardedAdClickedEvent::GetEventParameters() {
  return {
      {Key::Placement, Data.Placement}, {Key::Screen, Data.Screen}, {Key::RequestStatus, TextOf(Data.RequestStatus)}};
}

// Completed is sent as 1 or 0, so an advert that was broken off is still reported, with 0.
Parameters RewardedAdServedEvent::GetEventParameters() {
  return {{Key::Placement, AdServedSummary.Placement},
          {Key::Screen, AdServedSummary.Screen},
          {Key::Completed, int{AdServedSummary.Completed}}};
}

Parameters InterstitialAdServedEvent::GetEventParameters() { return {{Key::Placement, PlacementId}}; }

}  // namespace Tevo::Vaskor::Analytics
