#pragma once

#include "ads/configuration/AdConfiguration.h"

namespace Tevo::Components::Ads::Configuration {

/// How the simulated adverts behave. Times are seconds; rates and probabilities run from 0 to 1.
class EditorAdConfiguration : public AdConfiguration {
 public:
  enum class AdAvailability { Always, Never, Sometimes };
  enum class WatchFailureType { ForceClose, ManualClose };
  static constexpr const char* AllAdPlacementsCappedOption = "All";
  static constexpr const char* NoneAdPlacementsCappedOption = "None";

  /// What both kinds of advert have.
  struct RequestConfiguration {
    static void Describe(TypeBuilder<RequestConfiguration>& type);
    bool IsAdPlacementCapped(std::string_view placement) const;

    int WatchDuration = 5;
    float WatchFailureRate = 0;
    float RequestWaitTime = 3;
    /// "None", "All" or one placement.
    std::string CappedAdPlacement = NoneAdPlacementsCappedOption;
  };

  struct RewardedAdRequestConfiguration : RequestConfiguration {
    static void Describe(TypeBuilder<RewardedAdRequestConfiguration>& type);

    EditorAdConfiguration::AdAvailability AdAvailability = AdAvailability::Always;
    /// With `Sometimes`.
    float RequestTimeoutProbability = .5f;
    /// With `Always`: an advert that nobody has watched by then is withdrawn and asked for again; 0 never.
    float AvailabilityChangeDelay = 0;
    EditorAdConfiguration::WatchFailureType WatchFailureType = WatchFailureType::ManualClose;
    float AdOpenDelay = 0;
  };

  struct InterstitialRequestConfiguration : RequestConfiguration {
    static void Describe(TypeBuilder<InterstitialRequestConfiguration>& type);

    /// 0 means none.
    int RequestTimeout = 5;
    float RequestFailureRate = 0;
  };

  static void Describe(TypeBuilder<EditorAdConfiguration>& type);

  RewardedAdRequestConfiguration RewardedAdRequestConfig;
  InterstitialRequestConfiguration InterstitialRequestConfig;
};

}  // namespace Tevo::Components::Ads::Configuration
