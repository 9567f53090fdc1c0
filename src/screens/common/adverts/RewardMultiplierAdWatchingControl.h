#pragma once

#include <array>

#include "ads/YelkoAdPlacements.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

/// Offers to multiply the reward that its screen names. That screen pays the difference.
class RewardMultiplierAdWatchingControl : public RewardedAdWatchingControl {
 public:
  /// For the multipliers from 2 on.
  static constexpr std::array MultiplierVideoPlacements{
      YelkoAdPlacements::RewardDoubler, YelkoAdPlacements::RewardTripler, YelkoAdPlacements::RewardQuadrupler};
  static constexpr const char* DoubleUpTextKey = "ui.rewardDetails.getDoubleMultiplier";
  static constexpr const char* HighMultiplierTextKey = "ui.rewardDetails.getHighMultiplier";
  static constexpr const char* MultiplierTextKey = "ui.rewardDetails.multiplier";

  static void Describe(TypeBuilder<RewardMultiplierAdWatchingControl>& type);

 private:
  std::optional<Meta::Data::RewardItemData> GetNextVideoReward() override;
  void UpdateVisuals() override;
  void WatchAdButton_OnWatchedAdSuccess() override;

  /// Its context holds a `RewardDetailsStateInfo`.
  Handle<UI::Slice> _parentSlice;
  Handle<SceneObject> _doubleMultiplierRoot, _highMultiplierRoot;
  Handle<Label> _doubleMultiplierText, _highMultiplierText, _bonusAmountText;
};

}  // namespace Tevo::Vaskor
