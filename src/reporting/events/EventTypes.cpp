/*
 * Makes the analytics events, their enums and the classes that send or store them known to the
 * type system. The enums are registered with a text for each value, the events as classes derived
 * from AnalyticsEvent, and the remaining classes as a plain list. The new-player step has a
 * registration of its own elsewhere.
 */
#include "reporting/events/EventTypes.h"

#include "platform/types/TypeBuilder.h"
#include "reporting/AnalyticsEventController.h"
#include "reporting/AnalyticsLocalStorage.h"
#include "reporting/SendUIClickedEvent.h"
#include "reporting/events/AccountEvents.h"
#include "reporting/events/AdvertEvents.h"
#include "reporting/events/ProgressEvents.h"
#include "reporting/events/SessionEvents.h"

namespace Tevo::Vaskor::Analytics {
namespace {

// The fold over the comma calls RegisterDerived once for each class in the list, from left to
// right. An empty list does nothing.
template <class... T>
void RegisterEvents() {
  (RegisterDerived<T, AnalyticsEvent>(), ...);
}

}  // namespace

void RegisterEventTypes() {
  using TransferStatus = SaveGameTransferEvent::TransferStatus;
  // Each text is written out by hand beside its value, so a new enumerator needs an entry here
  // too.
  RegisterEnum<AnalyticsAdType>(
      {{"Interstitial", AnalyticsAdType::Interstitial}, {"RewardedVideo", AnalyticsAdType::RewardedVideo}});
  RegisterEnum<RunEndedReason>({{"None", RunEndedReason::None},
                                {"Hit", RunEndedReason::Hit},
                                {"Stumble", RunEndedReason::Stumble},
                                {"Leave", RunEndedReason::Leave},
                                {"Quit", RunEndedReason::Quit}});
  RegisterEnum<RevivalType>(
      {{"None", RevivalType::None}, {"Video", RevivalType::Video}, {"Purchase", RevivalType::Purchase}});
  RegisterEnum<TransferStatus>({{"None", TransferStatus::None},
                                {"Requested", TransferStatus::Requested},
                                {"Failed", TransferStatus::Failed},
                                {"Successful", TransferStatus::Successful}});
  // A new event class has to be added to this list; nothing collects the classes by itself.
  RegisterEvents<BootstrapStepEvent, BootstrapCompletedEvent, DailyLoginEvent, AssetBundleRequestedEvent,
                 DeviceInfoEvent, UIClickedEvent, AccountCreatedEvent, AgeGateEvent, DataConsentEvent,
                 DataHandlingEvent, CloudSaveEvent, SaveGameTransferEvent, SocialProviderLinkEvent, MailReadEvent,
                 PromoCodeRedeemedEvent, AdManagerRequestEvent, AdManagerResponseEvent, RewardedAdClickedEvent,
                 RewardedAdServedEvent, InterstitialAdServedEvent, RunFinishedEvent, GameContinuedEvent,
                 AchievementCollectedEvent, MissionCompletedEvent, WordHuntCompletedEvent, SeasonHuntPartCompletedEvent,
                 CurrencySpentEvent>();
  // OfflineLogins stands here rather than AnalyticsLocalStorage because the described fields
  // belong to that base.
  RegisterAll<AnalyticsEventController, OfflineLogins, SendUIClickedEvent>();
}

}  // namespace Tevo::Vaskor::Analytics
