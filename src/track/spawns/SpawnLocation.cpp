/*
 * Fills one place in a chunk with items and empties it again. Spawn begins to listen for flights
 * of the runner, then fills the place unless a flight already under way will carry him over it; a
 * flight that starts later empties it by the same test. GetSpawner settles what appears, and the
 * items become children of the location's object, which is why emptying means despawning children.
 * Despawn ends the listening, so each Spawn that found a runner needs its Despawn.
 */
#include "track/spawns/SpawnLocation.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "runner/character/CharacterMotorEvents.h"
#include "track/IMainCharacterSystem.h"
#include "track/chunks/Chunk.h"
#include "track/chunks/ConfigurationCollection.h"
#include "track/entities/Despawners.h"
#include "track/spawns/SpawnController.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

void SpawnLocation::Describe(TypeBuilder<SpawnLocation>& type) {
  type.Base<VaskorEntity>();
  type.Field("_spawnerOverride", &SpawnLocation::_spawnerOverride);
  type.Field("_spawnInfo", &SpawnLocation::_spawnInfo);
  type.Field("_debug", &SpawnLocation::_debug);
  type.Field("_alwaysDisableWhenFlyingOver", &SpawnLocation::_alwaysDisableWhenFlyingOver);
  type.Field("_mainCharacterSystem", &SpawnLocation::_mainCharacterSystem);
  type.Field("_preserveWhenFlyoverDistance", &SpawnLocation::_preserveWhenFlyoverDistance);
  type.Operation("RespawnAll", &SpawnLocation::RespawnAll);
  type.Operation("DespawnAll", &SpawnLocation::DespawnAll);
}

void SpawnLocation::Spawn() {
  if (!_spawnInfo && !_spawnerOverride) {
    return Console::WriteWarning("Not spawning due to bad info. _spawnInfo: {0}. _spawnerOverride: {1}",
                                 static_cast<bool>(_spawnInfo), _spawnerOverride);
  }
  // Kept so that Despawn takes the listener off the very motor it was added to, even if the system
  // has another by then.
  _motor = CharacterMotor();
  if (_motor) _motor->Events()->OnFlightStarted.Add(this, &SpawnLocation::HandleOnFlightStarted);
  if (!(_motor && _motor->IsFlying() && IsPlayerGonnaFlyOver())) RespawnAll();
}

void SpawnLocation::Despawn() {
  if (_motor) _motor->Events()->OnFlightStarted.Remove(this, &SpawnLocation::HandleOnFlightStarted);
  _motor = nullptr;
  DespawnAll();
}

// Takes away the items but keeps the flight listener, unlike Despawn.
void SpawnLocation::ReviveDisabled() {
  if (_debug) Console::WriteInfo("SpawnLocation.ReviveDisabled {0}", Name());
  DespawnAll();
}

void SpawnLocation::RespawnAll() {
  if (Spawner* spawner = GetSpawner()) spawner->Spawn(Owner()->Position(), Owner(), nullptr);
}

void SpawnLocation::DespawnAll() { DespawnChildren(*Owner()); }

Spawner* SpawnLocation::GetSpawner() {
  if (_spawnerOverride) return _spawnerOverride;
  // Chunk() must come before _chunk is read, as it looks the chunk up and stores it on first use.
  const ConfigurationCollection* configuration = _spawnInfo && Chunk() ? _chunk->ConfigurationCollection() : nullptr;
  if (!configuration) return nullptr;

  const float z = Owner()->Position().z;
  if (_debug)
    Console::WriteInfo("Spawn location [{0}] at transform.position.z {1} for {2}", Name(), z, _spawnInfo->Name());
  Spawner* spawner = configuration->SpawnController()->SpawnerForSpawnInfo(*_spawnInfo, z);
  if (_debug && spawner) Console::WriteInfo("got spawner [{0}]", spawner->Name());
  return spawner;
}

CharacterMotor* SpawnLocation::CharacterMotor() const {
  return _mainCharacterSystem ? _mainCharacterSystem->Motor() : nullptr;
}

Chunk* SpawnLocation::Chunk() {
  if (!_chunk) _chunk = Owner()->GetComponentInParent<Vaskor::Chunk>();
  if (!_chunk) Console::WriteWarning("SpawnLocation not placed under a chunk! name: {0}", Name());
  return _chunk;
}

// Needs a runner. With him at z 1000 and the default 200, places before 1200 count, those behind
// him too.
bool SpawnLocation::IsWithinPreserveRange() const {
  const Handle motor = CharacterMotor();
  return Owner()->Position().z < motor->WorldBodyCenterPosition().z + _preserveWhenFlyoverDistance;
}

bool SpawnLocation::IsPlayerGonnaFlyOver() const {
  if (_alwaysDisableWhenFlyingOver) return true;
  // With the runner at 1000, the default 200 and a landing at 1600, a place at 1300 is flown over,
  // while 1150 is too near and 1700 lies past the landing.
  return !IsWithinPreserveRange() && Owner()->Position().z < CharacterMotor()->LandingPoint();
}

void SpawnLocation::HandleOnFlightStarted() {
  if (IsPlayerGonnaFlyOver()) DespawnAll();
}

void SpawnLocation::DrawMarkers(bool isSelected) const {
  if (_spawnerOverride) _spawnerOverride->DrawGizmos(Owner()->Position(), isSelected);
}

}  // namespace Tevo::Vaskor
