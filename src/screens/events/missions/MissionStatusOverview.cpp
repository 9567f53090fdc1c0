/*
 * Fills the texts, the reward, the rows and the progress bar from the mission controller. Every
 * refresh goes through UpdateActiveMissions, which reads the whole state again instead of applying
 * a change to what is on display. While the component is enabled, the controller's update event
 * calls it as well. The advert requests of rows that no longer need them are dismissed before any
 * row is given its mission.
 */
#include "screens/events/missions/MissionStatusOverview.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "core/variables/Variables.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/missions/MissionDisplay.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void MissionStatusOverview::Describe(TypeBuilder<MissionStatusOverview>& type) {
  type.Base<Component>();
  type.Field("_multiplierProgressOff", &MissionStatusOverview::_multiplierProgressOff);
  type.Field("_multiplierProgressOn", &MissionStatusOverview::_multiplierProgressOn);
  type.Field("_setProgressBar", &MissionStatusOverview::_setProgressBar, UI::Required());
  type.Field("_currentMultiplierText", &MissionStatusOverview::_currentMultiplierText, UI::Required());
  type.Field("_storyReward", &MissionStatusOverview::_storyReward, UI::Required());
  type.Field("_repeatableReward", &MissionStatusOverview::_repeatableReward, UI::Required());
  type.Field("_missionSetText", &MissionStatusOverview::_missionSetText, UI::Required());
  type.Field("_missionDisplays", &MissionStatusOverview::_missionDisplays);
  type.Field("_missionScoreMultiplier", &MissionStatusOverview::_missionScoreMultiplier, UI::Required());
}

void MissionStatusOverview::HandleEnable() {
  // Filling the optional anew first ends the subscriptions it held, so one set of them exists at
  // most and an update is not handled twice.
  Hub::Missions().ActiveMissionSetUpdated.Add(&_whileEnabled.emplace(), this,
                                              &MissionStatusOverview::UpdateActiveMissions);
}

void MissionStatusOverview::UpdateActiveMissions() {
  BaseMissionMetaController& controller = Hub::Missions();
  // Sets are counted from zero, so set 0 is shown as 1.
  _missionSetText->SetText(Localization::Instance().FormatString(MissionSetKey, controller.CurrentMissionSet() + 1));
  _currentMultiplierText->SetText(Format("{0}/{1}", _missionScoreMultiplier->Value(), controller.MaxMultiplier()));
  const auto reward = controller.CurrentReward();
  _storyReward->SetActive(!reward);
  _repeatableReward->Owner()->SetActive(reward.has_value());
  if (reward) _repeatableReward->SetData(*reward, false, true);

  // The list holds shared pointers, not copies of the missions, so whatever the next call changes
  // in them is seen by the checks below.
  const std::vector<std::shared_ptr<ActiveMission>> missions = controller.GetActiveMissions();
  controller.UpdateCompleteWithAds();
  // A placement accepts one request at a time, so the row that no longer offers the advert cancels its request before
  // another row sends one.
  for (std::size_t row = 0; row < _missionDisplays.size(); ++row)
    if (row >= missions.size() || missions[row]->IsCompleted || !missions[row]->IsCompletionWithAdsValid)
      _missionDisplays[row]->DismissAdRequests();
  // Rows without a mission are switched off: with two missions and three rows, the third goes. A
  // mission beyond the last row is not displayed, but still counts in the progress of the set.
  for (std::size_t row = 0; row < _missionDisplays.size(); ++row) {
    _missionDisplays[row]->Owner()->SetActive(row < missions.size());
    if (row < missions.size()) _missionDisplays[row]->InitializeDisplay(missions[row]);
  }
  ShowSetProgress(missions);
}

void MissionStatusOverview::DismissAdRequests() {
  for (const Handle<MissionDisplay>& row : _missionDisplays) row->DismissAdRequests();
}

void MissionStatusOverview::ShowSetProgress(const std::vector<std::shared_ptr<ActiveMission>>& missions) {
  const auto completed = std::ranges::count_if(missions, &ActiveMission::IsCompleted);
  // With one of three missions completed, the first "on" marker shows, and so do the second and
  // third "off" markers. Each list is walked by its own length, so neither can be read past its
  // end.
  for (int stop = 0; stop < std::ssize(_multiplierProgressOn); ++stop)
    _multiplierProgressOn[stop]->SetActive(stop < completed);
  for (int stop = 0; stop < std::ssize(_multiplierProgressOff); ++stop)
    _multiplierProgressOff[stop]->SetActive(stop >= completed);

  // Beyond the completed missions, the bar shows the progress of the open mission that is nearest to its goal.
  float furthest = 0;
  // The best value so far is the lower bound and 1 the upper, so this keeps the maximum and caps
  // it: .4 followed by .2 stays .4, and a later 1.3 gives 1.
  for (const auto& mission : missions)
    if (!mission->IsCompleted) furthest = std::clamp(mission->NormalizedProgress(), furthest, 1.f);
  // The first completed mission stands at the start of the bar, hence one less than the count.
  // With two of three completed and the best open one at .5, the value is (2 - 1 + .5) / 3 = .5.
  // An empty set is handled apart, as it would divide by zero.
  _setProgressBar->SetValue(missions.empty() ? 0 : (completed - 1 + furthest) / missions.size());
  _setProgressBar->UpdateVisualsImmediate();
}

}  // namespace Tevo::Vaskor
