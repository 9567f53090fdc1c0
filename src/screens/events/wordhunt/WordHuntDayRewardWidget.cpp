/*
 * Shows a single day of the streak: `SetData` fills in the reward and the day's label, and
 * `SetRewardStatus` switches the decorations for today and for collected rewards.
 */
#include "screens/events/wordhunt/WordHuntDayRewardWidget.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

constexpr const char* DayKey = "ui.time.day";
constexpr const char* MaxStreakSuffix = "+";

}  // namespace

void WordHuntDayRewardWidget::Describe(TypeBuilder<WordHuntDayRewardWidget>& type) {
  type.Base<Component>();
  type.Field("_dayStreakText", &WordHuntDayRewardWidget::_dayStreakText);
  type.Field("_rewardWidget", &WordHuntDayRewardWidget::_rewardWidget, UI::Required());
  type.Field("_use3DModel", &WordHuntDayRewardWidget::_use3DModel);
  type.Field("_currentDayObjects", &WordHuntDayRewardWidget::_currentDayObjects);
  type.Field("_collectedObjects", &WordHuntDayRewardWidget::_collectedObjects);
}

void WordHuntDayRewardWidget::SetData(const Meta::Data::RewardItemData& reward, int streakTarget, bool isMaxStreak) {
  _rewardWidget->SetData(reward, _use3DModel, true);
  if (!_dayStreakText) return;
  // A target of 3 gives "3" and a last target of 7 gives "7+", since longer streaks earn that
  // reward too. The number goes into the localized text as a string because of this suffix.
  const std::string number = std::to_string(streakTarget) + (isMaxStreak ? MaxStreakSuffix : "");
  _dayStreakText->SetText(Localization::Instance().FormatString(DayKey, number));
}

// The two flags are independent: once today's word is complete, its day is both current and
// collected, and both groups of objects are shown.
void WordHuntDayRewardWidget::SetRewardStatus(bool isCurrentReward, bool wasCollected) {
  for (const Handle<SceneObject>& object : _currentDayObjects) object->SetActive(isCurrentReward);
  for (const Handle<SceneObject>& object : _collectedObjects) object->SetActive(wasCollected);
}

}  // namespace Tevo::Vaskor
