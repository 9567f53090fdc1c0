/*
 * Decides whether a placement is capped, from the counters of the run, the player's profile or the
 * time since the last interstitial. Two of the rules learn from events: HandleEnable subscribes to
 * a channel, and the handler records what the rule needs later. Daily views are written to the
 * profile, while the time of the last interstitial is held in the rule itself.
 */
#include "ads/CappingRules.h"

#include "controllers/Hub.h"
#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/data/ReviveCostsData.h"
#include "meta/data/ShopData.h"
#include "meta/profile/ProfileState.h"
#include "platform/loop/Time.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ReviveWithAdsConditional::Describe(TypeBuilder<ReviveWithAdsConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_reviveWithAdsCount", &ReviveWithAdsConditional::_reviveWithAdsCount);
}

bool ReviveWithAdsConditional::IsPlacementCapped() const {
  // With a cap of 2, counts of 0 and 1 pass and a count of 2 is capped.
  return _reviveWithAdsCount->Value() >= Meta::GameDataManager::Instance().ReviveCosts()->ReviveWithAdsPerRunCap;
}

void IsPayingUserConditional::Describe(TypeBuilder<IsPayingUserConditional>& type) {
  type.Base<ClientCappingConditional>();
}

bool IsPayingUserConditional::IsPlacementCapped() const {
  const std::shared_ptr<ProfileState> profile = Hub::Profile();
  // Without a profile nobody counts as paying, so the placement stays open.
  return profile && profile->TotalIAPs > 0;
}

void DailyLimitConditional::Describe(TypeBuilder<DailyLimitConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_placementName", &DailyLimitConditional::_placementName);
  type.Field("_limit", &DailyLimitConditional::_limit);
  type.Field("_rewardedAdServed", &DailyLimitConditional::_rewardedAdServed);
}

void DailyLimitConditional::HandleEnable() {
  // Without a channel the rule still works, but no view is added to the count.
  if (_rewardedAdServed) _rewardedAdServed->AddListener(this, &DailyLimitConditional::HandleServed);
}

int DailyLimitConditional::ViewsToday() const {
  const std::shared_ptr<ProfileState> profile = Hub::Profile();
  const auto* count = profile ? profile->FreeStuffInfo.MiniOfferViewStates.Find(_placementName) : nullptr;
  // A count from another day reads as 0, so nothing has to reset it: 3 views stored under day 14
  // give 0 on day 15.
  return count && count->Day == Clock::Now().Day() ? count->Views : 0;
}

void DailyLimitConditional::HandleServed(const RewardedAdSummary& advert) {
  // Adverts that were broken off, and those of other placements, do not use up the limit.
  if (!advert.Completed || advert.Placement != _placementName) return;
  // ViewsToday() drops an old count first, so after 2 views yesterday the first one today stores 1
  // with today's day.
  Hub::Profile()->FreeStuffInfo.MiniOfferViewStates[_placementName] = {ViewsToday() + 1, Clock::Now().Day()};
}

void FreeCoinsConditional::Describe(TypeBuilder<FreeCoinsConditional>& type) { type.Base<DailyLimitConditional>(); }

int FreeCoinsConditional::Limit() const {
  // The limit is read from the shop's data at each call, not from the _limit field.
  return Meta::GameDataManager::Instance().Shop()->FreeStuff.FreeCoinsMaxDailyUses;
}

void InterstitialIntervalConditional::Describe(TypeBuilder<InterstitialIntervalConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_seconds", &InterstitialIntervalConditional::_seconds);
  type.Field("_interstitialShown", &InterstitialIntervalConditional::_interstitialShown);
}

bool InterstitialIntervalConditional::IsPlacementCapped() const {
  // With 60 seconds and an advert shown at 100, the placement is capped at 159 and free again at
  // exactly 160.
  return Time::UnscaledNow() - _lastShownAt < _seconds;
}

void InterstitialIntervalConditional::HandleEnable() {
  if (_interstitialShown) _interstitialShown->AddListener(this, &InterstitialIntervalConditional::HandleShown);
}

void InterstitialIntervalConditional::HandleShown(const InterstitialEventData&) { _lastShownAt = Time::UnscaledNow(); }

}  // namespace Tevo::Vaskor
