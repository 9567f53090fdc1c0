/*
 * Forwards the life cycle calls of a component and the trigger and contact calls of its colliders
 * to events that can be bound by name. It keeps no state of its own: each callback raises its
 * event directly, with the invoker, the other collider or the contact as the argument.
 */
#include "events/invokers/ComponentEventInvoker.h"

#include "platform/physics/Colliders.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void ComponentEventInvoker::Describe(TypeBuilder<ComponentEventInvoker>& type) {
  type.Base<EventInvoker>();
  // Each text repeats its member's name, underscore included; a binding made by name depends on
  // it, so renaming a member should leave the text alone.
  type.Field("_OnStarted", &ComponentEventInvoker::_OnStarted);
  type.Field("_OnEnabled", &ComponentEventInvoker::_OnEnabled);
  type.Field("_OnDisabled", &ComponentEventInvoker::_OnDisabled);
  type.Field("_OnDestroyed", &ComponentEventInvoker::_OnDestroyed);
  type.Field("_OnVolumeEnter", &ComponentEventInvoker::_OnVolumeEnter);
  type.Field("_OnVolumeExit", &ComponentEventInvoker::_OnVolumeExit);
  type.Field("_OnVolumeStay", &ComponentEventInvoker::_OnVolumeStay);
  type.Field("_OnContactEnter", &ComponentEventInvoker::_OnContactEnter);
  type.Field("_OnContactExit", &ComponentEventInvoker::_OnContactExit);
  type.Field("_OnContactStay", &ComponentEventInvoker::_OnContactStay);
  type.Field("_OnVolume2DEnter", &ComponentEventInvoker::_OnVolume2DEnter);
  type.Field("_OnVolume2DExit", &ComponentEventInvoker::_OnVolume2DExit);
  type.Field("_OnVolume2DStay", &ComponentEventInvoker::_OnVolume2DStay);
  type.Field("_OnContact2DEnter", &ComponentEventInvoker::_OnContact2DEnter);
  type.Field("_OnContact2DExit", &ComponentEventInvoker::_OnContact2DExit);
  type.Field("_OnContact2DStay", &ComponentEventInvoker::_OnContact2DStay);
}

void ComponentEventInvoker::HandleStart() {
  // Initialization comes first, so listeners of _OnStarted meet an invoker that is already set up.
  Initialize();
  _OnStarted.Raise(Handle(this));
}

// What the physics side calls a trigger is called a volume in the events.
void ComponentEventInvoker::HandleTriggerEnter(Collider& other) { _OnVolumeEnter.Raise(Handle(&other)); }
void ComponentEventInvoker::HandleTriggerStay(Collider& other) { _OnVolumeStay.Raise(Handle(&other)); }
void ComponentEventInvoker::HandleTriggerExit(Collider& other) { _OnVolumeExit.Raise(Handle(&other)); }

}  // namespace Tevo::Components::Events
