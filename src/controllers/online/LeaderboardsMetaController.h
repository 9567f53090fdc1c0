#pragma once

#include "controllers/social/BaseLeaderboardsMetaController.h"

namespace Tevo::Vaskor {

class LeaderboardsMetaController final : public BaseLeaderboardsMetaController {
 public:
  using BaseLeaderboardsMetaController::BaseLeaderboardsMetaController;

  int FriendRunsNeeded() const override { return LeaderboardsData().FriendRunsNeeded; }
  /// Pays nothing for a friend who has not run often enough since the last time.
  void CollectFriendRun(FriendMetaPlayer& friendMetaPlayer) override;
  /// From 250 to 349 coins.
  static Meta::Data::RewardItemData GetCollectReward();
};

}  // namespace Tevo::Vaskor
