/*
 * Puts the model of a received reward on a stage and then opens the details view for it.
 * PrepareForShowingReward clears the stage and locks the coin and key counters, CreateRewardModel
 * picks a template by reward type and instantiates it, and DisplayRewardDetails navigates on and
 * unlocks the counters. ConfigureReward and DisplayRewardDetails read the stored reward without a
 * check, so SetData must have come before them.
 */
#include "screens/events/rewards/RewardSlice.h"

#include "offers/tokens/SeasonHuntStateInfos.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuHoverboardContainer.h"
#include "screens/events/rewards/IntValueWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"

namespace Tevo::Vaskor {

using Meta::Data::RewardItemData;
using Meta::Data::RewardType;

void RewardSlice::Describe(TypeBuilder<RewardSlice>& type) {
  type.Base<BaseRewardSlice>();
  type.Field("_rewardRoot", &RewardSlice::_rewardRoot, UI::Required());
  type.Field("_currentCoinsText", &RewardSlice::_currentCoinsText, UI::Required());
  type.Field("_currentKeysText", &RewardSlice::_currentKeysText, UI::Required());
  type.Field("_itemVisualsSystem", &RewardSlice::_itemVisualsSystem, UI::Required());
  type.Field("_hoverboardContainerTemplate", &RewardSlice::_hoverboardContainerTemplate);
  type.Field("_rewardDetailsView", &RewardSlice::_rewardDetailsView, UI::Required());
  type.Field("_onRewardDisplayed", &RewardSlice::_onRewardDisplayed);
}

void RewardSlice::PrepareForShowingReward() {
  Destroy(_rewardInstance);
  // It may point into the model that was just destroyed. SpeedUpRewardModel does nothing and
  // returns false until there is a new one.
  _currentAnimator = nullptr;
  _rewardRoot->SetActive(false);
  // For a reward of 50 coins, the coin text is locked with 50 and the key text with 0.
  _currentCoinsText->LockText(ReceivedAmountOf(CurrencyType::Coins));
  _currentKeysText->LockText(ReceivedAmountOf(CurrencyType::Keys));
}

int RewardSlice::ReceivedAmountOf(CurrencyType type) const {
  return _receivedReward && _receivedReward->GetCurrencyType() == type ? _receivedReward->Value : 0;
}

Handle<SceneObject> RewardSlice::GetRewardModel(const RewardItemData& reward) const {
  // A hoverboard without a container template falls through to the error below.
  if (reward.Type == RewardType::Hoverboard && _hoverboardContainerTemplate) return _hoverboardContainerTemplate;
  if (reward.Type == RewardType::Trophy) return _itemVisualsSystem->GetTrophyModel(reward.ID);
  if (reward.Type == RewardType::Currency)
    return _itemVisualsSystem->GetCurrencyPackMenuModel(reward.GetCurrencyType(), reward.Value);
  Console::WriteError("Unsupported reward format: {0}", reward.Type);
  return {};
}

SceneObject* RewardSlice::CreateRewardModel(const RewardItemData& reward) {
  const Handle<SceneObject> model = GetRewardModel(reward);
  // Nothing has been changed yet, so after PrepareForShowingReward the root stays off.
  if (!model) return nullptr;
  // This is a switch from off to on only if PrepareForShowingReward has run since the last model.
  _rewardRoot->SetActive(true);
  _rewardInstance = Instantiate(model, _rewardRoot);
  _rewardInstance->SetLocalPosition({});
  ConfigureReward(*_rewardInstance);
  _currentAnimator = _rewardInstance->GetComponent<Animator>();
  if (!_currentAnimator) _currentAnimator = _rewardRoot->GetComponent<Animator>();
  // The root's animator outlives the models, and would otherwise keep the speed that was set for
  // an earlier reward.
  SpeedUpRewardModel(1);
  return _rewardInstance;
}

void RewardSlice::ConfigureReward(SceneObject& instance) {
  auto* container = instance.GetComponent<MenuHoverboardContainer>();
  // The type comes from the stored reward and not from the one given to CreateRewardModel, so for
  // a hoverboard the two have to agree.
  if (!container || _receivedReward->Type != RewardType::Hoverboard) return;
  const BoardUpgradeIdentifier id = _receivedReward->GetBoardUpgradeId();
  container->ShowHoverboard(id.Board.value_or(""), id.Upgrade.value_or(""));
}

bool RewardSlice::SpeedUpRewardModel(float speed) {
  if (_currentAnimator) _currentAnimator->Speed = speed;
  return bool(_currentAnimator);
}

void RewardSlice::DisplayRewardDetails() {
  const auto details = std::make_shared<RewardDetailsStateInfo>();
  details->Reward = *_receivedReward;
  const auto context = std::make_shared<UI::NavigationContext>(_rewardDetailsView);
  context->Set(details);
  // The season hunt info that this slice was opened with, if there is one, is passed on to the new
  // context.
  if (const auto fromSeasonHunt = NavigationContext()->TryGet<SeasonHuntRewardStateInfo>())
    context->Set(fromSeasonHunt);
  Navigation().NavigateTo(context);
  _onRewardDisplayed.Raise();
  _currentCoinsText->UnlockText();
  _currentKeysText->UnlockText();
}

bool RewardSlice::IsShowingRewardDetails() const { return Navigation().CurrentView() == _rewardDetailsView; }

void RewardSlice::CloseRewardDetails() {
  // The test keeps GoBack from leaving some other view when the details are not the current one.
  if (IsShowingRewardDetails()) Navigation().GoBack();
}

}  // namespace Tevo::Vaskor
