#pragma once

#include "run/states/RunStateBehaviour.h"

// The states that lead from a loaded city to a running runner.

namespace Tevo::Vaskor {

/// Hands the selected theme to the track, the runner and the chaser.
class RunStateLoadTheme : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateLoadTheme>& type);

  void StateEntry() override;

 private:
  void HandleThemeUpdated(const Handle<ThemeConfig>& theme);

  Handle<ThemeSystem> _themeSystem;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<Common::BoolVariable> _reloadThemeVariable;
  Handle<Common::BoolVariable> _preparingVariable;
};

/// Lays a new track and puts everything at its start. It is current behind the menus.
class RunStateReset : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateReset>& type);

  void StateEntry() override;
  void StateUpdate() override;

 private:
  Handle<RouteConfig> _routeConfig;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<SpawnController> _spawnController;
  Handle<ActivePowerups> _activePowerups;
  /// True until the start of the track stands, with all its models.
  Handle<Common::BoolVariable> _preparingVariable;
  Handle<Common::FloatVariable> _runDistance;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::IntVariable> _currentReviveCost;
  Handle<Common::IntVariable> _reviveWithAdsCount;
  Handle<Common::BoolVariable> _showingHoverboardUI;
  /// The milliseconds of a frame that building may take while the track is prepared, and from then on.
  float _preparingBudget = 8;
  float _runningBudget = 1;
};

/// Sets up score, board, runner, camera and chaser. The motor starts as it is left.
class RunStateEnterRun : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateEnterRun>& type);

  void StateEntry() override;
  void StateExit() override;

 private:
  Handle<ConfigurationCollection> _configurationCollection;
  Handle<HoverboardSystem> _hoverboardSystem;
  Handle<Common::BoolVariable> _isInPlayState;
  Handle<PlayerScoreContainer> _scoreContainer;
  Handle<ScoreMultiplier> _scoreMultiplier;
};

}  // namespace Tevo::Vaskor
