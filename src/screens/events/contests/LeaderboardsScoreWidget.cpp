/*
 * Adds position, high score and the friend run reward to the common row. BuildWidget of the base
 * class runs first and reaches the colour overrides here; then the row takes its own values from
 * the player. UpdateCollection picks what the reward part shows, both on building and after
 * collecting.
 */
#include "screens/events/contests/LeaderboardsScoreWidget.h"

#include <algorithm>

#include "account/players/FriendMetaPlayer.h"
#include "controllers/Hub.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

void LeaderboardsScoreWidget::Describe(TypeBuilder<LeaderboardsScoreWidget>& type) {
  type.Base<ScoreWidget>();
  type.Field("_playerPositionText", &LeaderboardsScoreWidget::_playerPositionText, UI::Required());
  type.Field("_positionBackground", &LeaderboardsScoreWidget::_positionBackground);
  type.Field("_collectButton", &LeaderboardsScoreWidget::_collectButton);
  type.Field("_playerRunProgressBar", &LeaderboardsScoreWidget::_playerRunProgressBar);
  type.Field("_playerRunProgressBarLabel", &LeaderboardsScoreWidget::_playerRunProgressBarLabel);
  type.Operation("CollectFriendRunReward", &LeaderboardsScoreWidget::CollectFriendRunReward);
}

void LeaderboardsScoreWidget::BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position) {
  ScoreWidget::BuildWidget(player, position);
  // Set before UpdateCollection reads it, and on each build, so that a reused row does not keep
  // the friend it showed before.
  _friendMetaPlayer = std::dynamic_pointer_cast<FriendMetaPlayer>(player);
  // Positions count from 0, so the first row shows 1.
  _playerPositionText->SetText(std::to_string(position + 1));
  // The cast is to a reference and throws for a player of another type: this row takes only a
  // LeaderboardMetaPlayer.
  SetScore(dynamic_cast<const LeaderboardMetaPlayer&>(*player).Highscore);
  if (_collectButton) UpdateCollection();
}

void LeaderboardsScoreWidget::CollectFriendRunReward() {
  if (!_friendMetaPlayer) return;
  Hub::Leaderboards().CollectFriendRun(*_friendMetaPlayer);
  // RankingPanel does not rebuild a row whose player is unchanged, so the row brings itself up to
  // date.
  UpdateCollection();
}

void LeaderboardsScoreWidget::UpdateCollection() {
  const int runsNeeded = Hub::Leaderboards().FriendRunsNeeded();
  // The player's own row can hold a FriendMetaPlayer too, but shows neither button nor bar. A
  // friend's row shows one of the two.
  const bool isFriend = _friendMetaPlayer && !_friendMetaPlayer->IsMe;
  const bool isReady = isFriend && _friendMetaPlayer->IsReadyToCollect(runsNeeded);
  _collectButton->SetActive(isReady);
  _playerRunProgressBar->Owner()->SetActive(isFriend && !isReady);
  if (!isFriend || isReady) return;

  const std::int64_t runs = _friendMetaPlayer->RunsSinceLastCollect();
  _playerRunProgressBarLabel->SetText(Localization::Instance().FormatString("ui.friends.runs", runs, runsNeeded));
  // With 3 runs of 5 the bar stands at .6. The lower bound of 1 prevents a division by zero.
  _playerRunProgressBar->SetValue(static_cast<float>(runs) / static_cast<float>(std::max(runsNeeded, 1)));
  _playerRunProgressBar->UpdateVisuals(true);
}

void LeaderboardsScoreWidget::SetBackgroundColor(Color color) {
  ScoreWidget::SetBackgroundColor(color);
  if (_positionBackground) _positionBackground->SetColor(color);
}

void LeaderboardsScoreWidget::SetTextColor(Color color) {
  ScoreWidget::SetTextColor(color);
  _playerPositionText->SetColor(color);
}

}  // namespace Tevo::Vaskor
