#pragma once

#include <vector>

#include "platform/events/Event.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Handle.h"
#include "reporting/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// The one place where what happens in the game becomes analytics events. A channel that is not set is not listened
/// to, and an event that is not in its list is not sent. There is one: "@AnalyticsEventController".
class AnalyticsEventController : public Asset {
 public:
  static void Describe(TypeBuilder<AnalyticsEventController>& type);

  /// Once, when the hub has been built.
  void Initialize();
  /// The runner has been revived, and the game's next run begins.
  void NotifyGameContinued(RevivalType revivalType);
  void HandleBootstrapComplete();

 private:
  using Channel = Handle<Common::EventChannel>;

  /// Lets `fill` set the inputs of the event of that class, and logs it.
  template <class T, class Fill>
  void Send(const Fill& fill);
  /// Sends an event whenever the source is raised, with what it brings as that input.
  template <class T, class Input, class Value>
  void Forward(Event<Value>& source, Input T::*input);

  void ListenToRun();
  void ListenToAdverts();
  void ListenToAccount();
  void ListenToProgress();
  void HandleRunFinished(RunEndedReason reason);
  void SendDeviceInfo();
  void UpdateDailyLogin();

  Handle<AnalyticsHelper> _helper;
  Handle<DeviceRatingSystem> _deviceRatingSystem;
  Handle<PlayerScoreContainer> _scoreContainer;
  Handle<Common::BoolVariable> _isInPlaystate;
  std::vector<Handle<AnalyticsEvent>> _events;
  /// Its class belongs to the run.
  Handle<AnalyticsEvent> _gameStartedAnalyticsEvent;

  Channel _gameStartedEvent, _playerQuitRunEvent, _applicationQuitEvent;
  Channel _characterStumbleEvent, _characterStumbleTwiceEvent, _characterHitEvent, _characterHitByMovingTrainEvent;
  Channel _hoverboardUsedEvent, _hoverboardHitEvent, _scoreBoosterUsedEvent;
  Channel _tokenCollectedEvent, _keyCollectedEvent, _wordHuntLetterPickedUp;
  std::vector<Channel> _headstartsUsedEvents, _boxCollectedEvents;
  Handle<EventChannelRewardedAdSummary> _adManagerRequestEvent, _adManagerResponseEvent;
  Handle<EventChannelRewardedAdSummary> _rewardedAdClickedEvent, _rewardedAdServedEvent;
  Handle<EventChannelInterstitial> _interstitialAdServedEvent;
  Handle<EventChannelSocialProvider> _socialProviderAccountLinkedEvent, _socialProviderAccountUnlinkedEvent;
  Handle<EventChannelSocialProvider> _socialProviderLinkErrorEvent;
  Channel _cloudSavePickVersionRequested;
  Handle<EventChannelAchievement> _achievementCollectedEvent;
  Handle<EventChannelAssetBundleRequested> _assetBundleRequestedEvent;
  Handle<Common::EventChannelString> _consentStatusSetEvent;
};

}  // namespace Tevo::Vaskor::Analytics
