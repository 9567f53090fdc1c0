/*
 * Registers the settings for simulated adverts and decides from a single text whether a placement
 * counts as capped. The settings for both kinds of advert build on a common base, so the capping
 * test is the same for each. This test looks only at that text and does not ask the rules in the
 * inherited capping list.
 */
#include "ads/configuration/EditorAdConfiguration.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Ads::Configuration {

void EditorAdConfiguration::RequestConfiguration::Describe(TypeBuilder<RequestConfiguration>& type) {
  type.Field("_watchDuration", &RequestConfiguration::WatchDuration);
  type.Field("_watchFailureRate", &RequestConfiguration::WatchFailureRate);
  type.Field("_requestWaitTime", &RequestConfiguration::RequestWaitTime);
  type.Field("_cappedAdPlacement", &RequestConfiguration::CappedAdPlacement);
}

bool EditorAdConfiguration::RequestConfiguration::IsAdPlacementCapped(std::string_view placement) const {
  // The two reserved words are compared before the placement, so a placement that was itself
  // called None would not be capped while that option is set.
  if (CappedAdPlacement == NoneAdPlacementsCappedOption) return false;
  // With FreeCoins set, FreeCoins is capped and CoinKing is not; with All, both are. The text
  // holds one name and is not split into several.
  return CappedAdPlacement == AllAdPlacementsCappedOption || CappedAdPlacement == placement;
}

void EditorAdConfiguration::RewardedAdRequestConfiguration::Describe(
    TypeBuilder<RewardedAdRequestConfiguration>& type) {
  // Registers the common fields first; without this the duration, failure rate, wait time and
  // capped placement would be missing from the description of this type.
  type.Base<RequestConfiguration>();
  type.Field("_adAvailability", &RewardedAdRequestConfiguration::AdAvailability);
  type.Field("_requestTimeoutProbability", &RewardedAdRequestConfiguration::RequestTimeoutProbability);
  type.Field("_availabilityChangeDelay", &RewardedAdRequestConfiguration::AvailabilityChangeDelay);
  type.Field("_watchFailureType", &RewardedAdRequestConfiguration::WatchFailureType);
  type.Field("_adOpenDelay", &RewardedAdRequestConfiguration::AdOpenDelay);
}

void EditorAdConfiguration::InterstitialRequestConfiguration::Describe(
    TypeBuilder<InterstitialRequestConfiguration>& type) {
  type.Base<RequestConfiguration>();
  type.Field("_requestTimeout", &InterstitialRequestConfiguration::RequestTimeout);
  type.Field("_requestFailureRate", &InterstitialRequestConfiguration::RequestFailureRate);
}

void EditorAdConfiguration::Describe(TypeBuilder<EditorAdConfiguration>& type) {
  type.Base<AdConfiguration>();
  type.Field("_rewardedAdRequestConfig", &EditorAdConfiguration::RewardedAdRequestConfig);
  type.Field("_interstitialRequestConfig", &EditorAdConfiguration::InterstitialRequestConfig);
}

}  // namespace Tevo::Components::Ads::Configuration
