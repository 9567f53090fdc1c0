#pragma once

#include "offers/rewards/RewardStateInfos.h"
#include "platform/tween/Tween.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class PriceDisplay;
class RewardedAdWatchingControl;
class SeasonTokenAssetSystem;
class SeasonTokenConfiguration;

/// Lies over a reward screen and names its reward. Where the reward has a multiplier it offers an advert, and pays what
/// that earns. Other taps, and the back key, go to the screen below.
class RewardDetailsSlice : public UI::Slice {
 public:
  static constexpr int MinimumMultiplier = 2;
  static constexpr const char* YouUnlockedKey = "ui.boards.youUnlocked";
  static void Describe(TypeBuilder<RewardDetailsSlice>& type);

  void PrepareShow() override;
  void PrepareHide() override;

 private:
  using Reward = Meta::Data::RewardItemData;

  void OfferMultiplier(const Reward& reward);
  void ShowSeasonHunt();
  void ShowRewardDetails(const Reward& reward);
  void ShowMultiplierRewardInfo(const Reward& reward);
  void ShowTokenDetails(CurrencyType type, Label& subtitle);
  void ShowLayout(bool isMultiplied);
  /// Counts up to the text for an amount. Few are read at a glance, and stand there at once.
  void CountUp(const Handle<Label>& label, CurrencyType type, int from, int to);

  void HandleRewardedAdSuccess(const Reward& reward);
  void HandleRewardedAdFailure();
  void HandleSeasonTokenLoaded(const Handle<SeasonTokenConfiguration>& token);

  Handle<SceneObject> _detailsInfoRoot, _multiplierInfoRoot;
  /// The header comes with the text for a trophy.
  Handle<Label> _rewardHeaderText, _rewardText, _rewardSubtitleText;
  std::string _trophySubtitle;
  Handle<PriceDisplay> _tokenProgressDisplay;
  Handle<SeasonTokenAssetSystem> _seasonTokenAssetSystem;
  Handle<SceneObject> _seasonHuntTokenParent, _seasonHuntTitle, _seasonHuntImage;
  Handle<Label> _multipliedRewardHeaderText, _multipliedRewardDescriptionText, _multipliedRewardSubtitleText;
  Handle<RewardedAdWatchingControl> _adWatchingControl;
  // These may be missing.
  Handle<Common::EventChannel> _playRewardAudioEvent, _stopAllGameAudio;
  Handle<Common::EventChannelFloat> _startCoinCountup;

  int _currentMultiplier = 0;
  Tween _counting;
};

}  // namespace Tevo::Vaskor
