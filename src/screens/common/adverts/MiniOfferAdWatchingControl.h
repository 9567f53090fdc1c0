#pragma once

#include "ads/YelkoAdPlacements.h"
#include "platform/base/Dictionary.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

/// Offers a few boards, headstarts or score boosters, and pays them. The placement says which.
class MiniOfferAdWatchingControl : public RewardedAdWatchingControl {
 public:
  static void Describe(TypeBuilder<MiniOfferAdWatchingControl>& type);

  /// A placement that stands for no offer hides it.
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
