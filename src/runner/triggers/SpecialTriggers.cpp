/*
 * Turns the moment the runner reaches a place into events or a speed boost. The proximity and
 * themed triggers both raise the inherited enter event, one from a box of its own, the other by
 * repeating the event of a trigger found above the spawned asset. The speed trigger raises nothing
 * and acts on the motor that the event hands over.
 */
#include "runner/triggers/SpecialTriggers.h"

#include "platform/console/Console.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "runner/triggers/CharacterTrigger.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::RunnerCore::Character {

void ProximityTrigger::Describe(TypeBuilder<ProximityTrigger>& type) {
  type.Base<TriggerBase>();
  type.Field("_distance", &ProximityTrigger::_distance);
}

// Keeps no state, so a second entry raises the event a second time. The motor is looked up on the
// collider that came in.
void ProximityTrigger::HandleTriggerEnter(Collider& other) {
  OnCharacterEnter.Raise(other.GetComponent<CharacterMotor>());
}

// Uses the same offset and size as the box made in HandleWake, so a change to one has to be made
// in the other. With a distance of 40 the box is drawn 40 units back from the object.
void ProximityTrigger::DrawMarkers(bool isSelected) const {
  if (isSelected) Markers::WireBox({Owner()->Position() + Axis::Back * _distance, GetBoxSize()});
}

void ThemedAssetCharacterTrigger::Describe(TypeBuilder<ThemedAssetCharacterTrigger>& type) {
  type.Base<TriggerBase>();
  type.Field("_asset", &ThemedAssetCharacterTrigger::_asset);
}

void ThemedAssetCharacterTrigger::HandleWake() {
  if (!_asset) return Console::WriteError("Missing ThemedAsset reference");
  _asset->OnAssetSpawned.Add(this, &ThemedAssetCharacterTrigger::Bind);
  _asset->OnAssetDespawned.Add(this, &ThemedAssetCharacterTrigger::Unbind);
}

// Runs at each spawn of the asset. The old link is dropped first, or a second spawn without a
// despawn would leave this object listening to the former trigger as well. The search begins at
// the parent of the asset's object, so an asset without a parent ends in the error below.
void ThemedAssetCharacterTrigger::Bind() {
  Unbind();
  const SceneObject* piece = _asset->Owner()->Parent();
  _trigger = piece ? piece->GetComponentInParent<TriggerBase>() : nullptr;
  if (_trigger) {
    _trigger->OnCharacterEnter.Add(this, &ThemedAssetCharacterTrigger::Forward);
    return;
  }
  const SceneObject* parent = Owner()->Parent();
  Console::WriteError("ThemedAsset {0} is spawned on in a hiearchy that does not have a TriggerBase: Parent={1}",
                      Name(), parent ? parent->ToString() : "");
}

// Does nothing when no trigger is bound, which is what lets Bind call it first.
void ThemedAssetCharacterTrigger::Unbind() {
  if (_trigger) _trigger->OnCharacterEnter.Remove(this, &ThemedAssetCharacterTrigger::Forward);
  _trigger = nullptr;
}

// The link stays while this object is inactive, so the check is made at each event and not when
// binding.
void ThemedAssetCharacterTrigger::Forward(CharacterMotor* motor) {
  if (Owner()->IsActive()) OnCharacterEnter.Raise(motor);
}

void SpeedTrigger::Describe(TypeBuilder<SpeedTrigger>& type) {
  type.Base<Component>();
  type.Field("_trigger", &SpeedTrigger::_trigger);
  type.Field("_additiveAmount", &SpeedTrigger::_additiveAmount);
  type.Field("_multiplerAmount", &SpeedTrigger::_multiplerAmount);
}

// Listens once, so the trigger decides how often the runner is boosted: one boost for each enter
// event.
void SpeedTrigger::HandleWake() { _trigger->OnCharacterEnter.Add(this, &SpeedTrigger::Boost); }

}  // namespace Tevo::RunnerCore::Character
