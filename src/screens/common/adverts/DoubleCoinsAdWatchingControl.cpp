/*
 * Offers an amount of coins taken from the run's score and lets the number on the button count up
 * to it. The base class stores the offer in Reward, and the count reads it from there. The count
 * starts when the visuals are updated and again when an advert becomes available.
 */
#include "screens/common/adverts/DoubleCoinsAdWatchingControl.h"

#include "meta/PlayerScore.h"
#include "platform/text/Format.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void DoubleCoinsAdWatchingControl::Describe(TypeBuilder<DoubleCoinsAdWatchingControl>& type) {
  using Control = DoubleCoinsAdWatchingControl;
  type.Base<RewardedAdWatchingControl>();
  type.Field("_playerScoreContainer", &Control::_playerScoreContainer, UI::Required());
  type.Field("_minDoubleCoinsValueOffered", &Control::_minDoubleCoinsValueOffered);
  type.Field("_numberOfCoinsButtonText", &Control::_numberOfCoinsButtonText, UI::Required());
  type.Field("_coinsTextColor", &Control::_coinsTextColor);
  type.Field("_scoreTweenTime", &Control::_scoreTweenTime);
}

// The offer never falls below the minimum. With a minimum of 500, a run of 320 coins offers 500
// and a run of 1800 offers 1800.
std::optional<Meta::Data::RewardItemData> DoubleCoinsAdWatchingControl::GetNextVideoReward() {
  const int coins = std::max(_playerScoreContainer->PlayerScore.CoinsPickedUp, _minDoubleCoinsValueOffered);
  return Meta::Data::RewardItemData{Meta::Data::RewardType::Currency, "Coins", coins, 1};
}

void DoubleCoinsAdWatchingControl::UpdateVisuals() {
  RewardedAdWatchingControl::UpdateVisuals();
  CountUp();
}

void DoubleCoinsAdWatchingControl::WatchAdButton_OnAdAvailable() {
  RewardedAdWatchingControl::WatchAdButton_OnAdAvailable();
  CountUp();
}

// Reward is read unchecked: GetNextVideoReward always gives a value here, and the base class
// stores it before either caller gets this far.
void DoubleCoinsAdWatchingControl::CountUp() {
  _numberOfCoinsButtonText->Owner()->SetActive(true);
  // Ends a count that is still running, or two of them would write to the same label.
  _buttonCoinTween.Kill();
  // An offer at the minimum is shown at once, and only a larger one counts up from 0.
  if (Reward->Value <= _minDoubleCoinsValueOffered) return ShowCoins(_minDoubleCoinsValueOffered);
  ShowCoins(0);
  _buttonCoinTween = Tweens::FromTo(this, 0, Reward->Value, _scoreTweenTime, [this](int coins) { ShowCoins(coins); });
}

// The color tags enclose only the number, so the localized text around it keeps the color of the
// label.
void DoubleCoinsAdWatchingControl::ShowCoins(int coins) {
  const std::string number = Format("<color=#{0}>{1}</color>", ToHexRgba(_coinsTextColor), coins);
  _numberOfCoinsButtonText->SetText(Format(LocalizationHelper::GetNumberOfCoinsButtonText(), number));
}

}  // namespace Tevo::Vaskor
