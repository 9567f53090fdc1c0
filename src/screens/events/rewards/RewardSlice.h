#pragma once

#include "offers/fwd.h"
#include "offers/rewards/BaseRewardSlice.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Vaskor {

class IntValueWidget;

/// Shows the model of one reward, and then opens the details screen on top of itself to name it.
class RewardSlice : public BaseRewardSlice {
 public:
  static void Describe(TypeBuilder<RewardSlice>& type);

 protected:
  void SetData(const RewardSliceStateInfo& stateInfo) override { _receivedReward = stateInfo.RewardData; }
  /// Clears the stage, and holds the counters at what the player had before the reward.
  virtual void PrepareForShowingReward();
  bool IsShowingRewardDetails() const;
  virtual void CloseRewardDetails();
  virtual void ConfigureReward(SceneObject& instance);

  /// The template; missing, with an error line, for a type of reward that has none.
  Handle<SceneObject> GetRewardModel(const Meta::Data::RewardItemData& reward) const;
  /// Null without a template.
  SceneObject* CreateRewardModel(const Meta::Data::RewardItemData& reward);
  void DisplayRewardDetails();
  /// False when the model has no animator.
  bool SpeedUpRewardModel(float speed);

  Handle<UIItemVisualsSystem> _itemVisualsSystem;
  std::optional<Meta::Data::RewardItemData> _receivedReward;

 private:
  int ReceivedAmountOf(CurrencyType type) const;

  /// Switched on with each model, so that an animator on it starts over. That serves models without one of their own.
  Handle<SceneObject> _rewardRoot;
  Handle<IntValueWidget> _currentCoinsText, _currentKeysText;
  Handle<SceneObject> _hoverboardContainerTemplate;
  Handle<UI::ViewConfig> _rewardDetailsView;
  DesignerEvent<> _onRewardDisplayed;

  Handle<SceneObject> _rewardInstance;
  Handle<Animator> _currentAnimator;
};

}  // namespace Tevo::Vaskor
