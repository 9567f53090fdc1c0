/*
 * Holds the inputs of the advert events next to the names they are sent under. The request,
 * response, click and served events take a whole RewardedAdSummary, so a sender can hand over what
 * it received without unpacking it, and the choice of values stays in GetEventParameters.
 */
#pragma once

#include <string>

#include "ads/RewardedAdSummary.h"
#include "analytics/AnalyticsEvent.h"
#include "reporting/fwd.h"

// The events of the adverts.
namespace Tevo::Vaskor::Analytics {

class AdManagerRequestEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "ad_manager_request"; }
  Parameters GetEventParameters() override;

  RewardedAdSummary Data;
};

class AdManagerResponseEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "ad_manager_response"; }
  Parameters GetEventParameters() override;

  RewardedAdSummary Data;
};

class RewardedAdClickedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "rewarded_ad_clicked"; }
  Parameters GetEventParameters() override;

  RewardedAdSummary Data;
};

class RewardedAdServedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "rewarded_ad_served"; }
  Parameters GetEventParameters() override;

  RewardedAdSummary AdServedSummary;
};

// Has no summary: an interstitial is described by its placement alone, given as plain text.
class InterstitialAdServedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "interstitial_ad_served"; }
  Parameters GetEventParameters() override;

  bool Available = false;
  std::string PlacementId;
};

}  // namespace Tevo::Vaskor::Analytics
