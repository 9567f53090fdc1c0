#pragma once

#include "ads/requests/RewardedAdRequest.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Common {
class EventChannelString;
}

namespace Tevo::Vaskor {

/// Shows how adverts are set up, and plays test adverts of both kinds.
class AdManagerDebugItem : public Component, public Components::Ads::IRewardedAdRequestListener {
 public:
  static constexpr const char* SettingsTestPlacement = "SettingsTestPlacement";

  static void Describe(TypeBuilder<AdManagerDebugItem>& type);

  bool CanRequestAd() const { return !_rewardedAdRequest && !_isInterstitialActive; }
  void WatchRewardedAd();
  void WatchInterstitial();
  void ValidateIntegration();

 private:
  using RewardedAd = Components::Ads::RewardedAd::RewardedAd;

  void HandleStart() override;
  void ReleaseOnDestroy() override { DropRequest(); }
  void OnRewardedAdRequestStatusChanged(const std::string&, RewardedAdRequest::RequestStatus status) override;
  void OnRewardedAdClosed(RewardedAd::RewardedAdStatus, const std::optional<AdRewardPlacement>&) override {
    DropRequest();
  }
  void OnRewardedAdWatchFailure() override { DropRequest(); }
  void DropRequest();
  Task<> PlayInterstitialWhenReady();

  // The texts of these two are formats.
  Handle<Label> _labelAppId, _labelSegment;
  Handle<Label> _labelWatchRewardedAd, _labelWatchInterstitial;
  /// A forced network changes what is told about the player.
  Handle<SceneObject> _userDataWarning;
  // That network can be forced only for a player who is signed in there.
  Handle<SceneObject> _toggleFacebook, _labelFacebookLogin;
  Handle<Common::EventChannelString> _showDropdownEvent;

  std::shared_ptr<RewardedAdRequest> _rewardedAdRequest;
  bool _isInterstitialActive = false;
};

}  // namespace Tevo::Vaskor
