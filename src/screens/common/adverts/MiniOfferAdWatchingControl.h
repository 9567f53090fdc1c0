#pragma once

#include "ads/YelkoAdPlacements.h"
#include "platform/base/Dictionary.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

/// Offers a few boards, headstarts or score boosters, and pays them. The placement says which.
class MiniOfferAdWatchingControl : public RewardedAdWatchingControl {
 public:
  static void Describe(TypeBuilder<MiniOfferAdWatchingControl>& type);

  /// Hides it once the game data's limit for the day is reached, and for a placement that stands for no offer.
  void Initialize(std::string placementId) override;

 private:
  std::optional<Meta::Data::RewardItemData> GetNextVideoReward() override;
  void WatchAdButton_OnWatchedAdSuccess() override;

  /// From a placement to the id of its offer's reward.
  const Dictionary<std::string, std::string> _offerAdPlacementMapping{
      {YelkoAdPlacements::NeedScoreBooster, "ScoreBoosters"},
      {YelkoAdPlacements::NeedHeadStart, "HeadStarts"},
      {YelkoAdPlacements::NeedHoverBoards, "Hoverboards"}};
};

}  // namespace Tevo::Vaskor
