/*
 * Passes animator state changes on to shared variables and event channels. Each handler checks
 * IsLayerActive before it signals. The bool setter and the lifetime events react at once and
 * remember nothing, while the timed event carries a flag from frame to frame to avoid raising
 * twice.
 */
#include "visuals/animation/StateSignals.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void AnimatorBoolSetter::Describe(TypeBuilder<AnimatorBoolSetter>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_message", &AnimatorBoolSetter::_message);
  type.Field("_variable", &AnimatorBoolSetter::_variable);
  type.Field("_value", &AnimatorBoolSetter::_value);
}

void AnimatorBoolSetter::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // Both handlers are called, and _message picks the one that writes. The variable is used without
  // a test, so it must be assigned.
  if (_message == StateMachineMessage::OnStateEnter && IsLayerActive(animator, layer)) _variable->SetValue(_value);
}

void AnimatorBoolSetter::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (_message == StateMachineMessage::OnStateExit && IsLayerActive(animator, layer)) _variable->SetValue(_value);
}

void AnimatorStateTimeEvent::Describe(TypeBuilder<AnimatorStateTimeEvent>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_eventChannel", &AnimatorStateTimeEvent::_eventChannel);
  type.Field("_triggerTime", &AnimatorStateTimeEvent::_triggerTime);
  type.Field("_triggerOnEarlyExit", &AnimatorStateTimeEvent::_triggerOnEarlyExit);
}

void AnimatorStateTimeEvent::TriggerEvent() {
  // Set before raising, so a listener that leads back here finds the visit already counted. It is
  // set even without a channel.
  _triggered = true;
  if (_eventChannel) _eventChannel->Raise();
}

void AnimatorStateTimeEvent::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  if (!IsLayerActive(animator, layer)) return;
  const bool isDue = state.NormalizedTime >= _triggerTime;
  // Rearms for a new visit once the time is below the trigger again. During a transition the flag
  // keeps its old value. With a trigger time of 0.5, a settled update at 0.2 clears it, the first
  // one at or past 0.5 raises, and later ones do nothing.
  if (!isDue && !animator.IsInTransition(layer)) _triggered = false;
  if (isDue && !_triggered) TriggerEvent();
}

void AnimatorStateTimeEvent::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  // Covers a state left before its time, such as at 0.3 of 0.5; a visit that has already raised
  // stays quiet.
  if (!_triggered && _triggerOnEarlyExit && IsLayerActive(animator, layer)) TriggerEvent();
}

void StateLifetimeEvents::Describe(TypeBuilder<StateLifetimeEvents>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_onStateEnter", &StateLifetimeEvents::_onStateEnter);
  type.Field("_onStateExit", &StateLifetimeEvents::_onStateExit);
}

void StateLifetimeEvents::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (_onStateEnter && IsLayerActive(animator, layer)) _onStateEnter->Raise();
}

void StateLifetimeEvents::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (_onStateExit && IsLayerActive(animator, layer)) _onStateExit->Raise();
}

}  // namespace Tevo::Vaskor
