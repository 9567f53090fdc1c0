/*
 * Watches the normalised time of a state and raises a channel when it reaches _triggerTime, or on
 * exit if that is allowed and the time was not reached. _triggered links the two paths.
 */
#include "visuals/animation/AnimatorStateTimeEvent.h"

#include "core/channels/EventChannel.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void AnimatorStateTimeEvent::Describe(TypeBuilder<AnimatorStateTimeEvent>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_eventChannel", &AnimatorStateTimeEvent::_eventChannel);
  type.Field("_triggerTime", &AnimatorStateTimeEvent::_triggerTime);
  type.Field("_triggerOnEarlyExit", &AnimatorStateTimeEvent::_triggerOnEarlyExit);
}

void AnimatorStateTimeEvent::TriggerEvent() {
  // Set even without a channel, and before the raise, so OnStateExit does not fire a second time.
  _triggered = true;
  if (_eventChannel) _eventChannel->Raise();
}

void AnimatorStateTimeEvent::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  if (!IsLayerActive(animator, layer)) return;
  const bool isDue = state.NormalizedTime >= _triggerTime;
  // Only an earlier time outside a transition arms the event again. With _triggerTime 0.5, updates
  // at 0.4, 0.6 and 1.4 raise it once, at 0.6.
  if (!isDue && !animator.IsInTransition(layer)) _triggered = false;
  if (isDue && !_triggered) TriggerEvent();
}

void AnimatorStateTimeEvent::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (!_triggered && _triggerOnEarlyExit && IsLayerActive(animator, layer)) TriggerEvent();
}

}  // namespace Tevo::Vaskor
