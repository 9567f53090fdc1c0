#pragma once

#include "ui/panels/TabbedSlice.h"

namespace Tevo::Vaskor {

class LeaderboardsPanel;
class TopRunPanel;

/// A panel whose tabs are the tournament and the friends' leaderboard.
class TopRunAndLeaderboardsSlice : public TabbedSlice {
 public:
  static constexpr int FriendsTab = 1;

  static void Describe(TypeBuilder<TopRunAndLeaderboardsSlice>& type);

  void PrepareShow() override;
  /// A popup may have connected Facebook, or collected a medal.
  void UpdateContext() override;

 protected:
  void UpdateTabs();

 private:
  Handle<TopRunPanel> _topRunPanel;
  Handle<LeaderboardsPanel> _leaderboardsPanel;
};

}  // namespace Tevo::Vaskor
