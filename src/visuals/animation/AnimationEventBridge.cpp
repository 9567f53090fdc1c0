/*
 * Makes the event and the call that raises it known by name, so that clips can reach them.
 */
#include "visuals/animation/AnimationEventBridge.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AnimationEventBridge::Describe(TypeBuilder<AnimationEventBridge>& type) {
  type.Base<Component>();
  type.Field("Event", &AnimationEventBridge::Event);
  type.Operation("Raise", &AnimationEventBridge::Raise);
}

}  // namespace Tevo::Vaskor
