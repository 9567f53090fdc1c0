#include "events/types/EventTypes.h"

#include "events/clips/AnimationEventsHandler.h"
#include "events/invokers/AnimationEventInvokers.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void BaseAnimationEventType::Describe(TypeBuilder<BaseAnimationEventType>& type) {
  using enum AnimationSubtype;
  RegisterEnum<AnimationSubtype>({{"OnAnimationPlay", OnAnimationPlay},
                                  {"OnAnimationKeyframe", OnAnimationKeyframe},
                                  {"OnAnimationEvent", OnAnimationEvent},
                                  {"OnAnimationLoop", OnAnimationLoop},
                                  {"OnAnimationStop", OnAnimationStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &BaseAnimationEventType::_eventSubtype);
}

void BaseAnimationEventType::AddListener(SceneObject* target, const InvokerListener& listener) {
  if (_eventSubtype == AnimationSubtype::OnAnimationEvent)
    Utilities::SceneObjectUtil::GetOrAddComponent<AnimationEvents::AnimationEventsHandler>(target,
                                                                                           WillForceHideInInspector);
  EventType::AddListener(target, listener);
}

BaseInvokerEvent* BaseAnimationEventType::EventOn(SceneObject* target) const {
  if (!target) return nullptr;
  const std::string name = TextOf(_eventSubtype);
  if (target->GetComponent<ClipPlayer>()) return GetInvokerEvent(GetEventInvoker<AnimationEventInvoker>(target), name);
  if (target->GetComponent<Animator>()) return GetInvokerEvent(GetEventInvoker<AnimatorEventInvoker>(target), name);
  throw ArgumentError(Format("{0} has no animation for a BaseAnimationEventInvoker to watch.", target));
}

void ComponentEventType::Describe(TypeBuilder<ComponentEventType>& type) {
  using enum ComponentSubtype;
  RegisterEnum<ComponentSubtype>({{"OnStarted", OnStarted},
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

void ParticleSystemEventType::Describe(TypeBuilder<ParticleSystemEventType>& type) {
  using enum ParticleSystemSubtype;
  RegisterEnum<ParticleSystemSubtype>({{"OnParticleSystemPlay", OnParticleSystemPlay},
                                       {"OnParticleSystemEmissionEnabled", OnParticleSystemEmissionEnabled},
                                       {"OnParticleSystemEmissionDisabled", OnParticleSystemEmissionDisabled},
                                       {"OnParticleSystemStop", OnParticleSystemStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &ParticleSystemEventType::_eventSubtype);
}

void UIEventType::Describe(TypeBuilder<UIEventType>& type) {
  using enum UISubtype;
  RegisterEnum<UISubtype>({{"OnPointerDown", OnPointerDown}, {"OnPointerUp", OnPointerUp}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &UIEventType::_eventSubtype);
}

void VisualEffectEventType::Describe(TypeBuilder<VisualEffectEventType>& type) {
  using enum VisualEffectSubtype;
  RegisterEnum<VisualEffectSubtype>({{"OnVisualEffectPlay", OnVisualEffectPlay},
                                     {"OnVisualEffectLoop", OnVisualEffectLoop},
                                     {"OnVisualEffectStop", OnVisualEffectStop}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &VisualEffectEventType::_eventSubtype);
}

void ExecuteEventType::Describe(TypeBuilder<ExecuteEventType>& type) {
  using enum ExecuteSubtype;
  RegisterEnum<ExecuteSubtype>({{"Execute", Execute}});
  type.Base<EventType>();
  type.Field("_eventSubtype", &ExecuteEventType::_eventSubtype);
}

}  // namespace Tevo::Components::Events
