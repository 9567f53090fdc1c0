/*
 * Declares the advert control that offers coins and shows their number counting up.
 */
#pragma once

#include "platform/maths/Color.h"
#include "platform/tween/Tween.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

class PlayerScoreContainer;

/// Offers the run's coins once more. The screen that listens to it pays them.
class DoubleCoinsAdWatchingControl : public RewardedAdWatchingControl {
 public:
  static void Describe(TypeBuilder<DoubleCoinsAdWatchingControl>& type);

 private:
  std::optional<Meta::Data::RewardItemData> GetNextVideoReward() override;
  void UpdateVisuals() override;
  // Replaces the base handler without calling it, so no reward view is opened from here.
  void WatchAdButton_OnWatchedAdSuccess() override { OnAdWatchedSuccess.Raise(*Reward); }
  void WatchAdButton_OnAdAvailable() override;

  void CountUp();
  void ShowCoins(int coins);

  Handle<PlayerScoreContainer> _playerScoreContainer;
  // The least that is offered, and also the amount up to which the number appears without
  // counting.
  int _minDoubleCoinsValueOffered = 500;
  Handle<Label> _numberOfCoinsButtonText;
  Color _coinsTextColor{1, 1, 0, 1};
  float _scoreTweenTime = 1;

  // Kept so that a new count can stop the one before.
  Tween _buttonCoinTween;
};

}  // namespace Tevo::Vaskor
