#pragma once

#include <vector>

#include "meta/data/RewardItemData.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class RewardItemWidget;

/// One day of the word hunt's streak, with its reward.
class WordHuntDayRewardWidget : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntDayRewardWidget>& type);

  /// The last reward is also that of every longer streak.
  void SetData(const Meta::Data::RewardItemData& reward, int streakTarget, bool isMaxStreak);
  void SetRewardStatus(bool isCurrentReward, bool wasCollected);

 private:
  /// May be missing.
  Handle<Label> _dayStreakText;
  Handle<RewardItemWidget> _rewardWidget;
  bool _use3DModel = false;
  std::vector<Handle<SceneObject>> _currentDayObjects;
  std::vector<Handle<SceneObject>> _collectedObjects;
};

}  // namespace Tevo::Vaskor
