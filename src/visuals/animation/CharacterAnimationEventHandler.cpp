/*
 * Passes an animation event on to a designer event when its type is the one configured here.
 */
#include "visuals/animation/CharacterAnimationEventHandler.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CharacterAnimationEventHandler::Describe(TypeBuilder<CharacterAnimationEventHandler>& type) {
  type.Field("_eventType", &CharacterAnimationEventHandler::_eventType);
  type.Field("_onTriggered", &CharacterAnimationEventHandler::_onTriggered);
}

void CharacterAnimationEventHandler::OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) const {
  // Handles are compared, not names; other types have no effect.
  if (eventType == _eventType) _onTriggered.Raise();
}

}  // namespace Tevo::Vaskor
