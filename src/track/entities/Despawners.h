#pragma once

#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Returns every child to its pool, the last first.
void DespawnChildren(const SceneObject& parent);

/// Holds pooled items as its children until their time has come.
class AutoDespawner : public Component {
 public:
  static void Describe(TypeBuilder<AutoDespawner>& type);

  /// Asked in every frame.
  virtual bool ShouldDespawn() const = 0;
  virtual void DespawnAll();
  virtual void Add(SceneObject* target);
  virtual void Add(const std::vector<Handle<SceneObject>>& targets);

 private:
  void HandleFrame() override;

  bool _selfDestructWhenDone = true;
};

/// Lets go some time after a signal.
class EventDespawner : public AutoDespawner {
 public:
  static void Describe(TypeBuilder<EventDespawner>& type);

  void Init();
  bool ShouldDespawn() const override { return _eventTriggered; }

 private:
  void HandleEvent();
  Task<> TriggerAfterDelay();

  Handle<Common::EventChannel> _eventChannel;
  float _delay = 0;
  bool _eventTriggered = false;
};

/// Lets go when the runner has passed a world z, or the run ends. It moves with a world reset.
class CharacterDistanceDespawner : public AutoDespawner {
 public:
  static void Describe(TypeBuilder<CharacterDistanceDespawner>& type);

  void Init(CharacterMotor* character, float despawnDistance);
  bool ShouldDespawn() const override;
  void DespawnAll() override;

 private:
  void HandleWorldRepositioned(float amount);
  void StopFollowingWorld();

  Handle<Common::EventChannel> _gameEndedRun;
  float _despawnDistance = 0;
  Handle<CharacterMotor> _character;
  bool _listeningToEvents = false;
};

}  // namespace Tevo::Vaskor
