/*
 * Takes the game from a chosen theme to a moving runner in three states. The first hands the theme
 * to the route, the figure and the chaser; the second prepares a route and puts runner, cameras,
 * chaser and counters back; the third loads the board, clears the score and starts the motor as it
 * is left. The first two raise the same preparing flag, and the update of the second lowers it
 * when the building is done.
 */
#include "run/states/StartStates.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "core/time/WorkerQueue.h"
#include "core/variables/Variables.h"
#include "device/FramerateTracker.h"
#include "meta/GameDataManager.h"
#include "meta/PlayerScore.h"
#include "meta/data/ReviveCostsData.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"
#include "run/GameConfig.h"
#include "run/boards/HoverboardSystem.h"
#include "run/camera/CameraController.h"
#include "run/camera/CameraRigController.h"
#include "run/character/CharacterInfo.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/powers/ActivePowerups.h"
#include "run/score/ScoreMultiplier.h"
#include "runner/character/CharacterMotor.h"
#include "track/chunks/ConfigurationCollection.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnController.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

// The queue is one shared instance, so a budget holds for all its work until the next call
// replaces it.
void AllowWorkers(float millisecondsOfFrame) {
  Common::WorkerQueue::Instance()->MaxTimePerIteration_ms = millisecondsOfFrame;
}

}  // namespace

// RunStateLoadTheme

void RunStateLoadTheme::Describe(TypeBuilder<RunStateLoadTheme>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_themeSystem", &RunStateLoadTheme::_themeSystem);
  type.Field("_routeGenerationSystem", &RunStateLoadTheme::_routeGenerationSystem);
  type.Field("_reloadThemeVariable", &RunStateLoadTheme::_reloadThemeVariable);
  type.Field("_preparingVariable", &RunStateLoadTheme::_preparingVariable);
}

void RunStateLoadTheme::StateEntry() {
  // This state only raises the flag. It is RunStateReset's update that lowers it again.
  _preparingVariable->SetValue(true);
  _reloadThemeVariable->SetValue(false);

  // The route raises no event when the theme is the same as before.
  _routeGenerationSystem->OnThemeUpdate.Remove(this, &RunStateLoadTheme::HandleThemeUpdated);
  // The handler of an earlier entry may still be attached, and the removal above keeps it from
  // being attached twice. It is added before PrepareTheme so that an event raised during that call
  // is not missed.
  _routeGenerationSystem->OnThemeUpdate.Add(this, &RunStateLoadTheme::HandleThemeUpdated);
  const Handle<ThemeConfig> theme = _themeSystem->Theme();
  _routeGenerationSystem->PrepareTheme(theme);
  MainCharacter().Graphics()->SetTheme(theme);
  // The route and the figure are given the handle even when it is empty, but the chaser takes a
  // reference and is therefore skipped.
  if (theme) Chaser().PrepareEnemies(*theme);
}

void RunStateLoadTheme::HandleThemeUpdated(const Handle<ThemeConfig>&) {
  // Serves one update per entry: it detaches itself first, then lets the theme system clean up,
  // which waits until the route has reported its new theme.
  _routeGenerationSystem->OnThemeUpdate.Remove(this, &RunStateLoadTheme::HandleThemeUpdated);
  _themeSystem->Cleanup();
}

// RunStateReset

void RunStateReset::Describe(TypeBuilder<RunStateReset>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_routeConfig", &RunStateReset::_routeConfig);
  type.Field("_routeGenerationSystem", &RunStateReset::_routeGenerationSystem);
  type.Field("_spawnController", &RunStateReset::_spawnController);
  type.Field("_activePowerups", &RunStateReset::_activePowerups);
  type.Field("_preparingVariable", &RunStateReset::_preparingVariable);
  type.Field("_runDistance", &RunStateReset::_runDistance);
  type.Field("_runPaused", &RunStateReset::_runPaused);
  type.Field("_currentReviveCost", &RunStateReset::_currentReviveCost);
  type.Field("_reviveWithAdsCount", &RunStateReset::_reviveWithAdsCount);
  type.Field("_showingHoverboardUI", &RunStateReset::_showingHoverboardUI);
  type.Field("_preparingBudget", &RunStateReset::_preparingBudget);
  type.Field("_runningBudget", &RunStateReset::_runningBudget);
}

