#pragma once

#include "events/invokers/ComponentEventInvoker.h"
#include "events/invokers/ParticleSystemEventInvoker.h"
#include "events/invokers/UIEventInvoker.h"
#include "events/invokers/VisualEffectEventInvoker.h"
#include "events/types/EventType.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Events {

// The subtypes of each kind of event type. One is named like the invoker's event that it stands for.

enum class AnimationSubtype {
  OnAnimationPlay,
  OnAnimationKeyframe,
  OnAnimationEvent,
  OnAnimationLoop,
  OnAnimationStop
};
enum class ComponentSubtype {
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
enum class ParticleSystemSubtype {
  OnParticleSystemPlay,
  OnParticleSystemEmissionEnabled,
  OnParticleSystemEmissionDisabled,
  OnParticleSystemStop
};
enum class UISubtype { OnPointerDown, OnPointerUp };
enum class VisualEffectSubtype { OnVisualEffectPlay, OnVisualEffectLoop, OnVisualEffectStop };
enum class ExecuteSubtype { Execute };

template <class Subtype>
class EventTypeWithSubtype : public EventType {
 public:
  template <class T>
  static void Describe(TypeBuilder<T>& type) {
    type.template Base<EventType>();
    type.Field("_eventSubtype", &EventTypeWithSubtype::_eventSubtype);
  }

 protected:
  Subtype _eventSubtype{};
};

/// Its events come from an invoker of one class.
template <class Subtype, class Invoker>
class InvokerEventType : public EventTypeWithSubtype<Subtype> {
  BaseInvokerEvent* EventOn(SceneObject* target) const override {
    return EventType::GetInvokerEvent(EventType::GetEventInvoker<Invoker>(target), TextOf(this->_eventSubtype));
  }
};

/// The invoker depends on what animates the target. Throws ArgumentError for a target without clip player and animator.
class BaseAnimationEventType : public EventTypeWithSubtype<AnimationSubtype> {
 public:
  void AddListener(SceneObject* target, const InvokerListener& listener) override;

 private:
  BaseInvokerEvent* EventOn(SceneObject* target) const override;
};

struct ComponentEventType : InvokerEventType<ComponentSubtype, ComponentEventInvoker> {};
struct ParticleSystemEventType : InvokerEventType<ParticleSystemSubtype, ParticleSystemEventInvoker> {};
struct UIEventType : InvokerEventType<UISubtype, UIEventInvoker> {};
struct VisualEffectEventType : InvokerEventType<VisualEffectSubtype, VisualEffectEventInvoker> {};

/// Never raised: whoever is bound to it runs immediately, or when told to.
struct ExecuteEventType : EventTypeWithSubtype<ExecuteSubtype> {};

}  // namespace Tevo::Components::Events
