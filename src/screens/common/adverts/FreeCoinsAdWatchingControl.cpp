/*
 * Draws a reward from the free coins table for the base class to offer, and pays that same reward
 * once the video was watched.
 */
#include "screens/common/adverts/FreeCoinsAdWatchingControl.h"

#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void FreeCoinsAdWatchingControl::Describe(TypeBuilder<FreeCoinsAdWatchingControl>& type) {
  type.Base<RewardedAdWatchingControl>();
}

// Without a table there is nothing to offer, and Reward stays empty.
std::optional<Meta::Data::RewardItemData> FreeCoinsAdWatchingControl::GetNextVideoReward() {
  const auto& table = FreeStuff().FreeCoinsLootTable;
  return table ? Hub::FreeStuff().GetFreeRewardFromLootTable(*table) : std::nullopt;
}

void FreeCoinsAdWatchingControl::WatchAdButton_OnWatchedAdSuccess() {
  // Paid before the base class raises its event, since a listener may replace Reward.
  if (Reward) Hub::FreeStuff().AddRewardAndSaveProfileLocally(*Reward);
  RewardedAdWatchingControl::WatchAdButton_OnWatchedAdSuccess();
}

}  // namespace Tevo::Vaskor
