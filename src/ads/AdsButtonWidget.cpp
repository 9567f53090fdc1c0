/*
 * Runs a rewarded advert's whole life behind one button: request, wait, play, report. Initialize
 * obtains a request from the manager, whose answers return through
 * OnRewardedAdRequestStatusChanged, and whose end returns through OnRewardedAdClosed or
 * OnRewardedAdWatchFailure. Buttons with the same placement share a table, through which a newer
 * one takes the request away from an older one. While an advert plays, the interface is blocked,
 * and EndPlaying must run on every way out. Event listeners may dismiss the button in the middle
 * of a call, so _request is checked again after raising.
 */
#include "ads/AdsButtonWidget.h"

#include "ads/AdManager.h"
#include "log/Log.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/base/Dictionary.h"
#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/text/Numbers.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/UserWarning.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

using Components::UI::InteractionBlocker;

/// By placement, the button that asked last. A placement accepts only one request at a time.
struct LatestButtons : Module {
  Dictionary<std::string, Handle<AdsButtonWidget>> ByPlacement;
};

}  // namespace

void AdsButtonWidget::Describe(TypeBuilder<AdsButtonWidget>& type) {
  type.Base<TevoButton>();
  type.Field("_visualsRoot", &AdsButtonWidget::_visualsRoot);
  type.Field("_enabledState", &AdsButtonWidget::_enabledState);
  type.Field("_disabledState", &AdsButtonWidget::_disabledState);
  type.Field("_failureState", &AdsButtonWidget::_failureState);
  type.Field("_userWarningEvent", &AdsButtonWidget::_userWarningEvent);
  type.Field("_rewardedAdServedEvent", &AdsButtonWidget::_rewardedAdServedEvent);
  type.Field("_rewardedAdClickedEvent", &AdsButtonWidget::_rewardedAdClickedEvent);
  type.Field("_adManagerRequestEvent", &AdsButtonWidget::_adManagerRequestEvent);
  type.Field("_adManagerResponseEvent", &AdsButtonWidget::_adManagerResponseEvent);
  type.Field("_showUpAnimation", &AdsButtonWidget::_showUpAnimation);
  type.Field("_tryAgain", &AdsButtonWidget::_tryAgain);
}

bool AdsButtonWidget::IsNetworkAvailable() {
  return !AdManager::Instance().NeedsNetwork() || Common::OnlineState::IsAvailable();
}

bool AdsButtonWidget::IsCapped() const { return AdManager::Instance().IsRewardedAdCapped(_adPlacement); }

// The request

int AdsButtonWidget::CurrentScreenNumber() {
  const auto navigation = Components::UI::UIManager::Instance()->NavigationManager();
  const std::string name = navigation->HasCurrentView() ? navigation->CurrentView()->Name() : "";
  // "810_EndRun" gives "810". Without a separator the prefix is the whole name, which counts as no
  // number, so even a view named "810" yields 0.
  const std::string prefix = name.substr(0, name.find(ScreenNumberNameSeparator));
  const std::optional<int> number = prefix == name ? std::nullopt : TryParseNumber<int>(prefix);
  if (!number)
    Console::WriteWarning("Attempted conversion of {0} failed. The format of the screenName is NOT valid!", prefix);
  return number.value_or(0);
}

void AdsButtonWidget::Initialize(std::string placement, RewardedAdRequest::RequestType requestType) {
  // Comes first because the provider refuses a placement that still has a live request, even this
  // button's own.
  DisposeAdRequest();
  _screenNumber = CurrentScreenNumber();
  _adPlacement = std::move(placement);
  // With _tryAgain set, the request is made even offline, and its failure then waits for a click.
  if (!IsNetworkAvailable() && !_tryAgain) {
    Log::AdSystem.LogFormat(" Ad request for placement {0} not sent - the player is OFFLINE", _adPlacement);
    return UpdateOfflineVisuals();
  }
  if (IsCapped()) return Owner()->SetActive(false);

  TakeOverPlacement();
  // Before the request, which may answer at once.
  _lastKnownStatus = RequestStatus::Requesting;
  ShowState(AdVisualState::Default);
  // Answers that arrive during this call find _request still null, which is why the handlers test
  // it before they play or retry.
  _request = AdManager::Instance().RequestRewardedAd(*this, _adPlacement, requestType);
  // The Failure state without a request makes HasFailed() true, so the next click asks again.
  if (!_request) ShowState(AdVisualState::Failure);
}

