#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "account/fwd.h"
#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/graphics/Image.h"
#include "run/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {
class RichTextAutoSizeHelper;
}

namespace Tevo::Vaskor {

/// Shows the next score to beat, of the tournament or among friends, and how many points are missing.
class ScoreMilestoneWidget : public Component {
 public:
  enum class MilestoneType { TopRun = 0, Leaderboard = 1 };
  struct Milestone {
    std::shared_ptr<MetaPlayer> Player;
    std::int64_t Score = 0;
    MilestoneType Type = MilestoneType::TopRun;
  };

  static void Describe(TypeBuilder<ScoreMilestoneWidget>& type);

  /// With none left, it switches itself off until the next run.
  void ShowNextMilestone();

 private:
  void HandleWake() override;
  void HandleEnable() override { _isChoiceDue = true; }
  void HandleFrame() override;
  void HandleRunStarted();
  void GatherMilestones();
  void ShowMissingPoints();

  Handle<Animator> _animator;
  Handle<PlayerScoreContainer> _playerScore;
  Handle<Common::EventChannel> _runStarted;
  /// Raised when the hiding has been played. Its clip may call ShowNextMilestone instead.
  Handle<Common::EventChannel> _milestoneHiddenEvent;
  /// Raised when a score is beaten. May be missing.
  Handle<Common::EventChannel> _playOvertakeAudio;
  Handle<Label> _typeText;
  Handle<TextureImage> _profileImage;
  /// Seen where the player has no picture.
  Handle<Image> _portrait;
  Handle<PlayerPortraits> _portraits;
  Handle<UI::RichTextAutoSizeHelper> _scoreText;

  /// Lowest first; `nullopt` until they have been collected for this run.
  std::optional<std::vector<Milestone>> _milestones;
  std::optional<Milestone> _currentMilestone;
  bool _isChoiceDue = false;
  int _lastPointsEarned = -1;
};

}  // namespace Tevo::Vaskor
