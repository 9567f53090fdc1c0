#pragma once

#include <optional>
#include <vector>

#include "core/fwd.h"
#include "meta/Achievement.h"
#include "offers/rewards/BaseRewardSlice.h"
#include "platform/animation/Animator.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Vaskor {

struct AchievementRewardStateInfo : UI::StateInfo {
  Vaskor::Achievement Achievement;
};

/// Stands beside the bag's animator, and passes the end of its clip on.
class AchievementBag : public Component {
 public:
  static void Describe(TypeBuilder<AchievementBag>& type);

 private:
  void OpenAnimationEnded() { _onOpened.Raise(); }

  DesignerEvent<> _onOpened;
};

/// The bag with a tier's reward. A tap opens it, another hurries it, and the last one collects the tier. A player who
/// quits before that finds the tier still waiting.
class AchievementRewardSlice : public BaseRewardSlice {
 public:
  static constexpr const char* TapToOpenKey = "ui.openLootbox.tapToOpen";
  static constexpr const char* TapToContinueKey = "ui.openLootbox.tapToContinue";

  static void Describe(TypeBuilder<AchievementRewardSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;

 protected:
  void SetData(const RewardSliceStateInfo& stateInfo) override { _receivedReward = stateInfo.RewardData; }

 private:
  enum class State { Waiting, Opening, Opened };

  void HandleTap();
  Task<> Open();
  void Reveal();
  void OpenAnimationEnded();
  void Collect();

  Handle<SceneObject> _bagRoot;
  Handle<Animator> _bagAnimator, _shineFxAnimator;
  /// The prize of each tier.
  std::vector<Handle<SceneObject>> _canObjects;
  Handle<SceneObject> _rewardTextGrouping;
  Handle<Label> _tapPromptText, _achievementNameText, _rewardTierText, _rewardAmountText;
  Handle<Common::EventChannel> _backHandlingEvent;
  float _undulateSpeed = 1.5f;
  float _undulateDistance = 1;
  DesignerEvent<> _onOpening, _onRevealed, _onCollected;

  State _currentState = State::Waiting;
  bool _areTextsShown = false;
  Meta::Data::RewardItemData _receivedReward;
  std::optional<Achievement> _achievement;
  float _fixedYPosition = 0;
};

}  // namespace Tevo::Vaskor
