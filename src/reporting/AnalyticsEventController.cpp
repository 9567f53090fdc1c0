/*
 * Listens to the game's channels and controllers and turns what they raise into analytics events.
 * Initialize connects the listeners by subject; when one fires, it either updates the shared
 * _helper or goes through Send, which finds the event object of the wanted type in _events, fills
 * it and logs it. Some events get their values from the listener, others read them for themselves,
 * so the helper must be up to date before they are sent. Two flags in the helper hold back
 * repeated run endings and cloud save answers that nobody asked for.
 */
#include "reporting/AnalyticsEventController.h"

#include "account/records/MailRecords.h"
#include "account/social/EventChannelSocialProvider.h"
#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsWrapper.h"
#include "controllers/GameStateManager.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/online/YelkoCloudSaveHelper.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "core/variables/Variables.h"
#include "device/rating/DeviceRatingSystem.h"
#include "meta/Achievement.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/AnalyticsLocalStorage.h"
#include "reporting/events/AccountEvents.h"
#include "reporting/events/AdvertEvents.h"
#include "reporting/events/ProgressEvents.h"
#include "reporting/events/SessionEvents.h"

namespace Tevo::Vaskor::Analytics {
namespace {

/// For an event that reads all that it reports.
void NoInputs(AnalyticsEvent&) {}

}  // namespace

void AnalyticsEventController::Describe(TypeBuilder<AnalyticsEventController>& type) {
  using Self = AnalyticsEventController;
  type.Base<Asset>();
  type.Field("_helper", &Self::_helper);
  type.Field("_deviceRatingSystem", &Self::_deviceRatingSystem);
  type.Field("_scoreContainer", &Self::_scoreContainer);
  type.Field("_isInPlaystate", &Self::_isInPlaystate);
  type.Field("_events", &Self::_events);
  type.Field("_gameStartedAnalyticsEvent", &Self::_gameStartedAnalyticsEvent);
  type.Field("_gameStartedEvent", &Self::_gameStartedEvent);
  type.Field("_playerQuitRunEvent", &Self::_playerQuitRunEvent);
  type.Field("_applicationQuitEvent", &Self::_applicationQuitEvent);
  type.Field("_characterStumbleEvent", &Self::_characterStumbleEvent);
  type.Field("_characterStumbleTwiceEvent", &Self::_characterStumbleTwiceEvent);
  type.Field("_characterHitEvent", &Self::_characterHitEvent);
  type.Field("_characterHitByMovingTrainEvent", &Self::_characterHitByMovingTrainEvent);
  type.Field("_hoverboardUsedEvent", &Self::_hoverboardUsedEvent);
  type.Field("_hoverboardHitEvent", &Self::_hoverboardHitEvent);
  type.Field("_scoreBoosterUsedEvent", &Self::_scoreBoosterUsedEvent);
  type.Field("_tokenCollectedEvent", &Self::_tokenCollectedEvent);
  type.Field("_keyCollectedEvent", &Self::_keyCollectedEvent);
  type.Field("_wordHuntLetterPickedUp", &Self::_wordHuntLetterPickedUp);
  type.Field("_headstartsUsedEvents", &Self::_headstartsUsedEvents);
  type.Field("_boxCollectedEvents", &Self::_boxCollectedEvents);
  type.Field("_adManagerRequestEvent", &Self::_adManagerRequestEvent);
  type.Field("_adManagerResponseEvent", &Self::_adManagerResponseEvent);
  type.Field("_rewardedAdClickedEvent", &Self::_rewardedAdClickedEvent);
  type.Field("_rewardedAdServedEvent", &Self::_rewardedAdServedEvent);
  type.Field("_interstitialAdServedEvent", &Self::_interstitialAdServedEvent);
  type.Field("_socialProviderAccountLinkedEvent", &Self::_socialProviderAccountLinkedEvent);
  type.Field("_socialProviderAccountUnlinkedEvent", &Self::_socialProviderAccountUnlinkedEvent);
  type.Field("_socialProviderLinkErrorEvent", &Self::_socialProviderLinkErrorEvent);
  type.Field("_cloudSavePickVersionRequested", &Self::_cloudSavePickVersionRequested);
  type.Field("_achievementCollectedEvent", &Self::_achievementCollectedEvent);
  type.Field("_assetBundleRequestedEvent", &Self::_assetBundleRequestedEvent);
  type.Field("_consentStatusSetEvent", &Self::_consentStatusSetEvent);
  type.Operation("Initialize", &Self::Initialize);
  type.Operation("HandleBootstrapComplete", &Self::HandleBootstrapComplete);
}

// Fills and logs the first entry of _events that is a T, or derives from it, and leaves the rest.
// Without such an entry fill is not run and nothing is logged, so an event is switched off by
// leaving it out of the list. The listed object itself is filled, not a copy.
template <class T, class Fill>
void AnalyticsEventController::Send(const Fill& fill) {
  for (const Handle<AnalyticsEvent>& candidate : _events) {
    if (T* event = dynamic_cast<T*>(candidate.Get())) {
      fill(*event);
      return AnalyticsWrapper::LogEvent(*event);
    }
  }
}

// The member pointer names both the event to send and the field to fill: &MailReadEvent::Mail
// makes T MailReadEvent. The field must be declared in that class itself, since a pointer to an
// inherited member has the base as its class, and Send would then look for the base.
template <class T, class Input, class Value>
void AnalyticsEventController::Forward(Event<Value>& source, Input T::*input) {
  source.Add(this, [this, input](const Value& value) { Send<T>([&](T& event) { event.*input = value; }); });
}

// The channels are optional and checked one by one, but _helper and _deviceRatingSystem are used
// without a check and must be set before this runs.
void AnalyticsEventController::Initialize() {
  ListenToRun();
  ListenToAdverts();
  ListenToAccount();
  ListenToProgress();
  if (_assetBundleRequestedEvent) {
    _assetBundleRequestedEvent->AddListener(this, [this](const AssetBundleRequestedEventData& request) {
      // Stored before sending, as the event is given no inputs and has to read the request for
      // itself.
      _helper->AssetBundleRequested = request;
      Send<AssetBundleRequestedEvent>(NoInputs);
    });
  }
  _deviceRatingSystem->OnDeviceRatingSet.Add(this, &AnalyticsEventController::SendDeviceInfo);
  // Catches up on a rating that was set before the listener was added.
  if (_deviceRatingSystem->HasSetRatingThisRun()) SendDeviceInfo();
  UpdateDailyLogin();
}

void AnalyticsEventController::ListenToRun() {
  if (_gameStartedEvent) {
    // StartNewGame comes first, so what the event may read from the helper belongs to the new run.
    // The event is logged directly and need not be in _events.
    _gameStartedEvent->AddListener(this, [this] {
      _helper->StartNewGame();
      if (_gameStartedAnalyticsEvent) AnalyticsWrapper::LogEvent(*_gameStartedAnalyticsEvent);
    });
  }

  // The reason is captured by value for each channel, because the listener outlives this call.
  // Channels may share a reason, as the two kinds of hit do.
  const auto endsRun = [this](const Channel& channel, RunEndedReason reason) {
    if (channel) channel->AddListener(this, [this, reason] { HandleRunFinished(reason); });
  };
  endsRun(_characterStumbleTwiceEvent, RunEndedReason::Stumble);
  endsRun(_characterHitByMovingTrainEvent, RunEndedReason::Hit);
  endsRun(_characterHitEvent, RunEndedReason::Hit);
  endsRun(_playerQuitRunEvent, RunEndedReason::Leave);
  endsRun(_applicationQuitEvent, RunEndedReason::Quit);

  // These channels call the helper directly, with the helper as the listener, and send no event
  // from here.
  const auto counts = [this](const Channel& channel, void (AnalyticsHelper::*count)()) {
    if (channel) channel->AddListener(_helper, count);
  };
  counts(_characterStumbleEvent, &AnalyticsHelper::HandleStumble);
  counts(_hoverboardUsedEvent, &AnalyticsHelper::HandleHoverboardUsed);
  counts(_hoverboardHitEvent, &AnalyticsHelper::HandleHoverboardHit);
  counts(_scoreBoosterUsedEvent, &AnalyticsHelper::HandleScoreBoosterUsed);
  counts(_tokenCollectedEvent, &AnalyticsHelper::HandleTokenCollected);
  counts(_keyCollectedEvent, &AnalyticsHelper::HandleKeyCollected);
  counts(_wordHuntLetterPickedUp, &AnalyticsHelper::HandleLetterCollected);
  for (const Channel& channel : _headstartsUsedEvents) counts(channel, &AnalyticsHelper::HandleHeadstartUsed);
  for (const Channel& channel : _boxCollectedEvents) counts(channel, &AnalyticsHelper::HandleBoxCollected);
}

void AnalyticsEventController::ListenToAdverts() {
  if (_adManagerRequestEvent) Forward(_adManagerRequestEvent->OnTriggered, &AdManagerRequestEvent::Data);
  if (_adManagerResponseEvent) Forward(_adManagerResponseEvent->OnTriggered, &AdManagerResponseEvent::Data);
  if (_rewardedAdClickedEvent) Forward(_rewardedAdClickedEvent->OnTriggered, &RewardedAdClickedEvent::Data);
  if (_rewardedAdServedEvent) Forward(_rewardedAdServedEvent->OnTriggered, &RewardedAdServedEvent::AdServedSummary);
  // Leaves the method, so listeners that do not depend on this channel belong above it.
  if (!_interstitialAdServedEvent) return;
  _interstitialAdServedEvent->AddListener(this, [this](const InterstitialEventData& data) {
    Send<InterstitialAdServedEvent>([&](auto& event) {
      event.Available = data.Available;
      event.PlacementId = data.PlacementID;
    });
  });
}

void AnalyticsEventController::ListenToAccount() {
  GameStateManager& hub = GameStateManager::Instance();
  Forward(hub.ProfileController().OnProfileCreated, &AccountCreatedEvent::UserID);
  Forward(hub.MailboxController().MailReadOrClaimed, &MailReadEvent::Mail);
  Forward(hub.PromoCodeController().CodeRedeemed, &PromoCodeRedeemedEvent::PromoCode);
  Forward(hub.DataProtectionController().OnAgeSet, &AgeGateEvent::Age);
  if (_consentStatusSetEvent) Forward(_consentStatusSetEvent->OnTriggered, &DataConsentEvent::Outcome);

  // Three channels share one event type and differ in their status text. The listener keeps only
  // the pointer to that text, so it has to be a constant that lives as long as the listener, not
  // the contents of a temporary string.
  const auto reportsLink = [this](const Handle<EventChannelSocialProvider>& channel, const char* status) {
    if (!channel) return;
    channel->AddListener(this, [this, status](SocialProviderID provider) {
      Send<SocialProviderLinkEvent>([&](auto& event) {
        event.SocialProvider = provider;
        event.Status = status;
      });
    });
  };
  reportsLink(_socialProviderAccountLinkedEvent, SocialProviderLinkEvent::AccountLinkedStatusDescription);
  reportsLink(_socialProviderAccountUnlinkedEvent, SocialProviderLinkEvent::AccountUnlinkedStatusDescription);
  reportsLink(_socialProviderLinkErrorEvent, SocialProviderLinkEvent::LinkFailedStatusDescription);

  using enum CloudSaveEvent::CloudSaveAction;
  // The player's own choices are reported only after _cloudSavePickVersionRequested was raised,
  // and each request lets one answer through. After a request, RestoreProgress is sent and clears
  // the flag; a KeepProgress that follows without a new request is dropped. A failed answer uses
  // up the request too. FirstSave and AutoRestore are sent without looking at the flag, and leave
  // it as it is.
  const auto reportsSave = [this](Event<bool>& source, CloudSaveEvent::CloudSaveAction action) {
    source.Add(this, [this, action](bool hasSucceeded) {
      const bool isPlayersChoice = action == KeepProgress || action == RestoreProgress;
      if (isPlayersChoice && !std::exchange(_helper->CloudSaveRequested, false)) return;
      Send<CloudSaveEvent>([&](auto& event) {
        event.Action = action;
        event.Outcome = hasSucceeded;
      });
    });
  };
  reportsSave(YelkoCloudSaveHelper::Events().OnFirstOnlineSave, FirstSave);
  reportsSave(YelkoCloudSaveHelper::Events().OnAutomaticRestore, AutoRestore);
  reportsSave(YelkoCloudSaveHelper::Events().OnKeepCurrentProgress, KeepProgress);
  reportsSave(YelkoCloudSaveHelper::Events().OnRestoreProgress, RestoreProgress);
  if (_cloudSavePickVersionRequested)
    _cloudSavePickVersionRequested->AddListener(this, [this] { _helper->CloudSaveRequested = true; });
}

void AnalyticsEventController::ListenToProgress() {
  GameStateManager& hub = GameStateManager::Instance();
  Forward(hub.ShopController().ProductAcquiredWithCurrency, &CurrencySpentEvent::Data);
  Forward(hub.MissionController().MissionCompleted, &MissionCompletedEvent::Mission);
  hub.HuntsController().WordHuntCompleted.Add(this, [this] { Send<WordHuntCompletedEvent>(NoInputs); });
  // Two values arrive together, so Forward, which fills a single field, does not serve here.
  hub.HuntsController().SeasonHuntPartCompleted.Add(this, [this](int tokensRequired, int part) {
    Send<SeasonHuntPartCompletedEvent>([&](auto& event) {
      event.TokensRequired = tokensRequired;
      event.SeasonHuntPart = part;
    });
  });
  if (!_achievementCollectedEvent) return;
  _achievementCollectedEvent->AddListener(this, [this](const std::shared_ptr<Achievement>& achievement) {
    // Has to be in the helper before Send, which passes the event no inputs.
    _helper->Achievement = achievement;
    Send<AchievementCollectedEvent>(NoInputs);
  });
}

// The helper is updated at every call, even when no event follows. The flag is tested last, so an
// ending outside the play state does not use up the run's one event. If a moving train raises both
// of its channels, the first call sends Hit and sets the flag, and the second stops at it.
void AnalyticsEventController::HandleRunFinished(RunEndedReason reason) {
  _helper->UpdateAdjacentChunks();
  _helper->UpdateRunSpeed();
  _helper->UpdateFramerateTracking();
  // One crash may raise several of the channels; the first names the reason.
  if (!_isInPlaystate || !_isInPlaystate->Value() || std::exchange(_helper->HasSentRunFinishedEvent, true)) return;
  Send<RunFinishedEvent>([&](auto& event) {
    event.RunEndedReason = reason;
    event.Score = _scoreContainer;
  });
}

// The event is sent before the helper hears of the revival, so anything it reads there is from
// before HandlePlayerRevived.
void AnalyticsEventController::NotifyGameContinued(RevivalType revivalType) {
  Send<GameContinuedEvent>([&](auto& event) { event.RevivalType = revivalType; });
  _helper->HandlePlayerRevived();
}

void AnalyticsEventController::HandleBootstrapComplete() {
  // Taking the total and setting it to 0 in one step keeps a later call from reporting the same
  // time again. The cast drops any fraction of a millisecond.
  const auto milliseconds = static_cast<int>(std::exchange(_helper->TotalBootstrapTime, 0));
  Send<BootstrapCompletedEvent>([&](auto& event) { event.LoadingTime = milliseconds; });
  // Cleared only after the event is sent, which may still need the ID.
  _helper->ClearBootstrapSequenceID();
}

void AnalyticsEventController::SendDeviceInfo() {
  Send<DeviceInfoEvent>([&](auto& event) { event.Rating = _deviceRatingSystem; });
}

// Keeps logins made offline until they can be sent. Offline, the first login of a UTC day adds a
// timestamp; online, each stored one becomes an event of its own. Two starts on Monday and one on
// Tuesday, all offline, leave two timestamps, and an online start on Wednesday sends two events
// and saves an empty list.
void AnalyticsEventController::UpdateDailyLogin() {
  AnalyticsLocalStorage storage;
  storage.Initialize();
  if (Common::OnlineState::IsAvailable()) {
    // With nothing stored there is nothing to send or save.
    if (storage.DailyLoginTimestamps.empty()) return;
    for (const std::int64_t time : std::exchange(storage.DailyLoginTimestamps, {}))
      Send<DailyLoginEvent>([&](auto& event) { event.TimeStamp = time; });
  } else {
    const DateTime today = Clock::UtcNow().Date();
    if (storage.LastStoredDailyLogin.ToUniversalTime() == today) return;  // Dates are read as local times.
    // The exact time is kept for the event, while the date below only tells whether the day has
    // been stored.
    storage.DailyLoginTimestamps.push_back(AnalyticsHelper::UnixTimeMilliseconds());
    storage.LastStoredDailyLogin = today;
  }
  // Comes after the sends, so the emptied list is saved only once every stored login has been
  // passed to Send.
  storage.Save();
}

}  // namespace Tevo::Vaskor::Analytics
