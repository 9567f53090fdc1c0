/*
 * Declares these event types by name, so that headers can refer to them without including their
 * definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Components::Events {
class EventInvoker;
class EventType;
struct ExecuteEventType;
}  // namespace Tevo::Components::Events

namespace Tevo::Components::AnimationEvents {
class AnimationClipEventType;
class AnimationEventsHandler;
}  // namespace Tevo::Components::AnimationEvents
