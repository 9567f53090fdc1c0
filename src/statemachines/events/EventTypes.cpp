/*
 * Maps a configured subtype to the event of an invoker component on a scene object. Each Describe
 * registers the subtype's names and field; the EventOn methods turn the subtype into text and ask
 * the matching invoker for the event of that name. The text is thus the link between the two
 * sides, and a name changed here must change in the invoker too. Animation differs from the rest:
 * it picks one of two invokers by the target's components, and one subtype needs an extra handler.
 */
#include "statemachines/events/EventTypes.h"

#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/clips/AnimationEventsHandler.h"
#include "statemachines/invokers/AnimationEventInvokers.h"
#include "statemachines/invokers/ComponentEventInvoker.h"
#include "statemachines/invokers/ParticleSystemEventInvoker.h"
#include "statemachines/invokers/UIEventInvoker.h"
#include "statemachines/invokers/VisualEffectEventInvoker.h"

namespace Tevo::Components::Events {

void BaseAnimationEventType::Describe(TypeBuilder<BaseAnimationEventType>& type) {
  using enum Subtype;
  RegisterEnum<Subtype>({{"OnAnimationPlay", OnAnimationPlay},
                         {"OnAnimationKeyframe", OnAnimationKeyframe},
                         {"OnAnimationEvent", OnAnimationEvent},
                         {"OnAnimationLoop", OnAnimationLoop},
                         {"OnAnimationStop", OnAnimationStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &BaseAnimationEventType::_eventSubtype);
}

void BaseAnimationEventType::AddListener(SceneObject* target, const InvokerListener& listener) {
  // OnAnimationEvent needs an AnimationEventsHandler on the target, so one is added if absent; the
  // other four subtypes skip this.
  if (_eventSubtype == Subtype::OnAnimationEvent)
    Utilities::SceneObjectUtil::GetOrAddComponent<AnimationEvents::AnimationEventsHandler>(target,
                                                                                           WillForceHideInInspector);
  // Called last, so that the handler is in place before the base class deals with the listener.
  EventType::AddListener(target, listener);
}

BaseInvokerEvent* BaseAnimationEventType::EventOn(SceneObject* target) const {
  // No target means no event, unlike a target without animation, which is an error below.
  if (!target) return nullptr;
  const std::string name = TextOf(_eventSubtype);
  // Tested first, so an object with both a ClipPlayer and an Animator is watched through its
  // ClipPlayer.
  if (target->GetComponent<ClipPlayer>()) return GetInvokerEvent(GetEventInvoker<AnimationEventInvoker>(target), name);
  if (target->GetComponent<Animator>()) return GetInvokerEvent(GetEventInvoker<AnimatorEventInvoker>(target), name);
  throw ArgumentError(Format("{0} has no animation for a BaseAnimationEventInvoker to watch.", target));
}

void ComponentEventType::Describe(TypeBuilder<ComponentEventType>& type) {
  using enum Subtype;
  // Four life-cycle names, then enter, exit and stay for volumes and contacts, each in a plain and
  // a 2D form: 4 + 12 = 16. A value added to the enum needs an entry here as well, since EventOn
  // works from the text.
  RegisterEnum<Subtype>({{"OnStarted", OnStarted},
                         {"OnEnabled", OnEnabled},
                         {"OnDisabled", OnDisabled},
                         {"OnDestroyed", OnDestroyed},
                         {"OnVolumeEnter", OnVolumeEnter},
                         {"OnVolumeExit", OnVolumeExit},
                         {"OnVolumeStay", OnVolumeStay},
                         {"OnContactEnter", OnContactEnter},
                         {"OnContactExit", OnContactExit},
                         {"OnContactStay", OnContactStay},
                         {"OnVolume2DEnter", OnVolume2DEnter},
                         {"OnVolume2DExit", OnVolume2DExit},
                         {"OnVolume2DStay", OnVolume2DStay},
                         {"OnContact2DEnter", OnContact2DEnter},
                         {"OnContact2DExit", OnContact2DExit},
                         {"OnContact2DStay", OnContact2DStay}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &ComponentEventType::_eventSubtype);
}

BaseInvokerEvent* ComponentEventType::EventOn(SceneObject* target) const {
  // The subtype's text picks the event: OnContactEnter asks ComponentEventInvoker for
  // "OnContactEnter". Unlike the animation type, this one tests neither the target nor its
  // components first.
  return GetInvokerEvent(GetEventInvoker<ComponentEventInvoker>(target), TextOf(_eventSubtype));
}

void ParticleSystemEventType::Describe(TypeBuilder<ParticleSystemEventType>& type) {
  using enum Subtype;
  RegisterEnum<Subtype>({{"OnParticleSystemPlay", OnParticleSystemPlay},
                         {"OnParticleSystemEmissionEnabled", OnParticleSystemEmissionEnabled},
                         {"OnParticleSystemEmissionDisabled", OnParticleSystemEmissionDisabled},
                         {"OnParticleSystemStop", OnParticleSystemStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &ParticleSystemEventType::_eventSubtype);
}

BaseInvokerEvent* ParticleSystemEventType::EventOn(SceneObject* target) const {
  // The text is worked out on each call, so a changed _eventSubtype counts from the next call on.
  return GetInvokerEvent(GetEventInvoker<ParticleSystemEventInvoker>(target), TextOf(_eventSubtype));
}

void UIEventType::Describe(TypeBuilder<UIEventType>& type) {
  using enum Subtype;
  // Another pointer event would need an enum value, an entry here and an event of the same name on
  // UIEventInvoker.
  RegisterEnum<Subtype>({{"OnPointerDown", OnPointerDown}, {"OnPointerUp", OnPointerUp}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &UIEventType::_eventSubtype);
}

BaseInvokerEvent* UIEventType::EventOn(SceneObject* target) const {
  return GetInvokerEvent(GetEventInvoker<UIEventInvoker>(target), TextOf(_eventSubtype));
}

void VisualEffectEventType::Describe(TypeBuilder<VisualEffectEventType>& type) {
  using enum Subtype;
  RegisterEnum<Subtype>({{"OnVisualEffectPlay", OnVisualEffectPlay},
                         {"OnVisualEffectLoop", OnVisualEffectLoop},
                         {"OnVisualEffectStop", OnVisualEffectStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &VisualEffectEventType::_eventSubtype);
}

BaseInvokerEvent* VisualEffectEventType::EventOn(SceneObject* target) const {
  return GetInvokerEvent(GetEventInvoker<VisualEffectEventInvoker>(target), TextOf(_eventSubtype));
}

void ExecuteEventType::Describe(TypeBuilder<ExecuteEventType>& type) {
  using enum Subtype;
  // The name serves to describe the field: this class has no EventOn of its own that would look it
  // up on an invoker.
  RegisterEnum<Subtype>({{"Execute", Execute}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &ExecuteEventType::_eventSubtype);
}

}  // namespace Tevo::Components::Events
