/*
 * Starts the tabbed slice on a sensible tab and keeps both of its ranking panels current.
 * PrepareShow may put a tab choice into the navigation context before the base class prepares the
 * slice, and each context update then refreshes both panels.
 */
#include "screens/events/contests/TopRunAndLeaderboardsSlice.h"

#include "net/online/OnlineStateHelperAsync.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/contests/LeaderboardsPanel.h"
#include "screens/events/contests/RankingPanel.h"
#include "screens/events/contests/TopRunPanel.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void TopRunAndLeaderboardsSlice::Describe(TypeBuilder<TopRunAndLeaderboardsSlice>& type) {
  type.Base<TabbedSlice>();
  type.Field("_topRunPanel", &TopRunAndLeaderboardsSlice::_topRunPanel, UI::Required());
  type.Field("_leaderboardsPanel", &TopRunAndLeaderboardsSlice::_leaderboardsPanel, UI::Required());
}

void TopRunAndLeaderboardsSlice::PrepareShow() {
  // Offline only the friends' tab has something to show.
  if (!NavigationContext()->TryGet<TabbedSliceStateInfo>() && !Common::OnlineState::IsAvailable()) {
    // A state that is already in the context wins, even offline. Without one and without a
    // network, index 1 is preselected.
    const auto friends = std::make_shared<TabbedSliceStateInfo>();
    friends->SelectedIndex = FriendsTab;
    NavigationContext()->Set(friends);
  }
  TabbedSlice::PrepareShow();
}

void TopRunAndLeaderboardsSlice::UpdateContext() {
  TabbedSlice::UpdateContext();
  UpdateTabs();
}

void TopRunAndLeaderboardsSlice::UpdateTabs() {
  // The list spells out its type because the two handles give pointers to different classes.
  for (RankingPanel* panel : std::initializer_list<RankingPanel*>{_topRunPanel.Get(), _leaderboardsPanel.Get()}) {
    panel->RefreshFacebookWidget();
    panel->UpdateWhenEnabled();
  }
}

}  // namespace Tevo::Vaskor
