#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor::Meta::Data {

struct FreeStuffMiniOfferData {
  static void Describe(TypeBuilder<FreeStuffMiniOfferData>& type);

  RewardItemData Reward;
  /// A day.
  int MaxNumberOfViews = 0;
};

struct FreeStuffData {
  /// The first offer whose reward has this id; null, with a warning, when there is none.
  const FreeStuffMiniOfferData* GetMiniOfferData(std::string_view rewardId) const;
  bool CheckIfDailyVideoRewardsExist() const {
    return DailyVideoFirstReward && DailyVideoSecond && DailyVideoThirdPlusLootTable;
  }
  static void Describe(TypeBuilder<FreeStuffData>& type);

  std::optional<RewardItemData> DailyVideoFirstReward;
  std::optional<RewardItemData> DailyVideoSecond;
  std::shared_ptr<LootTableData> DailyVideoThirdPlusLootTable;
  std::shared_ptr<LootTableData> FreeCoinsLootTable;
  int FreeCoinsMaxDailyUses = 0;
  std::vector<FreeStuffMiniOfferData> MiniOffers;
  std::vector<std::string> SocialMediaLinks;
  std::optional<RewardItemData> SocialMediaReward;
  /// Seconds between two free boxes.
  int FreeLootBoxTime = 0;
  std::optional<RewardItemData> FreeLootBoxReward;
  std::vector<RewardItemData> AdditionalFacebookConnectRewards;
};

}  // namespace Tevo::Vaskor::Meta::Data