void RunStateReset::StateEntry() {
  // The random share is scaled by 2 to the power of 31 and cut to a whole number, so 0.5 gives
  // 1073741824. This call comes before StartPos is read for the teleport below.
  _routeGenerationSystem->Prepare(TruncateToInt(Random::Value() * 2147483648.0), _routeConfig);
  Hub::LiveEvents().ApplyLiveEvents();
  Hub::Hunts().RefreshSeasonHunt();
  // Building gets the larger budget, 8 milliseconds by default, from here until StateUpdate finds
  // the work finished.
  AllowWorkers(_preparingBudget);
  _preparingVariable->SetValue(true);

  Motor().Teleport(_routeGenerationSystem->StartPos());
  Motor().ResetMotor(false);
  MainCharacter().Graphics()->OnReset();
  MainCameraRig().OnReset();
  MainCamera().ResetController();
  MainCamera().UpdateMenu();

  _runDistance->SetValue(0);
  _reviveWithAdsCount->SetValue(0);
  _activePowerups->Reset();
  _showingHoverboardUI->SetValue(false);
  FramerateTracker::Instance()->EndFpsTracking();
  FramerateTracker::Instance()->EndMaxFrameTimeTracking();
  _runPaused->SetValue(false);
  UnpauseAnimators();
  // The price may have risen in the last run, so each reset puts it back to the base cost.
  _currentReviveCost->SetValue(Meta::GameDataManager::Instance().ReviveCosts()->BaseKeyCost);
  _spawnController->ResetSpawnDistances();
  Chaser().ResetWorldPosition();
}

void RunStateReset::StateUpdate() {
  MainCamera().UpdateMenu();
  // Called in every update, also after the preparation is over, so the route can go on working
  // behind the menus. It runs before the check below, which then sees any work that this call has
  // begun.
  _routeGenerationSystem->Process(Motor().WorldBodyCenterPosition());
  // The chunks' models come in jobs of their own, behind the one that places them.
  if (_preparingVariable->Value() && !_routeGenerationSystem->IsWorking() &&
      !Common::WorkerQueue::Instance()->HasQueuedWork()) {
    // The flag is part of the condition and is lowered here, so this happens once for each
    // preparation, and building then drops to 1 millisecond by default.
    AllowWorkers(_runningBudget);
    _preparingVariable->SetValue(false);
  }
}

// RunStateEnterRun

void RunStateEnterRun::Describe(TypeBuilder<RunStateEnterRun>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_configurationCollection", &RunStateEnterRun::_configurationCollection);
  type.Field("_hoverboardSystem", &RunStateEnterRun::_hoverboardSystem);
  type.Field("_isInPlayState", &RunStateEnterRun::_isInPlayState);
  type.Field("_scoreContainer", &RunStateEnterRun::_scoreContainer);
  type.Field("_scoreMultiplier", &RunStateEnterRun::_scoreMultiplier);
}

void RunStateEnterRun::StateEntry() {
  _hoverboardSystem->LoadSelectedBoard();
  _scoreContainer->PlayerScore.Reset();
  _scoreMultiplier->Reset();
  // Relies on LoadSelectedBoard having run above, because the selected board is read here.
  MainCharacter().Graphics()->PrepareForRun(_hoverboardSystem->SelectedHoverboard);
  // The configuration is dereferenced at once, so the collection must hold a GameConfig.
  MainCharacter().PreRunSetup(*_configurationCollection->GameConfig().As<GameConfig>());
  MainCameraRig().OnStart();
  Chaser().EnterRunSetup();
  _isInPlayState->SetValue(true);
}

// Waits for the exit, so the motor stands still while the setup in StateEntry is current.
void RunStateEnterRun::StateExit() { Motor().StartMotor(0); }

}  // namespace Tevo::Vaskor