// The other button may be on a page that this one's popup covers.
void AdsButtonWidget::TakeOverPlacement() {
  Handle<AdsButtonWidget>& latest = ModuleOf<LatestButtons>().ByPlacement[_adPlacement];
  // A button whose advert is playing keeps its request. The provider then refuses the new one, and
  // this button shows Failure.
  if (latest && latest.Get() != this && latest->_request && !latest->_isPlaying) {
    latest->Dismiss();
    // Set after Dismiss, which clears it.
    latest->_hasLostRequest = true;
  }
  latest = this;
  _hasLostRequest = false;
}

void AdsButtonWidget::Dismiss() {
  PendingAdWatch = _hasLostRequest = false;
  DisposeAdRequest();
}

void AdsButtonWidget::DisposeAdRequest() {
  // The member is emptied before Dispose, so callbacks from it see no request and cannot dispose
  // twice. The local pointer keeps the object alive while the provider drops its own reference.
  if (const auto request = std::exchange(_request, nullptr)) request->Dispose();
  EndPlaying();
}

void AdsButtonWidget::ReleaseOnDestroy() {
  // The visuals are let go first, so that a status reported during the disposal makes ShowState
  // touch nothing in the scene.
  _visualsRoot = _enabledState = _disabledState = _failureState = nullptr;
  _showUpAnimation = nullptr;
  Dismiss();
  TevoButton::ReleaseOnDestroy();
}

void AdsButtonWidget::Retry() {
  Dismiss();
  // The placement is passed by value, so Initialize can move it back into the same member. The new
  // request is Single, whatever type the first one had.
  Initialize(_adPlacement, RewardedAdRequest::RequestType::Single);
}

void AdsButtonWidget::RetryIfOnline(std::string_view failure) {
  if (!IsNetworkAvailable()) return ShowState(AdVisualState::Failure);
  Log::AdSystem.LogErrorFormat(1, " Retrying to request a new ad for placement {0} after ad {1} failure", _adPlacement,
                               failure);
  Retry();
}

// The response is reported at most once for each request that Initialize makes, as only Initialize
// sets _lastKnownStatus back to Requesting. Requesting then Available reports once; a repeated
// Available reports nothing. Being disposed is not an answer.
void AdsButtonWidget::OnRewardedAdRequestStatusChanged(const std::string&, RequestStatus status) {
  // Before the rest, which may start the next request.
  if (status != RequestStatus::Requesting && std::exchange(_lastKnownStatus, status) == RequestStatus::Requesting &&
      status != RequestStatus::Disposed)
    Report(_adManagerResponseEvent, status);

  if (status == RequestStatus::Available) {
    ShowState(AdVisualState::Active);
    OnAdAvailable.Raise();
    // Another button's advert, for which the player has waited too, may be on the screen. This one then waits for a
    // click, and must not play whenever the next is loaded.
    const bool canPlay = !InteractionBlocker::IsBlocking() && !AdManager::Instance().IsAdActive();
    if (std::exchange(PendingAdWatch, false) && _request && canPlay) PlayAd();
  } else if (status == RequestStatus::Timeout) {
    ShowState(AdVisualState::Failure);
    Report(_rewardedAdServedEvent, RequestStatus::Idle);
    // Last, because it may replace _request through Retry and so start the whole cycle again.
    HandleRequestFailure();
  } else {
    if (status == RequestStatus::Requesting) Report(_adManagerRequestEvent, RequestStatus::Idle);
    ShowState(PendingAdWatch ? AdVisualState::Default : AdVisualState::Active);
  }
}

void AdsButtonWidget::HandleRequestFailure() {
  // The waiting click ends with the failed request, so an advert loaded by the automatic retry
  // does not start by itself.
  PendingAdWatch = false;
  OnAdRequestFailure.Raise();
  if (!_tryAgain && _request) RetryIfOnline("REQUEST");  // A listener may have dismissed it.
}

void AdsButtonWidget::ForceUpdate(AdVisualState visualState) {
  if (!_request) return;
  _activeVisualState = visualState;
  // This is the full handler, not just a redraw: an available advert with a waiting click may
  // start, and a timeout raises the failure events again.
  OnRewardedAdRequestStatusChanged(_adPlacement, _request->Status());
}

// Watching

