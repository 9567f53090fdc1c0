/*
 * Declares the event types that a listener can be bound to, pairing an enum of subtypes with the
 * invoker that has the events. EventOn is private in these classes, so it is reached through the
 * EventType base. ExecuteEventType is the exception, with a subtype but no EventOn.
 */
#pragma once

#include "statemachines/events/EventType.h"

namespace Tevo::Components::Events {

// One class for each invoker. A subtype is named like the invoker's event.

/// Throws ArgumentError for a target that has neither a clip player nor an animator.
class BaseAnimationEventType : public EventType {
 public:
  enum class Subtype { OnAnimationPlay, OnAnimationKeyframe, OnAnimationEvent, OnAnimationLoop, OnAnimationStop };
  static void Describe(TypeBuilder<BaseAnimationEventType>& type);

  // Overridden to prepare the target before the base class adds the listener.
  void AddListener(SceneObject* target, const InvokerListener& listener) override;

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;

  // Starts as the first enumerator, OnAnimationPlay; putting another one first would change the
  // default.
  Subtype _eventSubtype{};
};

class ComponentEventType : public EventType {
 public:
  // Values count from zero, so OnStarted is 0 and OnVolumeEnter is 4. Inserting one in the middle
  // shifts those after it, which matters wherever the number itself is kept.
  enum class Subtype {
    OnStarted,
    OnEnabled,
    OnDisabled,
    OnDestroyed,
    OnVolumeEnter,
    OnVolumeExit,
    OnVolumeStay,
    OnContactEnter,
    OnContactExit,
    OnContactStay,
    OnVolume2DEnter,
    OnVolume2DExit,
    OnVolume2DStay,
    OnContact2DEnter,
    OnContact2DExit,
    OnContact2DStay
  };
  static void Describe(TypeBuilder<ComponentEventType>& type);

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;

  Subtype _eventSubtype{};
};

class ParticleSystemEventType : public EventType {
 public:
  enum class Subtype {
    OnParticleSystemPlay,
    OnParticleSystemEmissionEnabled,
    OnParticleSystemEmissionDisabled,
    OnParticleSystemStop
  };
  static void Describe(TypeBuilder<ParticleSystemEventType>& type);

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;

  // Starts as OnParticleSystemPlay, the enumerator with value 0.
  Subtype _eventSubtype{};
};

class UIEventType : public EventType {
 public:
  enum class Subtype { OnPointerDown, OnPointerUp };
  static void Describe(TypeBuilder<UIEventType>& type);

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;

  // Starts as OnPointerDown, so a field left unset still names an event.
  Subtype _eventSubtype{};
};

class VisualEffectEventType : public EventType {
 public:
  enum class Subtype { OnVisualEffectPlay, OnVisualEffectLoop, OnVisualEffectStop };
  static void Describe(TypeBuilder<VisualEffectEventType>& type);

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;

  Subtype _eventSubtype{};
};

/// Never raised: whoever is bound to it runs immediately, or when told to.
class ExecuteEventType : public EventType {
 public:
  enum class Subtype { Execute };
  static void Describe(TypeBuilder<ExecuteEventType>& type);

 private:
  // Execute is the one enumerator, so the default is also the only choice.
  Subtype _eventSubtype{};
};

}  // namespace Tevo::Components::Events
