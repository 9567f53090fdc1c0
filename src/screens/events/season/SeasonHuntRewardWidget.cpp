/*
 * Draws one stop of the season track: its price, its reward, its colours and the filled part of
 * its bar. Populate builds a SeasonTier from the prices of the stop and its neighbours, and asks
 * it, with the player's token count, for the fill and for whether the counter belongs here.
 * SetRenderElements has to come before Populate, which passes the stored camera and model root on
 * to the reward item.
 */
#include "screens/events/season/SeasonHuntRewardWidget.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/events/season/SeasonRewardItemWidget.h"
#include "screens/events/season/SeasonTier.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

// A missing neighbour, at either end of the track, becomes an empty value for SeasonTier.
std::optional<int> TokensOf(const Meta::Data::SeasonHuntRewardData* reward) {
  return reward ? std::optional(reward->TokensRequired) : std::nullopt;
}

/// For a reward that lies ahead, by what the player owns now; for one that is reached, by what he was given.
bool ShowsFallback(const Meta::Data::SeasonHuntRewardData& reward) {
  const SeasonHuntState& state = Hub::Hunts().SeasonHuntState();
  // A count equal to the price is enough: at 100 tokens, a reward for 100 is looked up among the
  // claimed fallbacks, which are listed by price.
  if (state.TokensPickedUpThisSeason >= reward.TokensRequired)
    return std::ranges::count(state.ClaimedAsFallbackRewards, reward.TokensRequired) > 0;
  bool isFallback = false;
  // Only the flag matters here; the reward that the call returns is dropped.
  Hub::Hunts().GetActualSeasonHuntReward(reward, isFallback);
  return isFallback;
}

}  // namespace

void SeasonHuntRewardWidget::Describe(TypeBuilder<SeasonHuntRewardWidget>& type) {
  type.Base<Component>();
  type.Field("_tokenCountText", &SeasonHuntRewardWidget::_tokenCountText, UI::Required());
  type.Field("_colorReceiver", &SeasonHuntRewardWidget::_colorReceiver, UI::Required());
  type.Field("_snappingAnchor", &SeasonHuntRewardWidget::_snappingAnchor, UI::Required());
  type.Field("_currentTokensAnchor", &SeasonHuntRewardWidget::_currentTokensAnchor, UI::Required());
  type.Field("_rewardItem", &SeasonHuntRewardWidget::_rewardItem, UI::Required());
  type.Field("_frontBar", &SeasonHuntRewardWidget::_frontBar, UI::Required());
  type.Field("_rearBar", &SeasonHuntRewardWidget::_rearBar, UI::Required());
  type.Field("_topBarHider", &SeasonHuntRewardWidget::_topBarHider, UI::Required());
  type.Field("_unlockedColors", &SeasonHuntRewardWidget::_unlockedColors, UI::Required());
  type.Field("_awardedColors", &SeasonHuntRewardWidget::_awardedColors, UI::Required());
  type.Field("_currentTierEffect", &SeasonHuntRewardWidget::_currentTierEffect, UI::Required());
  type.Field("_lockMark", &SeasonHuntRewardWidget::_lockMark, UI::Required());
}

void SeasonHuntRewardWidget::SetRenderElements(Camera* renderCamera, SceneObject* modelRoot) {
  _renderCamera = renderCamera;
  _modelRoot = modelRoot;
}

void SeasonHuntRewardWidget::Populate(const RewardData& reward, const SeasonHuntColorConfiguration& colors,
                                      const RewardData* previous, const RewardData* next, bool hasPartStarted) {
  _tokenCountText->SetText(std::to_string(reward.TokensRequired));
  _colorReceiver->ApplyColors(colors);
  _lockMark->SetActive(!hasPartStarted);
  _topBarHider->SetActive(!next);
  ShowReward(reward);

  const int tokens = Hub::Hunts().SeasonHuntState().TokensPickedUpThisSeason;
  const SeasonTier tier(TokensOf(previous), reward.TokensRequired, TokensOf(next));
  // Empty for a part that hasn't started, whatever the count. Without a fill, both bars take the
  // stop's own colours, the front one stands at full height, and the effect is off.
  const std::optional<float> fill = hasPartStarted ? tier.Fill(tokens) : std::nullopt;
  _frontBar->ApplyColors(fill ? *_awardedColors : colors);
  _rearBar->ApplyColors(fill ? *_unlockedColors : colors);
  // A fill of 0.25 puts the awarded colour on a quarter of the bar and leaves the unlocked colour
  // on the rest.
  _frontBar->Owner()->SetLocalScale({1, fill.value_or(1), 1});
  _currentTierEffect->SetActive(fill.has_value());
  // Written on each call, because a reused widget must not keep the anchor from its last place.
  // Unlike the fill, it doesn't depend on hasPartStarted.
  _activeCurrentTokensIndicator = tier.Holds(tokens) ? _currentTokensAnchor : nullptr;
}

void SeasonHuntRewardWidget::ShowReward(const RewardData& reward) {
  // The received level is measured in token prices: at 200, the stops for 100 and 200 count as
  // received and the one for 300 doesn't. Tokens picked up play no part in this.
  const bool isReceived = Hub::Hunts().SeasonHuntState().HighestRewardLevelsReceivedThisSeason >= reward.TokensRequired;
  _rewardItem->SetData(reward.FallbackReward && ShowsFallback(reward) ? *reward.FallbackReward : reward.Reward,
                       isReceived ? SeasonRewardState::Received : SeasonRewardState::None, _renderCamera, _modelRoot);
}

}  // namespace Tevo::Vaskor
