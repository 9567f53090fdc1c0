/*
 * Sets animator triggers some time after a channel is raised. Waking subscribes DelayedTrigger,
 * which starts one waiting routine for each configured trigger.
 */
#include "visuals/animation/DelayedAnimationTrigger.h"

#include "core/channels/EventChannel.h"
#include "platform/animation/Animator.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void DelayedAnimationTrigger::DelayedTriggerInfo::Describe(TypeBuilder<DelayedTriggerInfo>& type) {
  type.Field("_delay", &DelayedTriggerInfo::_delay);
  type.Field("_triggerName", &DelayedTriggerInfo::_triggerName);
}

void DelayedAnimationTrigger::Describe(TypeBuilder<DelayedAnimationTrigger>& type) {
  type.Base<Component>();
  type.Field("_eventTrigger", &DelayedAnimationTrigger::_eventTrigger);
  type.Field("_animator", &DelayedAnimationTrigger::_animator);
  type.Field("_triggers", &DelayedAnimationTrigger::_triggers);
  type.Operation("DelayedTrigger", &DelayedAnimationTrigger::DelayedTrigger);
}

void DelayedAnimationTrigger::HandleWake() {
  // Without a channel, DelayedTrigger can still be called directly or as the registered operation.
  if (_eventTrigger) _eventTrigger->AddListener(this, &DelayedAnimationTrigger::DelayedTrigger);
}

void DelayedAnimationTrigger::DelayedTrigger() {
  if (!Owner()->IsActive()) return;
  // The routines wait side by side, so delays of 0.5 and 2 end 0.5 and 2 seconds after the call. A
  // second call adds new routines and leaves the waiting ones alone.
  for (const DelayedTriggerInfo& trigger : _triggers) StartRoutine(WaitAndTrigger(trigger));
}

// Taken by value, so the routine keeps its own copy while it waits, even if _triggers changes.
Task<> DelayedAnimationTrigger::WaitAndTrigger(DelayedTriggerInfo trigger) {
  co_await Seconds(trigger._delay);
  _animator->SetTrigger(trigger._triggerName);
}

}  // namespace Tevo::Vaskor
