/*
 * Answers the advert manager from an EditorAdConfiguration and builds the simulated requests from
 * it. InitializeWith has to run first, because the cap checks and both factory methods read
 * `_configuration`. Each request gets its own part of the configuration and does its waiting and
 * drawing of chances by itself.
 */
#pragma once

#include "ads/AdManagerProvider.h"
#include "ads/simulated/EditorInterstitialRequest.h"
#include "ads/simulated/EditorRewardedAdRequest.h"

namespace Tevo::Components::Ads {

/// Simulated adverts, for a machine without an advert service. Nothing of the player leaves the game.
class EditorAdManagerProvider final : public AdManagerProvider<EditorAdConfiguration> {
 public:
  bool IsRewardedAdCapped(const std::string& placementName) const override {
    return _configuration->RewardedAdRequestConfig.IsAdPlacementCapped(placementName);
  }
  bool IsInterstitialCapped(const std::string& placementName) const override {
    return _configuration->InterstitialRequestConfig.IsAdPlacementCapped(placementName);
  }
  void SetUserConsent(bool consentGiven) override { _userData->SetConsentGiven(consentGiven); }
  bool NeedsNetwork() const override { return false; }

 private:
  void InitializeWith(EditorAdConfiguration& configuration, const AdUserData&) override {
    _configuration = &configuration;
  }
  // The request copies its settings, so a later change to the configuration reaches
  // IsRewardedAdCapped at once but not the requests that already exist.
  std::shared_ptr<RewardedAdRequest> CreateRewardedAdRequest(RewardedAdRequest::Parties parties,
                                                             const std::string& placementName,
                                                             RewardedAdRequest::RequestType type) override {
    return std::make_shared<RewardedAd::EditorRewardedAdRequest>(_configuration->RewardedAdRequestConfig, parties,
                                                                 placementName, type);
  }
  // The type asked for is not used: EditorInterstitialRequest passes `Continuous` to its base
  // itself.
  std::unique_ptr<InterstitialRequest> CreateInterstitialRequest(InterstitialRequest::RequestType) override {
    return std::make_unique<Interstitial::EditorInterstitialRequest>(_configuration->InterstitialRequestConfig);
  }

  Handle<EditorAdConfiguration> _configuration;
};

}  // namespace Tevo::Components::Ads
