#pragma once

#include <vector>

#include "platform/maths/Curve.h"
#include "run/pickups/Pickup.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

class CharacterDistanceDespawner;
class PogostickCoinSpawner;
class SpawnIdSet;

class PogostickPickupConfig : public Asset {
 public:
  static void Describe(TypeBuilder<PogostickPickupConfig>& type);

  float JumpHeight = 0;
  float JumpDistance = 0;
  /// The share of the height by share of the distance.
  Curve JumpHeightCurve;
  /// The share of the distance from which on he counts as falling.
  float JumpApexTime = 0;
  Handle<PogostickCoinSpawner> CoinSpawner;
  /// How far behind the jump's end its coins are cleared.
  float CoinDespawnOffset = 0;
};

/// Lays rows of coins across all lanes along the jump, and one powerup at its end.
class PogostickCoinSpawner : public Spawner {
 public:
  static void Describe(TypeBuilder<PogostickCoinSpawner>& type);

  /// `position` is where the jump starts.
  void Spawn(Vector3 position, SceneObject* parent, Component* runner) override;

  /// What was laid last.
  std::vector<Handle<SceneObject>> SpawnedTransforms;

 private:
  /// `distance` counts from the start of the jump; behind its end, the end's height holds.
  void Lay(SingleSpawner& spawner, int lane, float distance);

  Handle<SingleSpawner> _coinSpawner;
  Handle<SpawnController> _spawnController;
  Handle<PogostickPickupConfig> _config;
  Handle<Common::TevoRandomContainer> _random;
  /// Above the arc of his feet.
  float _coinYOffset = 0;
  /// The stretches without coins at either end.
  float _coinZStartOffset = 0;
  float _coinZEndOffset = 0;
  int _coinRows = 0;
  Handle<SpawnIdSet> _powerups;
  /// Behind the end of the jump.
  float _powerupZOffset = 0;

  Vector3 _startPos;
  Handle<SceneObject> _parent;
};

/// Throws the runner into a long, high jump through coins.
class PogostickPickup : public Pickup {
 public:
  static void Describe(TypeBuilder<PogostickPickup>& type);

  void HandleCharacterEnter(CharacterMotor* motor) override;

 private:
  Handle<PogostickPickupConfig> _config;
  Handle<CharacterDistanceDespawner> _despawner;
};

}  // namespace Tevo::Vaskor
