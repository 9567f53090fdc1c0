#pragma once

#include "controllers/rewards/BaseRewardsMetaController.h"

namespace Tevo::Vaskor {

class RewardsMetaController final : public BaseRewardsMetaController {
 public:
  using BaseRewardsMetaController::BaseRewardsMetaController;
  using BaseRewardsMetaController::OpenLootBox;

 protected:
  /// Banks what a run had collected when the game was closed.
  void HandleOnProfileLoaded() override;
  RewardList OpenLootBox(const std::string& lootBoxId) override;
};

}  // namespace Tevo::Vaskor
