/*
 * Fills the ranking list with the rows that the leaderboards controller holds. ShowPlayers of the
 * base class does the rest, and asks back here for each row's parent and template.
 */
#include "screens/events/contests/LeaderboardsPanel.h"

#include "controllers/Hub.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/contests/LeaderboardsScoreWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Vaskor {

void LeaderboardsPanel::Describe(TypeBuilder<LeaderboardsPanel>& type) {
  type.Base<RankingPanel>();
  type.Field("_leaderboardsWidget", &LeaderboardsPanel::_leaderboardsWidget, UI::Required());
  type.Field("_leaderboardsRoot", &LeaderboardsPanel::_leaderboardsRoot, UI::Required());
}

// The invitation is refreshed each time the panel is enabled, the rows only when an update is due,
// as it is the first time.
void LeaderboardsPanel::HandleEnable() {
  RefreshFacebookWidget();
  UpdateDataIfDue();
}

void LeaderboardsPanel::UpdateLeaderboards() {
  const auto rows = Hub::Leaderboards().GetLeaderboards(true);
  ShowPlayers({rows.begin(), rows.end()});
}

UI::UIRecycleScrollingElement* LeaderboardsPanel::GetElementTemplate(UI::UIRecycleScrolling&, int) {
  return _leaderboardsWidget.Get();
}

}  // namespace Tevo::Vaskor
