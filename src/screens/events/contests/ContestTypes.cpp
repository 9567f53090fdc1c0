/*
 * Registers the widgets, panels and slices of the contest screens with the type system, all
 * through one call.
 */
#include "screens/events/contests/ContestTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/contests/GetResultSlice.h"
#include "screens/events/contests/LeaderboardsPanel.h"
#include "screens/events/contests/LeaderboardsScoreWidget.h"
#include "screens/events/contests/RankingPanel.h"
#include "screens/events/contests/ScoreWidget.h"
#include "screens/events/contests/TopRunAndLeaderboardsSlice.h"
#include "screens/events/contests/TopRunHeader.h"
#include "screens/events/contests/TopRunPanel.h"
#include "screens/events/contests/TopRunScoreWidget.h"
#include "screens/events/contests/UIFlagMapping.h"

namespace Tevo::Vaskor {

void RegisterContestTypes() {
  // A base stands before the types that name it in their Describe: ScoreWidget here before
  // LeaderboardsScoreWidget, and RankingPanel on the next line before LeaderboardsPanel.
  RegisterAll<ScoreWidget, TopRunMedalWidget, TopRunScoreWidget, LeaderboardsScoreWidget>();
  RegisterAll<UIFlagMapping, TopRunHeader, RankingPanel, TopRunPanel, LeaderboardsPanel>();
  RegisterAll<TopRunAndLeaderboardsSlice, GetResultSlice>();
}

}  // namespace Tevo::Vaskor
