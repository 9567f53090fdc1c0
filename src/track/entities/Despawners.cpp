/*
 * Holds objects under a parent until a condition checked in each frame comes true, then returns
 * them to their pools and, if so set, destroys the parent. The derived classes supply the
 * condition: a signal with a delay, or a distance passed. Neither condition can come true before
 * Init.
 */
#include "track/entities/Despawners.h"

#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void DespawnChildren(const SceneObject& parent) {
  // An item may take others along as it goes.
  for (int i = parent.ChildCount() - 1; i >= 0; i = std::min(i, parent.ChildCount()) - 1)
    Components::Pooling::PoolManager::Despawn(parent.Child(i));
}

void AutoDespawner::Describe(TypeBuilder<AutoDespawner>& type) {
  type.Base<Component>();
  type.Field("_selfDestructWhenDone", &AutoDespawner::_selfDestructWhenDone);
}

void AutoDespawner::HandleFrame() {
  // Without self-destruction, this repeats while the condition holds, so items added later go in
  // the next frame.
  if (ShouldDespawn()) DespawnAll();
}

void AutoDespawner::DespawnAll() {
  DespawnChildren(*Owner());
  if (_selfDestructWhenDone) Destroy(Owner());
}

void AutoDespawner::Add(SceneObject* target) {
  if (target && target->Parent() != Owner()) target->SetParent(Owner());
}

void AutoDespawner::Add(const std::vector<Handle<SceneObject>>& targets) {
  for (SceneObject* target : targets) Add(target);
}

void EventDespawner::Describe(TypeBuilder<EventDespawner>& type) {
  type.Base<AutoDespawner>();
  type.Field("_eventChannel", &EventDespawner::_eventChannel);
  type.Field("_delay", &EventDespawner::_delay);
}

void EventDespawner::Init() {
  _eventTriggered = false;
  _eventChannel->AddListener(this, &EventDespawner::HandleEvent);
}

void EventDespawner::HandleEvent() {
  // One signal is enough; listening starts again only with another Init.
  _eventChannel->RemoveListener(this, &EventDespawner::HandleEvent);
  StartRoutine(TriggerAfterDelay());
}

Task<> EventDespawner::TriggerAfterDelay() {
  if (_delay > 0) {
    co_await Seconds(_delay);
  }
  _eventTriggered = true;
}

void CharacterDistanceDespawner::Describe(TypeBuilder<CharacterDistanceDespawner>& type) {
  type.Base<AutoDespawner>();
  type.Field("_gameEndedRun", &CharacterDistanceDespawner::_gameEndedRun);
}

void CharacterDistanceDespawner::Init(CharacterMotor* character, float despawnDistance) {
  // A repeated Init must first leave the earlier character, or its shifts would still move this
  // object.
  StopFollowingWorld();
  _character = character;
  _despawnDistance = despawnDistance;
  _character->OnWorldRepositioned.Add(this, &CharacterDistanceDespawner::HandleWorldRepositioned);
  // The flag keeps a repeated Init from adding the end-of-run listener twice.
  if (!std::exchange(_listeningToEvents, true) && _gameEndedRun)
    _gameEndedRun->AddListener(this, &CharacterDistanceDespawner::DespawnAll);
}

bool CharacterDistanceDespawner::ShouldDespawn() const {
  return _character && _despawnDistance < _character->WorldPlacerPosition().z;
}

void CharacterDistanceDespawner::DespawnAll() {
  // Both the distance check and the end of the run come through here, so the subscription is
  // dropped before the object may be destroyed.
  StopFollowingWorld();
  AutoDespawner::DespawnAll();
}

void CharacterDistanceDespawner::HandleWorldRepositioned(float amount) {
  // The children move along with their parent. The limit has to shift by the same amount: after a
  // shift of 1000, a limit of 1250 becomes 250.
  Owner()->SetPosition(Owner()->Position() + Axis::Back * amount);
  _despawnDistance -= amount;
}

void CharacterDistanceDespawner::StopFollowingWorld() {
  if (_character) _character->OnWorldRepositioned.Remove(this, &CharacterDistanceDespawner::HandleWorldRepositioned);
}

}  // namespace Tevo::Vaskor
