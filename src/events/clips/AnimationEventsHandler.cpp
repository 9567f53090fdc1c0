/*
 * Receives clip events by operation name and raises them twice over: first on the event for every
 * kind, then on the entries whose kind matches. The kind travels as the event's object parameter
 * and is compared by identity, so two assets with equal content are still different kinds.
 */
#include "events/clips/AnimationEventsHandler.h"

#include "events/clips/AnimationEventsConstants.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::AnimationEvents {

void AnimationClipEventEntry::Describe(TypeBuilder<AnimationClipEventEntry>& type) {
  type.Field("AnimationClipEventType", &AnimationClipEventEntry::AnimationClipEventType);
  type.Field("OnAnimationClipEvent", &AnimationClipEventEntry::OnAnimationClipEvent);
}

void AnimationEventsHandler::Describe(TypeBuilder<AnimationEventsHandler>& type) {
  type.Base<Component>();
  type.Field("OnAnimationClipEvent", &AnimationEventsHandler::OnAnimationClipEvent);
  type.Field("AnimationClipEventEntries", &AnimationEventsHandler::AnimationClipEventEntries);
  type.Operation(AnimationEventsConstants::AnimationEventFunctionName,
                 &AnimationEventsHandler::Animator_OnAnimationClipEvent);
}

void AnimationEventsHandler::Animator_OnAnimationClipEvent(Object* parameter) {
  // The cast also yields null for a null parameter, so both cases end at the next line.
  const Handle type = dynamic_cast<AnimationClipEventType*>(parameter);
  if (!type) return;
  // Raised even when no entry matches. Several entries may share a kind, and each is then raised
  // in list order; empty entries are skipped.
  OnAnimationClipEvent.Raise(type);
  // By index and with a hold on the entry, as a listener may change the list.
  for (std::size_t i = 0; i < AnimationClipEventEntries.size(); ++i)
    if (const auto entry = AnimationClipEventEntries[i]; entry && entry->AnimationClipEventType == type)
      entry->OnAnimationClipEvent.Raise(type);
}

}  // namespace Tevo::Components::AnimationEvents
