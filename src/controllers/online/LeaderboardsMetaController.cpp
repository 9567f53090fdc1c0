/*
 * Pays coins for a friend's new runs, then marks those runs as claimed and saves the profile
 * online.
 */
#include "controllers/online/LeaderboardsMetaController.h"

#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "platform/maths/Random.h"

namespace Tevo::Vaskor {

void LeaderboardsMetaController::CollectFriendRun(FriendMetaPlayer& friendMetaPlayer) {
  if (!friendMetaPlayer.IsReadyToCollect(FriendRunsNeeded())) return;
  // Drawn once, so that the listeners and the wallet get the same amount.
  const Meta::Data::RewardItemData reward = GetCollectReward();
  CollectedCoinsFromFriend.Raise(reward.Value);
  Manager.RewardsController().AddRewardToWallet(reward, CurrentProfile().Wallet, Meta::Data::RewardOrigin::Default);
  // The profile's count is the one that lasts, as a later fetch fills the friends in from it. The
  // friend's own count below stops a second payment until then.
  CurrentProfile().FriendRuns[friendMetaPlayer.uid] = friendMetaPlayer.Runs;
  friendMetaPlayer.LastClaimedRuns = friendMetaPlayer.Runs;
  ProfileController().SaveProfileOnline();
}

Meta::Data::RewardItemData LeaderboardsMetaController::GetCollectReward() {
  return {Meta::Data::RewardType::Currency, "Coins", Platform::Random::Range(250, 350)};
}

}  // namespace Tevo::Vaskor
