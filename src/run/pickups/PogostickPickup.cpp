/*
 * Turns the touch of a pogostick into a scripted jump with coins along its arc.
 * HandleCharacterEnter takes the pickup away, has the config's coin spawner lay its rows, gives
 * what was laid to a despawner and then forces the jump. The config ties these together: coins and
 * jump read the same curve, height and distance, so a change to one of these values moves both.
 * Lay places coins and powerup alike and records them in SpawnedTransforms.
 */
#include "run/pickups/PogostickPickup.h"

#include "core/random/TevoRandomContainer.h"
#include "platform/maths/Scalar.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/GuidedJumpStates.h"
#include "track/entities/Despawners.h"
#include "track/spawns/SpawnController.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {

void PogostickPickupConfig::Describe(TypeBuilder<PogostickPickupConfig>& type) {
  type.Base<Asset>();
  type.Field("JumpHeight", &PogostickPickupConfig::JumpHeight);
  type.Field("JumpDistance", &PogostickPickupConfig::JumpDistance);
  type.Field("JumpHeightCurve", &PogostickPickupConfig::JumpHeightCurve);
  type.Field("JumpApexTime", &PogostickPickupConfig::JumpApexTime);
  type.Field("CoinSpawner", &PogostickPickupConfig::CoinSpawner);
  type.Field("CoinDespawnOffset", &PogostickPickupConfig::CoinDespawnOffset);
}

void PogostickCoinSpawner::Describe(TypeBuilder<PogostickCoinSpawner>& type) {
  type.Base<Spawner>();
  type.Field("_coinSpawner", &PogostickCoinSpawner::_coinSpawner);
  type.Field("_spawnController", &PogostickCoinSpawner::_spawnController);
  type.Field("_config", &PogostickCoinSpawner::_config);
  type.Field("_random", &PogostickCoinSpawner::_random);
  type.Field("_coinYOffset", &PogostickCoinSpawner::_coinYOffset);
  type.Field("_coinZStartOffset", &PogostickCoinSpawner::_coinZStartOffset);
  type.Field("_coinZEndOffset", &PogostickCoinSpawner::_coinZEndOffset);
  type.Field("_coinRows", &PogostickCoinSpawner::_coinRows);
  type.Field("_powerups", &PogostickCoinSpawner::_powerups);
  type.Field("_powerupZOffset", &PogostickCoinSpawner::_powerupZOffset);
}

void PogostickCoinSpawner::Spawn(Vector3 position, SceneObject* parent, Component*) {
  _startPos = position;
  _parent = parent;
  // Without this, the despawner would also be handed the objects of earlier jumps.
  SpawnedTransforms.clear();

  // A jump of 300 with offsets of 20 and 40 leaves 240. Four rows then lie 60 apart, at 20, 80,
  // 140 and 200, so the last row stands one step before the end offset begins.
  const float rowsLength = _config->JumpDistance - _coinZStartOffset - _coinZEndOffset;
  for (int row = 0; row < _coinRows; ++row)
    for (const int lane : {-1, 0, 1}) Lay(*_coinSpawner, lane, _coinZStartOffset + rowsLength / _coinRows * row);

  const int lane = _random->RandomLaneNumber();
  const SpawnId* id = _powerups->GetRandomUnfilteredSpawnId();
  // No id, or a spawner that is not a SingleSpawner, means a jump without a powerup; the coins are
  // laid already.
  if (auto* powerup = dynamic_cast<SingleSpawner*>(id ? _spawnController->SpawnerForSpawnId(id) : nullptr))
    Lay(*powerup, lane, _config->JumpDistance + _powerupZOffset);
}

void PogostickCoinSpawner::Lay(SingleSpawner& spawner, int lane, float distance) {
  // The distance of the jump must not be 0, as it divides here. A powerup 30 behind the end of a
  // jump of 300 gives 1.1, which is clamped to 1 and takes the height at the curve's end.
  const float height =
      _config->JumpHeightCurve.Evaluate(Clamp01(distance / _config->JumpDistance)) * _config->JumpHeight;
  // Lanes count from the middle of the track at x = 0, so the x of the start plays no part.
  const Vector3 position(lane * RunnerCore::WorldConstants::CellWidth, _startPos.y + _coinYOffset + height,
                         _startPos.z + distance);
  spawner.Spawn(position, _parent, nullptr);
  // A spawner may have placed nothing, and then there is nothing to clear later.
  if (spawner.SpawnedTransform) SpawnedTransforms.push_back(spawner.SpawnedTransform);
}

void PogostickPickup::Describe(TypeBuilder<PogostickPickup>& type) {
  type.Base<Pickup>();
  type.Field("_config", &PogostickPickup::_config);
  type.Field("_despawner", &PogostickPickup::_despawner);
}

void PogostickPickup::HandleCharacterEnter(CharacterMotor* motor) {
  const float startZ = Owner()->Position().z;  // Before it goes back to its pool.
  Pickup::HandleCharacterEnter(motor);

  const Vector3 feet = motor->WorldPlacerPosition();
  // The coins start from his feet, the same height that the jump below starts from. This call
  // refills SpawnedTransforms, so it has to come before the list is handed on.
  _config->CoinSpawner->Spawn(feet, nullptr, nullptr);
  CharacterDistanceDespawner* despawner = Instantiate(_despawner);
  // For a pickup at 1000, a jump of 300 and an offset of 50, the limit lies at z 1350.
  despawner->Init(motor, startZ + _config->JumpDistance + _config->CoinDespawnOffset);
  despawner->Add(_config->CoinSpawner->SpawnedTransforms);

  // The speed is the forward target at the moment of the touch.
  motor->ForceCustomJump(startZ, feet.y,
                         {.HeightCurve = _config->JumpHeightCurve,
                          .Speed = motor->ForwardSpeedTarget(),
                          .Height = _config->JumpHeight,
                          .Distance = _config->JumpDistance,
                          .ApexTime = _config->JumpApexTime,
                          .DisableDoubleTapDuringJump = true,
                          .EnableFastDive = true},
                         true);
}

}  // namespace Tevo::Vaskor
