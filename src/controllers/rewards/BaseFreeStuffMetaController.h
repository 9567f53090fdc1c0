#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/data/FreeStuffData.h"

namespace Tevo::Vaskor {

/// The free rewards of the shop. They are granted as from the shop, so the caller opens any box among them.
class BaseFreeStuffMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  void HandleDailyVideoWatchedSuccessfully(Meta::Data::RewardItemData reward, bool isHighValueReward);
  /// For the third video of a day and later ones. It is rolled once, and stays the same until a video is watched.
  std::optional<Meta::Data::RewardItemData> GetDailyVideoRewardToClaimFromLootBox();
  std::optional<Meta::Data::RewardItemData> GetFreeRewardFromLootTable(const Meta::Data::LootTableData& lootTable);
  void AddRewardAndSaveProfileLocally(const Meta::Data::RewardItemData& reward);
  void HandleMiniOfferVideoWatched(const Meta::Data::RewardItemData& reward);
  /// Opens a web address. Each link of the catalogue pays the first time.
  void HandleSocialMediaLinkClicked(const std::string& url);

  /// It is given once, and only while a character needs tokens.
  bool IsFreeTokenBoxOnOffer() const;
  /// In seconds; at 0 or less a box can be collected.
  int GetTimeToNextFreeLootBox() const;
  /// Starts the wait anew, whether or not it was over, and gives the box for the caller to open.
  std::optional<Meta::Data::RewardItemData> HandleCollectFreeLootBox();

  Event<> FreeStuffUpdated;

 private:
  const Meta::Data::FreeStuffData& Offers() const;
  FreeStuffState& State() const { return CurrentProfile().FreeStuffInfo; }
  void Grant(const Meta::Data::RewardItemData& reward);
  void SaveAndAnnounce();
};

class FreeStuffMetaController final : public BaseFreeStuffMetaController {
 public:
  using BaseFreeStuffMetaController::BaseFreeStuffMetaController;
};

}  // namespace Tevo::Vaskor
