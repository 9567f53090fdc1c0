/*
 * Connects a prop to the event triggers in the model's animator and relays what they report to its
 * handlers.
 */
#include "visuals/props/PropAnimationEventListener.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/animation/CharacterAnimationEventTrigger.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void PropAnimationEventListener::Describe(TypeBuilder<PropAnimationEventListener>& type) {
  type.Base<Component>();
  type.Field("_eventHandlers", &PropAnimationEventListener::_eventHandlers);
}

// Has to run again after a change of controller, so that the new triggers learn of this listener.
void PropAnimationEventListener::Refresh(CharacterGraphics& characterGraphics) {
  for (const auto& trigger : characterGraphics.Animator()->GetBehaviours<CharacterAnimationEventTrigger>())
    trigger->SetListener(this);
}

void PropAnimationEventListener::OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) {
  // Events are not filtered here: each handler gets every event type, in list order.
  for (const CharacterAnimationEventHandler& handler : _eventHandlers) handler.OnEventTriggered(eventType);
}

}  // namespace Tevo::Vaskor
