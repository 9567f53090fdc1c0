/*
 * Reports when a character enters or leaves a volume in the world. Waking gives the trigger a box
 * sized to a track cell or takes over the collider it already has. Enter and exit then drive a
 * small state that decides which contacts raise an event, and disabling can stand in for an exit
 * that has not come.
 */
#include "runner/triggers/CharacterTrigger.h"

#include "core/scene/Layers.h"
#include "platform/console/Console.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::Character {

using namespace WorldConstants;

void CharacterTrigger::Describe(TypeBuilder<CharacterTrigger>& type) {
  RegisterEnum<ColliderType>(
      {{"Default", ColliderType::Default}, {"LowCell", ColliderType::LowCell}, {"Custom", ColliderType::Custom}});
  type.Base<TriggerBase>();
  type.Field("_colliderType", &CharacterTrigger::_colliderType);
  type.Field("_triggerOnce", &CharacterTrigger::_triggerOnce);
  type.Field("_forceComplete", &CharacterTrigger::_forceComplete);
  type.Field("DetectCollisions", &CharacterTrigger::DetectCollisions);
}

void CharacterTrigger::HandleWake() {
  switch (_colliderType) {
    case ColliderType::Default: return MakeCellCollider(CellHeight);
    case ColliderType::LowCell: return MakeCellCollider(CellHeight / 3);
    case ColliderType::Custom: return AdoptOwnCollider();
  }
}

void CharacterTrigger::MakeCellCollider(float height) {
  // The centre lies half the height up, so the box stands on the trigger's origin: a height of 30
  // is centred at 15 and spans 0 to 30. In depth it is likewise shifted forward by half a cell.
  MakeBoxCollider({0, height / 2, HalfCellDepth}, {CellWidth, height, CellDepth});
}

void CharacterTrigger::AdoptOwnCollider() {
  if (Owner()->Layer() != Layers::CharacterTrigger.Value()) {
    Console::WriteWarning("Changing layer on Character Trigger from {0} to CharacterTrigger. GO Name: {1}",
                          Owner()->Layer(), Name());
    Owner()->SetLayer(Layers::CharacterTrigger.Value());
  }
  // The missing collider is reported but not made, so such a trigger has no volume of its own.
  if (!GetComponent<Collider>()) Console::WriteError("Missing collider on CharacterTrigger {0}", Name());
}

void CharacterTrigger::HandleTriggerEnter(Collider& other) {
  if (_forceComplete) _lastCollider = &other;
  // A one-time trigger needs Ready, which it leaves on its first entry; others accept a new entry
  // in whatever state they are.
  if (!DetectCollisions || (_triggerOnce && _state != TriggerState::Ready)) return;
  _state = TriggerState::Entered;
  if (auto* motor = other.GetComponent<CharacterMotor>()) OnCharacterEnter.Raise(motor);
}

void CharacterTrigger::HandleTriggerExit(Collider& other) {
  // An exit counts only after an accepted entry, so a second one in a row raises nothing.
  if (!DetectCollisions || _state != TriggerState::Entered) return;
  // Exited is not Ready, so a one-time trigger stays spent; otherwise it is armed again.
  _state = _triggerOnce ? TriggerState::Exited : TriggerState::Ready;
  if (auto* motor = other.GetComponent<CharacterMotor>()) OnCharacterExit.Raise(motor);
}

void CharacterTrigger::HandleDisable() {
  // Replays the exit for the last collider that entered. If he has already left, the state is no
  // longer Entered and the call does nothing.
  if (_forceComplete && _lastCollider) HandleTriggerExit(*_lastCollider);
}

}  // namespace Tevo::RunnerCore::Character
