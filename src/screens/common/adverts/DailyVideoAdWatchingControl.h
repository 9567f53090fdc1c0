#pragma once

#include <array>
#include <vector>

#include "ads/YelkoAdPlacements.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

/// The day's ladder of videos, which it pays. Each step has its placement, and the player climbs as they get capped.
class DailyVideoAdWatchingControl : public RewardedAdWatchingControl {
 public:
  static constexpr std::array DailyVideoPlacements{
      YelkoAdPlacements::DailyVideoFirst, YelkoAdPlacements::DailyVideoSecond, YelkoAdPlacements::DailyVideoThirdPlus};
  static constexpr const char* SuperMisteryBoxdId = "super_mystery_box";
  static constexpr const char* MisteryBoxId = "mystery_box";
  static constexpr const char* MiniMisteryBoxId = "mini_mystery_box";
  static constexpr const char* KeysId = "Keys";
  static constexpr const char* CoinsId = "Coins";

  static void Describe(TypeBuilder<DailyVideoAdWatchingControl>& type);

  /// It chooses the placement by itself.
  void Initialize(std::string placementId) override;

 private:
  static std::size_t GetNextPlacementIndex();

  std::optional<Meta::Data::RewardItemData> GetNextVideoReward() override;
  void UpdateVisuals() override;
  void WatchAdButton_OnWatchedAdSuccess() override;

  void ShowThirdPlusReward(const std::string& rewardId);

  Handle<SceneObject> _highValueRewardVisuals, _secondRewardVisuals, _thirdPlusVisualsRoot;
  /// For a super box, keys, coins, a box and a mini box.
  std::vector<Handle<SceneObject>> _thirdPlusRewardVisuals;
};

}  // namespace Tevo::Vaskor
