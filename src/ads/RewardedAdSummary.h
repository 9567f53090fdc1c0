#pragma once

#include <string>

#include "ads/fwd.h"
#include "ads/requests/RewardedAdRequest.h"
#include "core/channels/EventChannel.h"

// What analytics is told about adverts.

namespace Tevo::Vaskor {

enum class AnalyticsAdType { Interstitial = 0, RewardedVideo = 1 };

struct RewardedAdSummary {
  std::string Placement;
  /// The number of the view that showed the button.
  int Screen = 0;
  /// Watched to its end. Only set on the channel of served adverts.
  bool Completed = false;
  RewardedAdRequest::RequestStatus RequestStatus = RewardedAdRequest::RequestStatus::Idle;
  AnalyticsAdType AdType = AnalyticsAdType::RewardedVideo;
};

struct InterstitialEventData {
  bool Available = false;
  std::string PlacementID;
};

class EventChannelRewardedAdSummary : public Common::EventChannelOf<RewardedAdSummary> {};
class EventChannelInterstitial : public Common::EventChannelOf<InterstitialEventData> {};

}  // namespace Tevo::Vaskor
