/*
 * Fills the banners that report reached goals: missions, mission sets, achievements, and the
 * letters and rewards of hunts. `DropdownPanel` queues each banner with copies of its values and
 * calls `Initialize` when its turn comes, so the content comes from the arguments. The classes
 * share no state. `Describe` names their fields to the type system, and `Initialize` uses the
 * widgets among them without checking for null.
 */
#include "screens/common/banners/GoalDropdowns.h"

#include "meta/Achievement.h"
#include "meta/ActiveMission.h"
#include "meta/profile/HuntStates.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void MissionCompleteDropdown::Describe(TypeBuilder<MissionCompleteDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_descriptionText", &MissionCompleteDropdown::_descriptionText, UI::Required());
}

// The sentence is built from the mission's target, condition and goal. Progress plays no part in
// it.
void MissionCompleteDropdown::Initialize(const ActiveMission& mission) {
  _descriptionText->SetText(
      LocalizationHelper::GetMissionDescription(mission.MissionTarget, mission.MissionCondition, mission.MissionGoal));
}

void MissionSetCompleteDropdown::Describe(TypeBuilder<MissionSetCompleteDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_storyReward", &MissionSetCompleteDropdown::_storyReward, UI::Required());
  type.Field("_repeatableReward", &MissionSetCompleteDropdown::_repeatableReward, UI::Required());
  type.Field("_rewardItem", &MissionSetCompleteDropdown::_rewardItem, UI::Required());
}

// The presence of a reward alone decides which half shows. With `nullopt` the story half is on and
// the repeatable half off; with a value it is the other way round, so the two never show together.
void MissionSetCompleteDropdown::Initialize(const std::optional<Meta::Data::RewardItemData>& reward) {
  _storyReward->SetActive(!reward);
  _repeatableReward->SetActive(reward.has_value());
  // The item widget belongs to a set with a reward. Without one there is nothing to dereference,
  // and the widget is left as it was.
  if (reward) _rewardItem->SetData(*reward, false, false);
}

void AchievementCompleteDropdown::Describe(TypeBuilder<AchievementCompleteDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_headerText", &AchievementCompleteDropdown::_headerText, UI::Required());
  type.Field("_descriptionText", &AchievementCompleteDropdown::_descriptionText, UI::Required());
  type.Field("_tierImage", &AchievementCompleteDropdown::_tierImage, UI::Required());
  type.Field("_uiItemVisualsSystem", &AchievementCompleteDropdown::_uiItemVisualsSystem, UI::Required());
}

// The title depends on the achievement's type and the picture on its tier, so two tiers of one
// achievement differ here only by their icon.
void AchievementCompleteDropdown::Initialize(const Achievement& achievement) {
  // The icon is looked up by the tier's number as text: tier 2 asks for "2".
  _tierImage->SetSprite(_uiItemVisualsSystem->GetAchievementTierIcon(std::to_string(achievement.CurrentTier)));
  _headerText->SetText(LocalizationHelper::GetAchievementTitle(achievement.Type));
  _descriptionText->SetText(LocalizationHelper::GetCommonText("complete"));
}

void WordHuntProgressDropdown::Describe(TypeBuilder<WordHuntProgressDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_stateWidget", &WordHuntProgressDropdown::_stateWidget, UI::Required());
}

void WordHuntProgressDropdown::Initialize(const LetterHuntState& hunt) { _stateWidget->SetData(hunt); }

void RewardDropdown::Describe(TypeBuilder<RewardDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_rewardItem", &RewardDropdown::_rewardItem, UI::Required());
  type.Field("_showReward", &RewardDropdown::_showReward);
  type.Field("_message", &RewardDropdown::_message, UI::Required());
}

void RewardDropdown::Initialize(const std::optional<Meta::Data::RewardItemData>& reward, const std::string& message) {
  // A template with `_showReward` off ignores the reward altogether. With it on, a missing reward
  // is replaced by a default `RewardItemData`, so an empty optional is never read.
  if (_showReward) _rewardItem->SetData(reward.value_or(Meta::Data::RewardItemData()), false, true);
  if (!message.empty()) _message->SetText(message);
}

}  // namespace Tevo::Vaskor
