/*
 * Connects the ad manager to the advert service. Questions about capping, consent changes,
 * validation and application pauses go straight to the service, while the two factory methods make
 * request objects that talk to it on their own.
 */
#pragma once

#include "ads/AdManagerProvider.h"
#include "ads/configuration/MobileAdConfiguration.h"
#include "ads/mobile/AdService.h"

namespace Tevo::Components::Ads {

/// Adverts from the service behind `IAdverts`.
class MobileAdManagerProvider final : public AdManagerProvider<MobileAdConfiguration>, public Listener {
 public:
  // Preferences key for the name of the test user to use at the next start; an empty value means
  // the player.
  static constexpr const char* PrefKeyForcedUser = "ad_manager_forced_user";

  /// The service gets that test user of the dev configuration in place of the player, at the next start only.
  void ForceUserDataSet(const std::string& dataSetName) override;
  bool IsRewardedAdCapped(const std::string& placementName) const override {
    return _service->IsRewardedCapped(placementName);
  }
  bool IsInterstitialCapped(const std::string& placementName) const override {
    return _service->IsInterstitialCapped(placementName);
  }
  // Replaces the consent that `InitializeWith` took from the user data.
  void SetUserConsent(bool consentGiven) override { _service->SetConsent(consentGiven); }
  void ValidateIntegration() override { _service->ValidateIntegration(); }
  bool NeedsNetwork() const override { return true; }

 private:
  void InitializeWith(MobileAdConfiguration& configuration, const AdUserData& user) override;
  std::shared_ptr<RewardedAdRequest> CreateRewardedAdRequest(RewardedAdRequest::Parties parties,
                                                             const std::string& placementName,
                                                             RewardedAdRequest::RequestType type) override;
  std::unique_ptr<InterstitialRequest> CreateInterstitialRequest(InterstitialRequest::RequestType type) override;

  // Null when the configuration isn't a dev one or has no test user of that name.
  const Data::UserDataSet* FindTestUser(std::string_view name) const;
  // Has a side effect: a stored name is removed, so a second call returns `player`.
  const AdUserData& TakeForcedUserOr(const AdUserData& player) const;
  void HandlePause(bool isPaused) { _service->HandleApplicationPause(isPaused); }

  Handle<MobileAdConfiguration> _configuration;
  // Used for direct calls only. This class adds no handlers through it; the requests and adverts
  // listen through their own.
  AdService _service;
};

}  // namespace Tevo::Components::Ads
