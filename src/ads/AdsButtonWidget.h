#pragma once

#include <memory>
#include <string>

#include "ads/RewardedAdSummary.h"
#include "ui/widgets/TevoButton.h"

namespace Platform {
class ClipPlayer;
}

namespace Tevo::Vaskor {

class EventChannelUserWarning;

enum class AdVisualState { Default = 0, Active = 1, Inactive = 2, Failure = 3 };

/// A button that plays a rewarded advert. Its screen calls Initialize as it is prepared and Dismiss as it hides, and
/// pays on OnWatchedAdSuccess. A click that comes before the advert has loaded plays it as soon as it has.
class AdsButtonWidget : public Components::UI::TevoButton, public Components::Ads::IRewardedAdRequestListener {
 public:
  using RequestStatus = RewardedAdRequest::RequestStatus;
  using RewardedAdStatus = Components::Ads::RewardedAd::RewardedAd::RewardedAdStatus;

  static constexpr const char* ConnectionErrorKey = "ui.dropdown.connectionError";
  static constexpr const char* CheckSettingsKey = "ui.dropdown.checkSettings";
  static constexpr char ScreenNumberNameSeparator = '_';

  static void Describe(TypeBuilder<AdsButtonWidget>& type);

  Event<> OnWatchedAdSuccess, OnWatchedAdFailure, OnAdStarted, OnAdAvailable, OnAdRequestFailure;

  /// Asks for an advert. When the placement is capped, the button switches its object off.
  void Initialize(std::string placement, RewardedAdRequest::RequestType requestType);
  void Dismiss();
  void DisposeAdRequest();

  void Clicked() override;
  void ForceClicked() { Clicked(); }
  void ForcePlayAd();

  /// It has no request: the player was offline, or the placement had another. A click asks again, and plays it.
  bool HasFailed() const { return !_request && _activeVisualState == AdVisualState::Failure; }
  bool IsCapped() const;
  bool IsAdReady() const { return _request && _request->Status() == RequestStatus::Available; }
  /// Always true for simulated adverts.
  static bool IsNetworkAvailable();
  /// 810 for the view "810_EndRun"; 0, with a warning, for a name without a number.
  static int CurrentScreenNumber();

  void UpdateOfflineVisuals() { ShowState(AdVisualState::Failure); }
  void ForceUpdate(AdVisualState visualState);

  void OnRewardedAdRequestStatusChanged(const std::string& placementName, RequestStatus status) override;
  void OnRewardedAdClosed(RewardedAdStatus status, const std::optional<AdRewardPlacement>& placement) override;
  void OnRewardedAdWatchFailure() override;

  /// The player has asked for the advert, which is still loading.
  bool PendingAdWatch = false;

 protected:
  void ReleaseOnDestroy() override;

 private:
  void TakeOverPlacement();
  void ShowState(AdVisualState state);
  void PlayAd();
  void EndPlaying();
  void HandleRequestFailure();
  void Retry();
  void RetryIfOnline(std::string_view failure);
  void Report(const Handle<EventChannelRewardedAdSummary>& channel, RequestStatus status,
              bool isCompleted = false) const;

  /// All its children are hidden before a state is shown. May be missing.
  Handle<SceneObject> _visualsRoot;
  Handle<SceneObject> _enabledState;
  Handle<SceneObject> _disabledState;
  Handle<SceneObject> _failureState;
  Handle<EventChannelUserWarning> _userWarningEvent;
  /// Each of these may be missing.
  Handle<EventChannelRewardedAdSummary> _rewardedAdServedEvent;
  Handle<EventChannelRewardedAdSummary> _rewardedAdClickedEvent;
  Handle<EventChannelRewardedAdSummary> _adManagerRequestEvent;
  Handle<EventChannelRewardedAdSummary> _adManagerResponseEvent;
  /// Played once in a profile's life. May be missing.
  Handle<ClipPlayer> _showUpAnimation;
  /// After a failure it waits for a click instead of asking again by itself.
  bool _tryAgain = false;

  std::shared_ptr<RewardedAdRequest> _request;
  RequestStatus _lastKnownStatus = RequestStatus::Idle;
  int _screenNumber = 0;
  std::string _adPlacement;
  AdVisualState _activeVisualState = AdVisualState::Default;
  /// Another button has taken the placement over. A click asks again, and plays it.
  bool _hasLostRequest = false;
  /// It has switched the interface's blocker on.
  bool _isPlaying = false;
};

}  // namespace Tevo::Vaskor
