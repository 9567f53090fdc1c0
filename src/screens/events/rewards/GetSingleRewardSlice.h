#pragma once

#include "screens/events/rewards/RewardSlice.h"

namespace Tevo::Vaskor {

class CityRevealWidget;

/// Presents a currency, a trophy, a board without a rider, or a city.
class GetSingleRewardSlice : public RewardSlice {
 public:
  static void Describe(TypeBuilder<GetSingleRewardSlice>& type);

  void PrepareShow() override;

  /// Before the reward has been named, a tap names it at once. After that it closes the screen.
  void HandleTap();

 private:
  void SetData(const RewardSliceStateInfo& stateInfo) override;
  Task<> DisplayDetailsAfterDelay();
  void AnnounceReward();

  float _rewardDetailsDisplayTime = 1;
  float _animatorBoostSpeed = 2;
  Handle<CityRevealWidget> _cityRevealWidget;
  /// What a city takes the place of.
  Handle<SceneObject> _podium;
  Handle<Common::EventChannel> _backHandlingEvent;
  Handle<Common::EventChannel> _playSingleRewardAudioEvent;

  bool _isRewardDisplayed = false;
};

}  // namespace Tevo::Vaskor
