/*
 * Translates an advert placement into a small offer from the shop data, and hides itself when that
 * offer can't be made.
 */
#include "screens/common/adverts/MiniOfferAdWatchingControl.h"

#include "ads/AdManager.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MiniOfferAdWatchingControl::Describe(TypeBuilder<MiniOfferAdWatchingControl>& type) {
  type.Base<RewardedAdWatchingControl>();
}

void MiniOfferAdWatchingControl::Initialize(std::string placementId) {
  const std::string* rewardId = _offerAdPlacementMapping.Find(placementId);
  // The order matters: the id must be known to exist before the last test reads it. The cap is
  // only asked for while online, so being offline does not hide the offer.
  if (!rewardId || (AdsButtonWidget::IsNetworkAvailable() && AdManager::Instance().IsRewardedAdCapped(placementId)) ||
      !Hub::Profile()->FreeStuffInfo.CheckIfMiniOfferAvailable(*rewardId))
    return SetVisualsActive(false);
  RewardedAdWatchingControl::Initialize(std::move(placementId));
}

std::optional<Meta::Data::RewardItemData> MiniOfferAdWatchingControl::GetNextVideoReward() {
  // The lookup relies on Initialize, which lets only placements from the mapping through to the
  // base class.
  const auto* offer = FreeStuff().GetMiniOfferData(_offerAdPlacementMapping.At(PlacementId));
  if (!offer) return std::nullopt;
  return offer->Reward;
}

void MiniOfferAdWatchingControl::WatchAdButton_OnWatchedAdSuccess() {
  // Paid ahead of the base call, whose listeners may already start another offer.
  if (Reward) Hub::FreeStuff().HandleMiniOfferVideoWatched(*Reward);
  RewardedAdWatchingControl::WatchAdButton_OnWatchedAdSuccess();
}

}  // namespace Tevo::Vaskor
