#pragma once

#include <vector>

#include "core/systems/SystemAsset.h"
#include "meta/wallet/Currency.h"
#include "run/fwd.h"
#include "run/powers/LandingRequest.h"

namespace Tevo::Vaskor {

class NotEnoughOtherCurrecySystem;
class SpawnIdSet;

/// The flight of one tier of the headstart.
class HeadstartTier : public Asset {
 public:
  static void Describe(TypeBuilder<HeadstartTier>& type);

  /// In seconds from the start of the first tier.
  float Duration = 0;
  /// In units a second.
  float FlightSpeed = 0;
  float LandSpeed = 0;
  /// The share of the run's speed ramp that is skipped at the landing.
  float LandSpeedOffset = 0;
  float Height = 0;
};

/// Spends headstarts and score boosters, up to three of each, and flies the headstart. Each booster is on offer while
/// its view timer runs.
class BoosterSystem : public Common::SystemAsset {
 public:
  static constexpr int MaxBoosterTier = 3;
  static void Describe(TypeBuilder<BoosterSystem>& type);

  void Initialize() override;
  void ResetBoosters();

  int HeadstartTier() const;
  int ScoreBoosterTier() const;
  bool HeadstartActive() const { return HeadstartTier() > 0; }
  bool ScoreBoosterActive() const { return ScoreBoosterTier() > 0; }

  /// The player has one, or has used one before.
  bool CanUseBooster(CurrencyType type) const;
  void StartHeadstartTimer();
  void StartScoreBoosterTimer();
  // Without one in the wallet, both open the offer to buy some.
  void UseHeadstart();
  void UseScoreBooster();

  /// Once in every step of the run.
  void UpdateBoosterSystem();
  void WorldReposition(float amount);
  /// For the end of a run: also ends a jetpack's flight.
  void FinishFlightIfNeeded();

  /// In seconds.
  float HeadstartViewTimer = 0;
  float ScoreBoosterViewTimer = 0;

 private:
  using Channel = Handle<Common::EventChannel>;
  struct Booster;
  static const Booster Headstart, ScoreBooster;

  void HandleDisable() override;
  void HandleDebugActivateHeadstart();
  void HandlePlayerQuitRun();

  /// Takes one from the wallet and raises the tier, unless there is none or the tier is the highest. Opens the
  /// booster's window again.
  bool TrySpend(const Booster& booster);
  const Vaskor::HeadstartTier& CurrentHeadstartConfig() const;
  void StartFlight();
  void ScheduleLanding();
  void HandleLandingPlaced(float landingZ);
  void SpawnLandingPowerups();
  void HandleFlightFinished();
  void ReleaseRunner();

  Handle<ActivePowerups> _activePowerups;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<NotEnoughOtherCurrecySystem> _notEnoughOtherCurrecySystem;
  Handle<Common::BoolVariable> _runPaused;
  /// In seconds.
  float _boosterViewWindow = 5;
  Channel _debugActivateHeadstartEvent;
  Channel _headstartEngagedEvent;
  Channel _headstartIncreasedEvent;
  Channel _headstartEndedEvent;
  Handle<Common::EventChannelFloat> _scheduleLandingEvent;
  Handle<Common::EventChannelFloat> _landingPlacedEvent;
  Channel _playerQuitRunEvent;
  Channel _speedChangeEventChannel;
  /// The seconds of the climb.
  float _heightAdjustTime = 1.5f;
  std::vector<Handle<Vaskor::HeadstartTier>> _headstartTiers;
  Handle<SpawnController> _spawnController;
  /// The powerups that may wait at the landing.
  Handle<SpawnIdSet> _spawnIds;
  Handle<EventDespawner> _despawnerTemplate;
  /// May be missing.
  Channel _scoreBoosterAddedEvent;

  float _headstartTime = 0;
  /// Holds the landing powerups that have not been taken.
  Handle<EventDespawner> _despawner;
  LandingRequest _landing;
  /// From the first press to the landing; the tier may be reset from outside.
  bool _holdsRunner = false;
};

}  // namespace Tevo::Vaskor
