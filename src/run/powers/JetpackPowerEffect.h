#pragma once

#include "run/powers/LandingRequest.h"
#include "run/powers/RunPowerEffect.h"

namespace Tevo::Vaskor {

/// Asks the route for a landing, flies there along a trail of coins, and makes its power last as long as the flight.
class JetpackPowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<JetpackPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void OnLandingPlaced(float landingZ);
  void OnFlightFinished() { OwnerPower()->Expire(); }
  float FlightSpeed() const;

  Handle<MainCharacterSystem> _characterSystem;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<JetpackCoinSpawner> _coinSpawner;
  Handle<EventDespawner> _eventDespawnerTemplate;
  /// May be missing.
  Handle<RunnerCore::Character::LaneChangeAbility> _flyingLaneChanging;
  float _targetHeight = 0;
  /// Of the speed at which he would run.
  float _flightSpeedMultiplier = 2;
  /// The seconds of the climb.
  float _heightAdjustmentTime = 0.1f;
  /// How far behind the climb the coins begin.
  float _coinZStartOffset = 200;
  Handle<Common::EventChannelFloat> _scheduleLandingEvent;
  Handle<Common::EventChannelFloat> _landingPlacedEvent;

  LandingRequest _landing;
  Handle<EventDespawner> _despawner;
};

}  // namespace Tevo::Vaskor
