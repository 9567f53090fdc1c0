/*
 * Fills the panel from the controller's word hunt state when it is enabled, and again whenever the
 * time of the next word changes. `HandleFrame` compares that time with the one `ShowHunt` last
 * stored, so a refresh made elsewhere is noticed too.
 */
#include "screens/events/wordhunt/WordHuntPanel.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/wordhunt/WordHuntDayRewardWidget.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void WordHuntPanel::Describe(TypeBuilder<WordHuntPanel>& type) {
  type.Base<Component>();
  type.Field("_stateWidget", &WordHuntPanel::_stateWidget, UI::Required());
  type.Field("_dayRewardWidgets", &WordHuntPanel::_dayRewardWidgets);
  type.Field("_openGroup", &WordHuntPanel::_openGroup, UI::Required());
  type.Field("_completedGroup", &WordHuntPanel::_completedGroup, UI::Required());
}

void WordHuntPanel::HandleEnable() {
  // Refreshed first, so that a word which ran out while the panel was closed is not shown.
  Hub::Hunts().RefreshWordHunt();
  ShowHunt();
}

void WordHuntPanel::HandleFrame() {
  if (Hub::Hunts().WordHuntState().NextWordTime != _nextWordTime) ShowHunt();
}

void WordHuntPanel::ShowHunt() {
  const WordHuntState& state = Hub::Hunts().WordHuntState();
  const bool isCompleted = state.HasCompletedWordHunt();
  _nextWordTime = state.NextWordTime;
  _stateWidget->SetData(state);
  _openGroup->SetActive(!isCompleted);
  _completedGroup->SetActive(isCompleted);

  const auto& rewards = Hub::Hunts().GetWordHuntRewards();
  const int last = static_cast<int>(rewards.size()) - 1;
  // The streak counts a completed word already.
  const int today = std::min(state.CurrentStreak - (isCompleted ? 1 : 0), last);
  // With five rewards and a streak of 2, today is index 2 and days 0 and 1 are collected;
  // completing the word makes the streak 3, and today stays at 2 but is now collected. From a
  // streak of 5 on, today stays at the last index, 4, whose reward can be earned again each day,
  // so it counts as collected only when today's word is complete. Without rewards `last` is -1 and
  // the loop doesn't run.
  for (int day = 0; day <= last && day < std::ssize(_dayRewardWidgets); ++day) {
    const bool wasCollected = day == last ? isCompleted && today == last : day < state.CurrentStreak;
    _dayRewardWidgets[day]->SetData(rewards[day], day + 1, day == last);
    _dayRewardWidgets[day]->SetRewardStatus(day == today, wasCollected);
  }
}

}  // namespace Tevo::Vaskor
