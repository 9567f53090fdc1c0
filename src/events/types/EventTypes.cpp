#include "events/types/EventTypes.h"

#include "events/clips/AnimationEventsHandler.h"
#include "events/invokers/AnimationEventInvokers.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"

namespace Tevo::Components::Events {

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

}  // namespace Tevo::Components::Events
