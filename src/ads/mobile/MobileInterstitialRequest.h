/*
 * Binds the abstract interstitial and its request to the advert service. Each holds its own
 * `AdService`, so disposing of an interstitial ends its handlers but leaves those of the request
 * in place for the next round.
 */
#pragma once

#include "ads/configuration/MobileAdConfiguration.h"
#include "ads/mobile/AdService.h"
#include "ads/requests/InterstitialRequest.h"

namespace Tevo::Components::Ads::Interstitial {

class MobileInterstitial final : public Interstitial {
 public:
  using Interstitial::Interstitial;

 private:
  void DisposeInternal() override;
  void PresentAd() override;

  AdService _service;
};

class MobileInterstitialRequest final : public InterstitialRequest {
 public:
  MobileInterstitialRequest(const MobileAdConfiguration::InterstitialRequestConfiguration& settings, RequestType type);
  void Dispose() override;

 private:
  Task<Preparation> RequestRoutine() override;
  std::shared_ptr<Interstitial> CreateInterstitial(IListener& listener, const std::string& placementName) override {
    return std::make_shared<MobileInterstitial>(listener, placementName);
  }

  // A copy, so the request doesn't depend on the lifetime of the configuration it was made from.
  const MobileAdConfiguration::InterstitialRequestConfiguration _settings;
  AdService _service;
};

}  // namespace Tevo::Components::Ads::Interstitial
