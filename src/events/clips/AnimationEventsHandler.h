#pragma once

#include "events/clips/AnimationClipEventType.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::AnimationEvents {

using AnimationClipEvent = DesignerEvent<Handle<AnimationClipEventType>>;

struct AnimationClipEventEntry {
  static void Describe(TypeBuilder<AnimationClipEventEntry>& type);

  Handle<AnimationEvents::AnimationClipEventType> AnimationClipEventType;
  AnimationClipEvent OnAnimationClipEvent;
};

/// Receives the clip events of its object that carry an AnimationClipEventType, and passes them on by kind.
class AnimationEventsHandler : public Component {
 public:
  static void Describe(TypeBuilder<AnimationEventsHandler>& type);

  /// Any other parameter is ignored.
  void Animator_OnAnimationClipEvent(Object* parameter);

  /// For every kind, before the entries.
  AnimationClipEvent OnAnimationClipEvent;
  std::vector<std::shared_ptr<AnimationClipEventEntry>> AnimationClipEventEntries;
};

}  // namespace Tevo::Components::AnimationEvents
