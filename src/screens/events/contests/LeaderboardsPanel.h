#pragma once

#include "screens/events/contests/RankingPanel.h"

namespace Tevo::Vaskor {

class LeaderboardsScoreWidget;

/// The player among friends, or among made-up rivals, by their best scores.
class LeaderboardsPanel : public RankingPanel {
 public:
  static void Describe(TypeBuilder<LeaderboardsPanel>& type);

  void UpdateLeaderboards();

  SceneObject* GetElementParent(UI::UIRecycleScrolling&, int) override { return _leaderboardsRoot.Get(); }
  UI::UIRecycleScrollingElement* GetElementTemplate(UI::UIRecycleScrolling&, int) override;

 private:
  void HandleEnable() override;
  void UpdateData() override { UpdateLeaderboards(); }

  Handle<LeaderboardsScoreWidget> _leaderboardsWidget;
  Handle<SceneObject> _leaderboardsRoot;
};

}  // namespace Tevo::Vaskor
