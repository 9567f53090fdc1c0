#include "screens/events/wordhunt/WordHuntDayRewardWidget.h"

#include "platform/text/Format.h"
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
  const std::string day = Format("{0} {1}", Localization::Instance().GetString(DayKey), streakTarget);
  _dayStreakText->SetText(isMaxStreak ? day + MaxStreakSuffix : day);
}

void WordHuntDayRewardWidget::SetRewardStatus(bool isCurrentReward, bool wasCollected) {
  for (const Handle<SceneObject>& object : _currentDayObjects) object->SetActive(isCurrentReward);
  for (const Handle<SceneObject>& object : _collectedObjects) object->SetActive(wasCollected);
}

}  // namespace Tevo::Vaskor
