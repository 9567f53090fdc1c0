#pragma once

#include <vector>

#include "offers/rewards/RewardViewSystem.h"
#include "run/flow/IEndGameCelebrationQueue.h"

namespace Tevo::Vaskor {

class PlayerScoreContainer;

enum class EndGameCelebrationStep { NewHighscore, PendingLootboxes, SeasonHuntRewards, CharacterEventRewards };

/// Shows what a run has earned, one screen after another, and then the end screen. A loot box that has no screen to
/// open it stays in its queue. There is one: "@EndGameCelebrationQueue".
class EndGameCelebrationQueue : public Asset, public IEndGameCelebrationQueue {
 public:
  static void Describe(TypeBuilder<EndGameCelebrationQueue>& type);

  void GoThroughCelebrationQueue() override;

 private:
  void ExecuteNextStep();
  // Each of these calls its action exactly once: when its screens are done, or directly when it has none.
  void ExecuteStep(EndGameCelebrationStep step, const Action<>& postStepAction);
  void ShowNewHighScoreStep(const Action<>& postStepAction);
  void ShowSeasonHuntRewards(const Action<>& postStepAction);
  void ShowCharacterEventRewards(const Action<>& postStepAction);
  void ShowPendingLootboxes(const Action<>& postStepAction);
  void ShowLootboxQueue(Meta::Data::RewardOrigin lootboxOrigin, RewardPlacement rewardPlacement,
                        const Action<>& onQueueEnded, RewardViewSystem::Payload additionalStateInfo = {});
  bool HasLootboxView(RewardPlacement placement) const;

  std::vector<EndGameCelebrationStep> _celebrationOrder;
  Handle<UI::ViewConfig> _endView;
  Handle<UI::ViewConfig> _newHighscoreView;
  /// What reward screens go back to, so that the last screen of the run is not shown again between them.
  Handle<UI::ViewConfig> _rewardBackdropView;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<PlayerScoreContainer> _playerScoreContainer;
  /// After every run.
  bool _debugShowNewHighScoreScreen = false;

  int _currentStep = 0;
};

}  // namespace Tevo::Vaskor
