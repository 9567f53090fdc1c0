#pragma once

#include <optional>

#include "core/random/TevoRandom.h"
#include "platform/objects/Component.h"
#include "platform/tasks/Future.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

/// Lays the coins of a flight, one in each frame, wandering from lane to lane.
class JetpackCoinSpawner : public Spawner {
 public:
  static void Describe(TypeBuilder<JetpackCoinSpawner>& type);

  /// Says where the trail begins; SetTarget starts it, as a routine of `runner`.
  void Spawn(Vector3 position, SceneObject* parent, Component* runner) override;
  /// The trail ends before that z. `parent` holds its coins, and nothing else.
  void SetTarget(float target, SceneObject* parent);
  /// Ends the trail and forgets its coins, which stay where they are.
  void Reset();
  void WorldReposition(float amount);

  /// Without one, a trail is seeded from the clock.
  std::optional<Common::TevoRandom> TevoRandom;
  float FlightHeight = 0;

 private:
  Task<> LayTrail();
  void WanderOn();
  void LayCoin(float lane);

  Handle<SingleSpawner> _spawner;
  /// Above the flight's height.
  float _coinYOffset = 6;
  float _distanceBetweenCoins = 30;
  /// So many lie in a lane before the trail may leave it.
  int _coinsBetweenPathNodes = 2;
  bool _debug = false;

  Handle<SceneObject> _coinParent;
  Handle<Component> _routineRunner;
  Routine _trail;
  float _target = 0;
  /// The z and the lane of the next coin.
  float _position = 0;
  int _track = 0;
};

}  // namespace Tevo::Vaskor
