/*
 * Fills in a panel about the advert setup at start, and plays test adverts on demand. A rewarded
 * advert is driven by callbacks: WatchRewardedAd stores the request, a status change plays it, and
 * DropRequest clears it at the end. An interstitial is driven by a coroutine that tries once a
 * frame. CanRequestAd looks at the state of both, so a new advert is refused while either is under
 * way.
 */
#include "debug/adverts/AdManagerDebugItem.h"

#include <utility>

#include "account/social/SocialManager.h"
#include "ads/AdManager.h"
#include "ads/configuration/MobileAdConfiguration.h"
#include "core/channels/EventChannel.h"
#include "debug/items/FillIn.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void AdManagerDebugItem::Describe(TypeBuilder<AdManagerDebugItem>& type) {
  type.Base<Component>();
  type.Field("_labelAppId", &AdManagerDebugItem::_labelAppId, UI::Required());
  type.Field("_labelSegment", &AdManagerDebugItem::_labelSegment, UI::Required());
  type.Field("_labelWatchRewardedAd", &AdManagerDebugItem::_labelWatchRewardedAd, UI::Required());
  type.Field("_labelWatchInterstitial", &AdManagerDebugItem::_labelWatchInterstitial, UI::Required());
  type.Field("_userDataWarning", &AdManagerDebugItem::_userDataWarning, UI::Required());
  type.Field("_toggleFacebook", &AdManagerDebugItem::_toggleFacebook, UI::Required());
  type.Field("_labelFacebookLogin", &AdManagerDebugItem::_labelFacebookLogin, UI::Required());
  type.Field("_showDropdownEvent", &AdManagerDebugItem::_showDropdownEvent, UI::Required());
  type.Operation("WatchRewardedAd", &AdManagerDebugItem::WatchRewardedAd);
  type.Operation("WatchInterstitial", &AdManagerDebugItem::WatchInterstitial);
  type.Operation("ValidateIntegration", &AdManagerDebugItem::ValidateIntegration);
}

void AdManagerDebugItem::HandleStart() {
  using namespace Components::Ads;
  const AdManagerDebugHandler& debug = AdManager::Instance().Debug();
  const auto* user = debug.GetUserData();
  const auto configurations = Configuration::AdConfigurationList::Instance();
  // The cast gives null for a configuration that is not a mobile one, and the app ID then shows as
  // "none".
  const auto* mobile =
      configurations ? dynamic_cast<MobileAdConfiguration*>(configurations->ActiveConfiguration().Get()) : nullptr;
  // The app ID depends on the player's age, so it takes both a mobile configuration and user data
  // to show one.
  FillIn(*_labelAppId, mobile && user ? mobile->GetAppId(user->Age) : "none");
  FillIn(*_labelSegment, debug.ActiveSegment());
  _userDataWarning->SetActive(debug.IsAnyAdapterSegmentEnabled());

  const auto facebook = SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook);
  const bool isSignedIn = facebook && facebook->IsConnected();
  // Exactly one of the two objects is active. A missing provider counts as not signed in, so the
  // login label shows then too.
  _toggleFacebook->SetActive(isSignedIn);
  _labelFacebookLogin->SetActive(!isSignedIn);
}

void AdManagerDebugItem::ValidateIntegration() { AdManager::Instance().ValidateIntegration(); }

// Rewarded adverts

void AdManagerDebugItem::WatchRewardedAd() {
  if (!CanRequestAd()) return _showDropdownEvent->Raise("Cannot show RewardedAd. Ad prep in process.");
  _rewardedAdRequest =
      AdManager::Instance().RequestRewardedAd(*this, SettingsTestPlacement, RewardedAdRequest::RequestType::Single);
  // Its status may have changed before this had the request: a capped placement ends it at once.
  if (_rewardedAdRequest) OnRewardedAdRequestStatusChanged(SettingsTestPlacement, _rewardedAdRequest->Status());
}

void AdManagerDebugItem::OnRewardedAdRequestStatusChanged(const std::string&, RewardedAdRequest::RequestStatus status) {
  using enum RewardedAdRequest::RequestStatus;
  // There is no request yet while RequestRewardedAd is still running, and none any more after
  // DropRequest. WatchRewardedAd makes up for the first case by passing the status in again once
  // it holds the request.
  if (!_rewardedAdRequest) return;
  if (status == Requesting) _labelWatchRewardedAd->SetText("Requesting...");
  // PlayAd is reached only for Available, as the tests before it cut the others off. If it returns
  // false, the request is dropped at once; if true, it is kept until the advert closes or fails.
  if (status == Timeout || status == Disposed || (status == Available && !_rewardedAdRequest->PlayAd())) DropRequest();
}

void AdManagerDebugItem::DropRequest() {
  // The member is emptied before Dispose, so a status change reported from inside that call finds
  // no request and does not lead back here. The local pointer keeps the request alive meanwhile.
  // With no request, only the label is reset.
  if (const auto request = std::exchange(_rewardedAdRequest, nullptr)) request->Dispose();
  _labelWatchRewardedAd->SetText("Watch Rewarded Ad");
}

// Interstitials

void AdManagerDebugItem::WatchInterstitial() {
  if (!CanRequestAd()) return _showDropdownEvent->Raise("Cannot show Interstitial. Ad prep in process.");
  if (!AdManager::Instance().Debug().InterstitialsEnabled())
    return _showDropdownEvent->Raise("Cannot show Interstitial. Interstitials are disabled.");
  // The wait would last for minutes, or for a paying player for ever, and keep both buttons busy.
  if (AdManager::Instance().IsInterstitialCapped(SettingsTestPlacement))
    return _showDropdownEvent->Raise("Cannot show Interstitial. Interstitials are capped.");
  Start(this, PlayInterstitialWhenReady());
}

Task<> AdManagerDebugItem::PlayInterstitialWhenReady() {
  _labelWatchInterstitial->SetText("Preparing Interstitial...");
  // Makes CanRequestAd refuse both kinds of advert until the loop below has ended.
  _isInterstitialActive = true;
  AdManager::Instance().PrepareInterstitial(InterstitialRequest::RequestType::Continuous);
  // Tries before it waits, so an interstitial that is ready plays without losing a frame. Only a
  // successful play ends the loop, which is why WatchInterstitial turns disabled and capped ones
  // away beforehand.
  while (!AdManager::Instance().TryPlayInterstitial(SettingsTestPlacement)) {
    co_await NextFrame();
  }
  _isInterstitialActive = false;
  _labelWatchInterstitial->SetText("Watch Interstitial");
}

}  // namespace Tevo::Vaskor
