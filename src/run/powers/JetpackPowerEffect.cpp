/*
 * Runs a flight in two stages. Apply sets up lane changing and invincibility and asks the route
 * for a landing; OnLandingPlaced receives the answer, starts the flight, lays the coins and fits
 * the power's duration to the distance. The end of the flight expires the power. Undo takes back
 * both stages and also has to work when the second never came.
 */
#include "run/powers/JetpackPowerEffect.h"

#include "core/channels/EventChannel.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "runner/powers/PowerConfig.h"
#include "track/entities/Despawners.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor {

void JetpackPowerEffect::Describe(TypeBuilder<JetpackPowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_characterSystem", &JetpackPowerEffect::_characterSystem);
  type.Field("_routeGenerationSystem", &JetpackPowerEffect::_routeGenerationSystem);
  type.Field("_coinSpawner", &JetpackPowerEffect::_coinSpawner);
  type.Field("_eventDespawnerTemplate", &JetpackPowerEffect::_eventDespawnerTemplate);
  type.Field("_flyingLaneChanging", &JetpackPowerEffect::_flyingLaneChanging);
  type.Field("_targetHeight", &JetpackPowerEffect::_targetHeight);
  type.Field("_flightSpeedMultiplier", &JetpackPowerEffect::_flightSpeedMultiplier);
  type.Field("_heightAdjustmentTime", &JetpackPowerEffect::_heightAdjustmentTime);
  type.Field("_coinZStartOffset", &JetpackPowerEffect::_coinZStartOffset);
  type.Field("_scheduleLandingEvent", &JetpackPowerEffect::_scheduleLandingEvent);
  type.Field("_landingPlacedEvent", &JetpackPowerEffect::_landingPlacedEvent);
}

float JetpackPowerEffect::FlightSpeed() const {
  return _characterSystem->Motor()->ForwardSpeedTarget() * _flightSpeedMultiplier;
}

void JetpackPowerEffect::Apply() {
  TimeTrackedPowerEffect::Apply();
  const CharacterMotor& motor = *_characterSystem->Motor();
  if (_flyingLaneChanging) {
    motor.Abilities()->AddAbility(_flyingLaneChanging, true);
    _flyingLaneChanging->RegisterUser(this);
  }
  _characterSystem->MainCharacter()->Stumble()->AddInvincibilityOwner(this, false);
  // The wish is the distance that the base duration covers: from z 1000, 8 seconds at speed 200
  // ask for 2600. Ask may answer within this very call, so the ability and the invincibility must
  // be in place before it.
  _landing.Ask({_routeGenerationSystem, _scheduleLandingEvent, _landingPlacedEvent}, motor,
               motor.WorldPlacerPosition().z + OwnerPower()->Config()->BaseDuration * FlightSpeed(),
               {this, &JetpackPowerEffect::OnLandingPlaced});
}

void JetpackPowerEffect::OnLandingPlaced(float landingZ) {
  CharacterMotor* motor = _characterSystem->Motor();
  // The route answers some frames later, and he may have died meanwhile.
  if (!motor->IsActive()) return OwnerPower()->Expire();

  const Vector3 start = motor->WorldPlacerPosition();
  const float speed = FlightSpeed();
  // If his present flight already ends at this landing or beyond, it goes on untouched.
  if (landingZ > motor->LandingPoint()) motor->FlyTo(landingZ, _targetHeight, speed, _heightAdjustmentTime);
  // A headstart takes him there sooner.
  motor->Events()->OnFlightFinished.Add(this, &JetpackPowerEffect::OnFlightFinished);

  _despawner = Instantiate(_eventDespawnerTemplate);
  _coinSpawner->FlightHeight = _targetHeight;
  _coinSpawner->TevoRandom = _routeGenerationSystem->Context().Random;
  // The coins start after the climb: at speed 200, a climb of 0.1 seconds and an offset of 200 put
  // the first 220 ahead.
  _coinSpawner->Spawn(start + Axis::Forward * (speed * _heightAdjustmentTime + _coinZStartOffset), nullptr, this);
  _coinSpawner->SetTarget(landingZ, _despawner->Owner());
  _despawner->Init();
  // The landing rarely lies just where it was asked for. If it is at 2800 instead of 2600, the
  // 1800 from z 1000 at speed 200 take 9 seconds, not 8.
  OwnerPower()->AdjustDuration((landingZ - start.z) / speed);
}

void JetpackPowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  // Without this, a late answer would start a flight for a power that is already over.
  _landing.Withdraw();
  _characterSystem->Motor()->Events()->OnFlightFinished.Remove(this, &JetpackPowerEffect::OnFlightFinished);
  if (_flyingLaneChanging) _flyingLaneChanging->UnregisterUser(this);
  _characterSystem->MainCharacter()->Stumble()->RemoveInvincibilityOwner(this);
  _coinSpawner->Reset();
  // There is a despawner only once a landing has been placed.
  if (_despawner) _despawner->DespawnAll();
}

}  // namespace Tevo::Vaskor
