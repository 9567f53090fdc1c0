/*
 * Lays a winding trail of coins for a flight, one step a frame, so that a long trail does not land
 * in a single frame. Spawn notes where the trail starts and which component runs it, and SetTarget
 * then sets its end and starts the routine, so Spawn has to come first. LayTrail and WanderOn both
 * advance the shared position, and WorldReposition shifts it along with the target, so a trail can
 * go on across a shift of the world.
 */
#include "run/pickups/JetpackCoinSpawner.h"

#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {

void JetpackCoinSpawner::Describe(TypeBuilder<JetpackCoinSpawner>& type) {
  type.Base<Spawner>();
  type.Field("_spawner", &JetpackCoinSpawner::_spawner);
  type.Field("_coinYOffset", &JetpackCoinSpawner::_coinYOffset);
  type.Field("_distanceBetweenCoins", &JetpackCoinSpawner::_distanceBetweenCoins);
  type.Field("_coinsBetweenPathNodes", &JetpackCoinSpawner::_coinsBetweenPathNodes);
  type.Field("_debug", &JetpackCoinSpawner::_debug);
}

void JetpackCoinSpawner::Spawn(Vector3 position, SceneObject*, Component* runner) {
  if (_debug) Console::WriteInfo("JetpackCoinSpawner.Spawn");
  Reset();
  _routineRunner = runner;
  // A generator that was set beforehand is kept. One made here also stays for later trails, as
  // Reset does not clear it.
  if (!TevoRandom) TevoRandom.emplace();
  _position = position.z;
  _track = 0;
}

void JetpackCoinSpawner::SetTarget(float target, SceneObject* parent) {
  if (_debug) Console::WriteInfo("Jetpack coin spawner - SetTarget (spawning coins), target {0}", target);
  _coinParent = parent;
  _target = target;
  // Two routines at once would both advance _position and leave gaps in each other's trail.
  _trail.Cancel();
  _trail = _routineRunner->StartRoutine(LayTrail());
}

void JetpackCoinSpawner::Reset() {
  _trail.Cancel();
  _coinParent = nullptr;
}

void JetpackCoinSpawner::WorldReposition(float amount) {
  if (_debug) {
    Console::WriteInfo("Jetpack coin spawner world repositions. Number of controlled transforms: {0}",
                       _coinParent ? _coinParent->ChildCount() : 0);
  }
  _position -= amount;
  _target -= amount;
  // Coins that were taken have left the parent, and may lie on the track by now.
  if (_coinParent) _coinParent->SetPosition(_coinParent->Position() + Axis::Back * amount);
}

Task<> JetpackCoinSpawner::LayTrail() {
  if (_debug) Console::WriteInfo("Spawn internal _position {0} target {1}", _position, _target);
  // With a spacing of 30, two coins to a lane and a target of 100 from 0, coins lie at 0 and 30. A
  // change of lane then puts one at 60 and the next at 90, and 120 ends the loop.
  for (int coinsInLane = 0; _position < _target;) {
    LayCoin(_track);
    if (++coinsInLane == _coinsBetweenPathNodes) {
      WanderOn();
      coinsInLane = 0;
    }
    _position += _distanceBetweenCoins;
    co_await NextFrame();
  }
}

/// A change of lane gets a coin halfway.
void JetpackCoinSpawner::WanderOn() {
  const int from = _track;
  // At an outer lane a step outwards is clamped back, so 1 plus 1 stays 1 and counts as no change.
  _track = std::clamp(from + TevoRandom->Range(-1, 2), -1, 1);
  if (_track == from) return;
  _position += _distanceBetweenCoins;
  // The float divisor keeps the half: from lane 0 to 1 the coin lies at 0.5.
  LayCoin((from + _track) / 2.f);
}

void JetpackCoinSpawner::LayCoin(float lane) {
  const Vector3 position(lane * RunnerCore::WorldConstants::CellWidth, FlightHeight + _coinYOffset, _position);
  _spawner->Spawn(position, _coinParent, nullptr);
}

}  // namespace Tevo::Vaskor
