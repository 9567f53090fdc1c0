/*
 * Joins the interstitial base classes to EditorAd. The request creates an EditorInterstitial from
 * its own copy of the settings, and PresentAd starts the overlay's routine.
 */
#pragma once

#include "ads/requests/InterstitialRequest.h"
#include "ads/simulated/EditorAd.h"

namespace Tevo::Components::Ads::Interstitial {

class EditorInterstitial final : public Interstitial {
 public:
  EditorInterstitial(IListener& listener, std::string placementName,
                     const EditorAdConfiguration::InterstitialRequestConfiguration& settings);

 private:
  // Nothing to do here: the destructor of `_overlay` stops the routine and removes the screen.
  void DisposeInternal() override {}
  void PresentAd() override { _overlay.Show(); }

  // Its OnClosed handler holds a bare `this`, which works because the overlay is a member and goes
  // together with its owner.
  Utility::EditorAd _overlay;
};

class EditorInterstitialRequest final : public InterstitialRequest {
 public:
  static constexpr float RestartDelaySeconds = 5;

  explicit EditorInterstitialRequest(const EditorAdConfiguration::InterstitialRequestConfiguration& settings)
      : InterstitialRequest(RequestType::Continuous, RestartDelaySeconds), _settings(settings) {}

 private:
  Task<Preparation> RequestRoutine() override;
  std::shared_ptr<Interstitial> CreateInterstitial(IListener& listener, const std::string& placementName) override {
    return std::make_shared<EditorInterstitial>(listener, placementName, _settings);
  }

  const EditorAdConfiguration::InterstitialRequestConfiguration _settings;
};

}  // namespace Tevo::Components::Ads::Interstitial
