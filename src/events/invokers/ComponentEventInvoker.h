#pragma once

#include "events/invokers/EventInvoker.h"
#include "platform/physics/Listeners.h"

namespace Tevo::Components::Events {

/// Its own life, and what its object's colliders meet.
class ComponentEventInvoker : public EventInvoker, public ITriggerListener, public IContactListener {
 public:
  static void Describe(TypeBuilder<ComponentEventInvoker>& type);

  /// With the invoker itself.
  BaseInvokerEvent _OnStarted, _OnEnabled, _OnDisabled, _OnDestroyed;
  /// With the other collider.
  BaseInvokerEvent _OnVolumeEnter, _OnVolumeStay, _OnVolumeExit;
  /// With the Contact.
  BaseInvokerEvent _OnContactEnter, _OnContactStay, _OnContactExit;
  // These can be bound, but there is no physics in two dimensions to raise them.
  BaseInvokerEvent _OnVolume2DEnter, _OnVolume2DStay, _OnVolume2DExit;
  BaseInvokerEvent _OnContact2DEnter, _OnContact2DStay, _OnContact2DExit;

  void HandleTriggerEnter(Collider& other) override;
  void HandleTriggerStay(Collider& other) override;
  void HandleTriggerExit(Collider& other) override;
  void HandleContactEnter(const Contact& contact) override { _OnContactEnter.Raise(contact); }
  void HandleContactStay(const Contact& contact) override { _OnContactStay.Raise(contact); }
  void HandleContactExit(const Contact& contact) override { _OnContactExit.Raise(contact); }

 protected:
  void HandleStart() override;
  void HandleEnable() override { _OnEnabled.Raise(Handle(this)); }
  void HandleDisable() override { _OnDisabled.Raise(Handle(this)); }
  void ReleaseOnDestroy() override { _OnDestroyed.Raise(Handle(this)); }
};

}  // namespace Tevo::Components::Events
