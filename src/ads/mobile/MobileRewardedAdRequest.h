/*
 * Binds the abstract rewarded advert and its request to the advert service. The request listens
 * from its construction on, and `CreateNewAd` gives each advert the request's placement name.
 */
#pragma once

#include "ads/configuration/MobileAdConfiguration.h"
#include "ads/mobile/AdService.h"
#include "ads/requests/RewardedAdRequest.h"

namespace Tevo::Components::Ads::RewardedAd {

/// The service's events name no advert, so this listens only from its own showing on.
class MobileRewardedAd final : public RewardedAd {
 public:
  using RewardedAd::RewardedAd;
  // Handlers still queued for this advert don't run after this, so a late event can't change its
  // status.
  void Dispose() override { _service.StopListening(); }

 private:
  void PresentAd() override;

  AdService _service;
};

class MobileRewardedAdRequest final : public RewardedAdRequest {
 public:
  MobileRewardedAdRequest(const MobileAdConfiguration::RewardedAdRequestConfiguration& settings, Parties parties,
                          std::string placementName, RequestType type);
  void Dispose() override;

 private:
  Task<RequestStatus> RequestRoutine() override;
  bool IsPlacementCapped() const override {
    // Without a placement name there is nothing to ask the service about, and the request counts
    // as not capped.
    return !_placementName.empty() && _service->IsRewardedCapped(_placementName);
  }
  std::shared_ptr<RewardedAd> CreateNewAd() override { return std::make_shared<MobileRewardedAd>(_placementName); }
  void HandleAvailabilityChanged(bool isAvailable);

  // A copy, so the request doesn't depend on the lifetime of the configuration.
  const MobileAdConfiguration::RewardedAdRequestConfiguration _settings;
  AdService _service;
};

}  // namespace Tevo::Components::Ads::RewardedAd
