#pragma once

#include "screens/events/contests/ScoreWidget.h"

namespace Tevo::Vaskor {

class FriendMetaPlayer;

/// The row of a `LeaderboardMetaPlayer`. A friend's row counts that friend's runs towards a reward.
class LeaderboardsScoreWidget : public ScoreWidget {
 public:
  static void Describe(TypeBuilder<LeaderboardsScoreWidget>& type);

  void BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position) override;
  void CollectFriendRunReward();

 private:
  void SetBackgroundColor(Color color) override;
  void SetTextColor(Color color) override;
  void UpdateCollection();

  Handle<Label> _playerPositionText;
  /// May be missing.
  Handle<Image> _positionBackground;
  /// A row without it collects nothing, and needs no bar.
  Handle<SceneObject> _collectButton;
  Handle<UI::ProgressBar> _playerRunProgressBar;
  Handle<Label> _playerRunProgressBarLabel;

  /// Null for a made-up rival.
  std::shared_ptr<FriendMetaPlayer> _friendMetaPlayer;
};

}  // namespace Tevo::Vaskor
