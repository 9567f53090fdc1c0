#pragma once

#include "platform/physics/Listeners.h"
#include "runner/triggers/TriggerBase.h"

namespace Tevo::RunnerCore::Character {

/// The usual trigger: one cell that starts at its object and reaches forward. Being enabled makes it ready again.
class CharacterTrigger : public TriggerBase, public ITriggerListener {
 public:
  enum class ColliderType {
    Default = 0,
    /// The lowest third of the cell.
    LowCell = 1,
    /// The collider that the object has already.
    Custom = 9999,
  };
  enum class TriggerState { Ready = 0, Entered = 1, Exited = 2 };

  static void Describe(TypeBuilder<CharacterTrigger>& type);

  bool DetectCollisions = true;

  void MakeBoxCollider(Vector3 offset, Vector3 size) { AddCharacterTriggerBox(*Owner(), offset, size); }

  void HandleTriggerEnter(Collider& other) override;
  void HandleTriggerExit(Collider& other) override;

 private:
  void HandleWake() override;
  void HandleEnable() override { _state = TriggerState::Ready; }
  void HandleDisable() override;
  void MakeCellCollider(float height);
  void AdoptOwnCollider();

  ColliderType _colliderType = ColliderType::Default;
  bool _triggerOnce = true;
  /// Raises the exit also when it is disabled with the runner inside.
  bool _forceComplete = false;

  Handle<Collider> _lastCollider;
  TriggerState _state = TriggerState::Ready;
};

}  // namespace Tevo::RunnerCore::Character