void AdsButtonWidget::Clicked() {
  TevoButton::Clicked();
  if (IsDisabled() || _isPlaying) return;
  if ((HasFailed() || _hasLostRequest) && !InteractionBlocker::IsBlocking()) {
    Retry();
    // Set after Retry, whose Dismiss clears it, and only if there is a request to wait for.
    PendingAdWatch = _request != nullptr;
    return;
  }
  if (!_request) return;
  const RequestStatus status = _request->Status();
  // Reported before the blocker is checked, so clicks on a blocked interface count as well.
  Report(_rewardedAdClickedEvent, status);
  if (InteractionBlocker::IsBlocking()) return;

  if (status == RequestStatus::Timeout) {
    ShowState(AdVisualState::Failure);
    const auto& texts = Components::Localization::Localization::Instance();
    if (_userWarningEvent)
      _userWarningEvent->Raise({texts.GetString(ConnectionErrorKey), texts.GetString(CheckSettingsKey)});
    // PendingAdWatch stays false here, so the new advert waits for another click.
    if (_tryAgain) Retry();
  } else if (status == RequestStatus::Requesting) {
    PendingAdWatch = true;
    ShowState(AdVisualState::Inactive);
  } else if (status == RequestStatus::Available) {
    PlayAd();
  }
}

void AdsButtonWidget::ForcePlayAd() {
  if (!_request) return Log::AdSystem.LogErrorFormat(" ForcePlayAd failed {0} due to a null request", _adPlacement);
  // Otherwise a later Available status could start the advert a second time.
  PendingAdWatch = false;
  PlayAd();
}

void AdsButtonWidget::PlayAd() {
  if (_isPlaying) return;
  // A listener of OnAdStarted may dismiss the button and empty _request; the local copy keeps the
  // request valid for the call below.
  const auto request = _request;
  // Set before the event is raised, so a listener that tries to play again is turned away.
  _isPlaying = true;
  InteractionBlocker::SetIsBlocking(true);
  OnAdStarted.Raise();
  if (request->PlayAd()) return;
  EndPlaying();
  OnWatchedAdFailure.Raise();  // OnAdStarted was raised, so the end must be reported too.
}

void AdsButtonWidget::EndPlaying() {
  // Only the button that switched the blocker on may switch it off. Further calls do nothing,
  // which lets both closing and disposal call this.
  if (!std::exchange(_isPlaying, false)) return;
  if (InteractionBlocker::IsBlocking()) InteractionBlocker::SetIsBlocking(false);
}

void AdsButtonWidget::OnRewardedAdClosed(RewardedAdStatus status, const std::optional<AdRewardPlacement>&) {
  // The blocker is released before the events, so listeners find the interface usable.
  EndPlaying();
  const bool isCompleted = status == RewardedAdStatus::Success;
  Report(_rewardedAdServedEvent, RequestStatus::Idle, isCompleted);
  (isCompleted ? OnWatchedAdSuccess : OnWatchedAdFailure).Raise();
}

void AdsButtonWidget::OnRewardedAdWatchFailure() {
  Log::AdSystem.LogErrorFormat(1, "Error encountered when trying to watch rewarded ad for placement {0}.",
                               _adPlacement);
  // Takes the normal closing path, so the screen gets its failure event before a new request is
  // made. A listener may dismiss the button there, hence the check that follows.
  OnRewardedAdClosed(RewardedAdStatus::Failure, std::nullopt);
  if (_request) RetryIfOnline("WATCH");
}

// What it shows and tells

void AdsButtonWidget::ShowState(AdVisualState state) {
  _activeVisualState = state;
  // Default and Active look the same; both show _enabledState.
  const Handle<SceneObject> shown = state == AdVisualState::Failure    ? _failureState
                                    : state == AdVisualState::Inactive ? _disabledState
                                                                       : _enabledState;
  for (int i = 0; _visualsRoot && i < _visualsRoot->ChildCount(); ++i)
    _visualsRoot->Child(i)->SetActive(shown == _visualsRoot->Child(i));
  // Covers states that are not direct children of the root, or a root that is missing.
  for (const auto& visual : {_enabledState, _disabledState, _failureState})
    if (visual) visual->SetActive(visual == shown);

  if (!_showUpAnimation) return;
  const auto profile = IGameState::CurrentProfile();
  // Despite its name, the flag is true once the animation has been played: false plays it and
  // becomes true.
  if (profile && !std::exchange(profile->IsFirstWelcome, true)) _showUpAnimation->PlayDefault();
}

void AdsButtonWidget::Report(const Handle<EventChannelRewardedAdSummary>& channel, RequestStatus status,
                             bool isCompleted) const {
  if (channel) channel->Raise({_adPlacement, _screenNumber, isCompleted, status});
}

}  // namespace Tevo::Vaskor
