/*
 * Brings both tabs up to date when the panel is prepared and when a tab is picked, and the
 * achievements also when the context is updated. Between those moments, changes to the
 * achievements reach their tab by a subscription that is tied to the time the panel is shown. Each
 * override calls its base class first and then does its own work.
 */
#include "screens/events/missions/MissionSlice.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/achievements/AchievementsStatusOverview.h"
#include "screens/events/missions/MissionStatusOverview.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MissionSlice::Describe(TypeBuilder<MissionSlice>& type) {
  type.Base<TabbedSlice>();
  type.Field("_missionStatusOverview", &MissionSlice::_missionStatusOverview, UI::Required());
  type.Field("_achievementStatusOverview", &MissionSlice::_achievementStatusOverview, UI::Required());
}

void MissionSlice::PrepareShow() {
  TabbedSlice::PrepareShow();
  UpdateTabs();
  Hub::Achievements().AchievementsUpdated.Add(WhileShown(), _achievementStatusOverview.Get(),
                                              &AchievementsStatusOverview::UpdateAchievements);
}

void MissionSlice::UpdateContext() {
  TabbedSlice::UpdateContext();
  _achievementStatusOverview->UpdateAchievements();
}

// The panel is kept, and the pause screen must be able to ask for the same advert.
void MissionSlice::Hide() {
  TabbedSlice::Hide();
  _missionStatusOverview->DismissAdRequests();
}

void MissionSlice::HandleTabSelected(int index) {
  TabbedSlice::HandleTabSelected(index);
  UpdateTabs();
}

void MissionSlice::UpdateTabs() {
  // The missions are refreshed only while their object is switched on, because that refresh also
  // settles the advert requests of the rows. The achievements are updated either way.
  if (_missionStatusOverview->Owner()->IsActiveSelf()) _missionStatusOverview->UpdateActiveMissions();
  _achievementStatusOverview->UpdateAchievements();
}

}  // namespace Tevo::Vaskor
