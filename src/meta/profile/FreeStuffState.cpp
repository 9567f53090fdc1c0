/*
 * Counts how often the player has watched each mini offer, and tells whether one may be shown
 * again. CheckIfMiniOfferAvailable makes the entry that IncrementMiniOffersWatched adds to, so it
 * has to come first.
 */
#include "meta/profile/FreeStuffState.h"

#include "meta/GameDataManager.h"
#include "meta/data/ShopData.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MiniOfferViewState::Describe(TypeBuilder<MiniOfferViewState>& type) {
  type.Field("views", &MiniOfferViewState::Views);
  type.Field("day", &MiniOfferViewState::Day);
}

// Asking also writes: it adds a missing entry, and replaces one whose day differs from the current
// one by a fresh count.
bool FreeStuffState::CheckIfMiniOfferAvailable(std::string_view rewardId) {
  const MiniOfferViewState unseenToday{.Day = Clock::Now().Day()};
  if (MiniOfferViewStates.TryAdd(std::string(rewardId), unseenToday)) return true;
  MiniOfferViewState& count = MiniOfferViewStates.At(rewardId);
  if (count.Day != unseenToday.Day) count = unseenToday;

  const auto* offer = Meta::GameDataManager::Instance().Shop()->FreeStuff.GetMiniOfferData(rewardId);
  // With a limit of 3, counts of 0 to 2 pass and 3 does not. An offer that the shop does not know
  // fails.
  return offer && count.Views < offer->MaxNumberOfViews;
}

void FreeStuffState::IncrementMiniOffersWatched(std::string_view rewardId) {
  // Without an entry the view is not counted.
  if (MiniOfferViewState* count = MiniOfferViewStates.Find(rewardId)) ++count->Views;
}

void FreeStuffState::Describe(TypeBuilder<FreeStuffState>& type) {
  type.Field("miniOffersViewedToday", &FreeStuffState::MiniOfferViewStates);
  type.Field("socialMediaLinksClicked", &FreeStuffState::SocialMediaLinksClicked);
  type.Field("lastCollectedFreeLootboxTime", &FreeStuffState::LastCollectedFreeLootboxTime);
  type.Field("dailyVideoRewardToClaimFromLootbox", &FreeStuffState::DailyVideoRewardToClaimFromLootbox);
  type.Field("freeTokenBoxClaimed", &FreeStuffState::FreeTokenBoxClaimed);
}

}  // namespace Tevo::Vaskor
