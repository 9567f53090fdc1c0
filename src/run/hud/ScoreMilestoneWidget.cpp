/*
 * Leads the player from one rival's score to the next during a run. A run's start or an enable
 * marks a choice as due, and the next frame makes it from a sorted list that is gathered once per
 * run. While a milestone stands, each change of the points updates the missing amount. Reaching it
 * plays the hiding, after which ShowNextMilestone is called again.
 */
#include "run/hud/ScoreMilestoneWidget.h"

#include "account/players/TournamentMetaPlayer.h"
#include "account/records/TopRunGroup.h"
#include "controllers/GameStateManager.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/PlayerScore.h"
#include "platform/animation/Animator.h"
#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/hud/PlayerPortraits.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

void ScoreMilestoneWidget::Describe(TypeBuilder<ScoreMilestoneWidget>& type) {
  type.Base<Component>();
  type.Field("_animator", &ScoreMilestoneWidget::_animator);
  type.Field("_playerScore", &ScoreMilestoneWidget::_playerScore);
  type.Field("_runStarted", &ScoreMilestoneWidget::_runStarted);
  type.Field("_milestoneHiddenEvent", &ScoreMilestoneWidget::_milestoneHiddenEvent);
  type.Field("_playOvertakeAudio", &ScoreMilestoneWidget::_playOvertakeAudio);
  type.Field("_typeText", &ScoreMilestoneWidget::_typeText);
  type.Field("_profileImage", &ScoreMilestoneWidget::_profileImage);
  type.Field("_portrait", &ScoreMilestoneWidget::_portrait);
  type.Field("_portraits", &ScoreMilestoneWidget::_portraits);
  type.Field("_scoreText", &ScoreMilestoneWidget::_scoreText);
  type.Operation("ShowNextMilestone", &ScoreMilestoneWidget::ShowNextMilestone);
}

void ScoreMilestoneWidget::HandleWake() {
  _runStarted->AddListener(this, &ScoreMilestoneWidget::HandleRunStarted);
  if (_milestoneHiddenEvent) _milestoneHiddenEvent->AddListener(this, &ScoreMilestoneWidget::ShowNextMilestone);
}

// The choice waits for the next frame, when the last run's score has been cleared.
void ScoreMilestoneWidget::HandleRunStarted() {
  _milestones.reset();
  // Set here as well as in HandleEnable, since the widget may already be active when a run starts.
  _isChoiceDue = true;
  Owner()->SetActive(true);
}

void ScoreMilestoneWidget::HandleFrame() {
  if (std::exchange(_isChoiceDue, false)) return ShowNextMilestone();
  if (_currentMilestone && _playerScore->PlayerScore.PointsEarned() != _lastPointsEarned) ShowMissingPoints();
}

// The list is created even if nobody is found, so an empty one is not gathered again in the same
// run. Scores are copied and stay as they were at this moment.
void ScoreMilestoneWidget::GatherMilestones() {
  const GameStateManager& hub = GameStateManager::Instance();
  auto& milestones = _milestones.emplace();
  if (const auto group = hub.TopRunController().ActiveTopRun) {
    for (const auto& player : group->players)
      milestones.push_back({player, player->scores.current, MilestoneType::TopRun});
  }
  for (const auto& row : hub.LeaderboardsController().GetLeaderboards(false))
    milestones.push_back({row, row->Highscore, MilestoneType::Leaderboard});
  // Being stable, the sort keeps tournament players ahead of leaderboard rows with the same score,
  // so the tournament's is the one shown.
  std::ranges::stable_sort(milestones, {}, &Milestone::Score);
}

void ScoreMilestoneWidget::ShowNextMilestone() {
  if (!_milestones) GatherMilestones();
  // Finds the first score above the points. With 500, 800 and 1200 in the list and 800 points
  // earned, it is 1200, as an equal score counts as beaten.
  const auto next =
      std::ranges::upper_bound(*_milestones, _playerScore->PlayerScore.PointsEarned(), {}, &Milestone::Score);
  if (next == _milestones->end()) return Owner()->SetActive(false);
  _currentMilestone = *next;

  _profileImage->Owner()->SetActive(false);
  const auto showPicture = [this, player = next->Player.get()](const Handle<Texture>& picture) {
    if (!_currentMilestone || _currentMilestone->Player.get() != player) return;  // It has come too late.
    _profileImage->Owner()->SetActive(static_cast<bool>(picture));
    _profileImage->SetTexture(picture);
  };
  next->Player->GetProfileImage(ProfileImageSize::Big, {this, showPicture});
  // The plain pointer is followed only after it has matched the current milestone, whose shared
  // pointer keeps the player alive.
  const auto showPortrait = [this, player = next->Player.get()](const std::string& name) {
    if (_currentMilestone && _currentMilestone->Player.get() == player)
      _portrait->SetSprite(_portraits->PortraitOf(*player, name));
  };
  next->Player->GetName({this, showPortrait});
  _typeText->SetText(
      Localization::Instance().GetString(next->Type == MilestoneType::TopRun ? "ui.toprun.title" : "ui.run.highScore"));
  ShowMissingPoints();
  _animator->SetTrigger("Show");
}

// If the points jump from 490 to 900 while 500 is the milestone, the difference of -400 is shown
// as 0 and the hiding starts. The next choice then looks above 900, so a rival at 800 is passed
// over. Clearing the milestone stops further updates and makes late pictures and names be ignored.
void ScoreMilestoneWidget::ShowMissingPoints() {
  _lastPointsEarned = _playerScore->PlayerScore.PointsEarned();
  const std::int64_t missing = std::max<std::int64_t>(_currentMilestone->Score - _lastPointsEarned, 0);
  _scoreText->SetText(std::to_string(missing));
  if (missing > 0) return;
  _currentMilestone.reset();
  _animator->SetTrigger("Hide");
  if (_playOvertakeAudio) _playOvertakeAudio->Raise();
}

}  // namespace Tevo::Vaskor
