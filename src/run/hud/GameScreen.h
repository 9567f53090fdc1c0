#pragma once

#include <string>
#include <vector>

#include "run/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Components::UI {
class ModelStage;
class RichTextAutoSizeHelper;
}  // namespace Tevo::Components::UI

namespace Tevo::Vaskor {

class BoosterPanel;
class PowerupIndicator;
class SeasonTokenAssetSystem;
class SeasonTokenConfiguration;

/// The HUD of a run: score, multiplier, coins, season tokens, boosters, and the running powers, the longest on top.
class GameScreen : public UI::Slice {
 public:
  static void Describe(TypeBuilder<GameScreen>& type);

  void PrepareShow() override;
  void PauseButtonClicked();
  /// The new one, if any, appears in its slot; the others slide to theirs.
  void SortActivePowerupIndicators(const PowerupIndicator* newIndicator);

 private:
  void HandleWake() override;
  void HandleEnable() override { InitializeIndicators(); }
  void HandleFrame() override { UpdateLabels(); }

  void UpdateLabels();
  void InitializeIndicators();
  void HandleIndicatorShown(const Handle<PowerupIndicator>& indicator);
  void HandleIndicatorHidden(const Handle<PowerupIndicator>& indicator);
  void UpdateSeasonHunt();
  void ShowSeasonToken(const Handle<SeasonTokenConfiguration>& token);

  Handle<Common::EventChannel> _playerPausedRun;
  /// These three may be missing.
  Handle<Common::EventChannel> _seasonTokenPickedUp;
  Handle<Common::EventChannel> _characterDiedEvent;
  Handle<Common::EventChannel> _playerRevivedEvent;
  Handle<BoosterPanel> _boosterPanel;
  Handle<Label> _coinsText;
  /// Shown from the first key of a run on.
  Handle<SceneObject> _keysGroup;
  Handle<Label> _keysText;
  Handle<Common::IntVariable> _keysVariable;
  Handle<SceneObject> _pauseButton;
  Handle<PlayerScoreContainer> _scoreContainer;
  Handle<UI::RichTextAutoSizeHelper> _scoreText;
  std::string _scoreFormat = "{0:D5}";
  Handle<ScoreMultiplier> _scoreMultiplier;
  Handle<Label> _multiplierText;
  std::string _multiplierFormat = "x{0}";
  std::vector<Handle<PowerupIndicator>> _powerupIndicators;
  /// One for each indicator, from the top down.
  std::vector<Handle<SceneObject>> _powerupPositions;
  Handle<SeasonTokenAssetSystem> _seasonTokenAssetSystem;
  Handle<UI::ModelStage> _seasonHuntImage;
  Handle<SceneObject> _seasonHuntGroup;
  Handle<UI::RichTextAutoSizeHelper> _seasonHuntText;
  std::string _seasonHuntFormat = "{0}/{1}";
  Handle<SceneObject> _debugGroup;

  std::vector<Handle<PowerupIndicator>> _activeIndicators;
  // What the labels show.
  int _lastMultiplier = -1;
  int _lastCoinPickup = -1;
  int _lastKeys = -1;
  int _lastPointsEarned = -1;
};

}  // namespace Tevo::Vaskor
