/*
 * Registers the enums and classes of the adverts with the type system, together with the
 * controllers' types. Enums are given as pairs of text and value. Classes such as AdsButtonWidget
 * name their base and fields in their own Describe, while RegisterDerived is given the base right
 * here. A new serialised field therefore belongs in Describe, and a new class in this list.
 */
#include "ads/AdsTypes.h"

#include "ads/AdsButtonWidget.h"
#include "ads/CappingRules.h"
#include "ads/configuration/ClientCappingConditionalList.h"
#include "ads/configuration/EditorAdConfiguration.h"
#include "ads/configuration/MobileAdConfiguration.h"
#include "ads/requests/AdRoutineRunner.h"
#include "ads/requests/Interstitial.h"
#include "ads/requests/RewardedAdRequest.h"
#include "ads/simulated/AdvertScreens.h"
#include "controllers/ControllersTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterAdsTypes() {
  using namespace Components::Ads;
  using namespace Configuration;
  using RequestStatus = RewardedAdRequest::RequestStatus;
  using RewardedAdStatus = RewardedAd::RewardedAd::RewardedAdStatus;
  using InterstitialStatus = Interstitial::Interstitial::InterstitialStatus;
  using AdAvailability = EditorAdConfiguration::AdAvailability;
  using WatchFailureType = EditorAdConfiguration::WatchFailureType;
  RegisterControllersTypes();
  // The texts are written by hand, so renaming an enumerator leaves its text unchanged, and a new
  // enumerator needs a pair of its own.
  RegisterEnum<RequestStatus>({{"Idle", RequestStatus::Idle},
                               {"Requesting", RequestStatus::Requesting},
                               {"Available", RequestStatus::Available},
                               {"Timeout", RequestStatus::Timeout},
                               {"Disposed", RequestStatus::Disposed}});
  RegisterEnum<RewardedAdStatus>({{"Ready", RewardedAdStatus::Ready},
                                  {"Playing", RewardedAdStatus::Playing},
                                  {"Success", RewardedAdStatus::Success},
                                  {"Failure", RewardedAdStatus::Failure}});
  // The same four texts as for rewarded adverts, but for a separate enum; the template argument
  // keeps the two apart.
  RegisterEnum<InterstitialStatus>({{"Ready", InterstitialStatus::Ready},
                                    {"Playing", InterstitialStatus::Playing},
                                    {"Success", InterstitialStatus::Success},
                                    {"Failure", InterstitialStatus::Failure}});
  RegisterEnum<AdAvailability>(
      {{"Always", AdAvailability::Always}, {"Never", AdAvailability::Never}, {"Sometimes", AdAvailability::Sometimes}});
  RegisterEnum<WatchFailureType>(
      {{"ForceClose", WatchFailureType::ForceClose}, {"ManualClose", WatchFailureType::ManualClose}});

  // The base that the capping rules below name in their Describe, registered ahead of them.
  Register<Conditionals::ClientCappingConditional>();
  RegisterDerived<Utility::AdRoutineRunner, Components::Utilities::SingletonComponent<Utility::AdRoutineRunner>>();
  RegisterAll<ClientCappingConditionalList, AdConfigurationList, EditorAdConfiguration>();
  RegisterAll<MobileDevAdConfiguration, MobileLiveAdConfiguration>();

  RegisterAll<Utility::AdvertOverlay, Utility::AdvertFilm>();

  using namespace Vaskor;
  RegisterAll<AdsButtonWidget, ReviveWithAdsConditional, InterstitialIntervalConditional>();
  // FreeCoinsConditional has DailyLimitConditional as its base and follows it in the list.
  RegisterAll<IsPayingUserConditional, DailyLimitConditional, FreeCoinsConditional>();
  // Its payload is the summary that AdsButtonWidget raises and DailyLimitConditional counts.
  RegisterDerived<EventChannelRewardedAdSummary, Common::EventChannelOf<RewardedAdSummary>>();
  // Its payload is what InterstitialIntervalConditional takes as the sign to restart its interval.
  RegisterDerived<EventChannelInterstitial, Common::EventChannelOf<InterstitialEventData>>();
}

}  // namespace Tevo
