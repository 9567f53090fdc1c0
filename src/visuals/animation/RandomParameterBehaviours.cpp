/*
 * Feeds random values and delayed triggers into an animator from state and machine callbacks. Two
 * behaviours draw a value on entering a machine, one draws again and again while its state
 * updates, and WaitAndTrigger draws a waiting time and then watches the state's time until it has
 * passed.
 */
#include "visuals/animation/RandomParameterBehaviours.h"

#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SetRandomIntParameterBehaviour::Describe(TypeBuilder<SetRandomIntParameterBehaviour>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_parameterName", &SetRandomIntParameterBehaviour::_parameterName);
  type.Field("_minimum", &SetRandomIntParameterBehaviour::_minimum);
  type.Field("_maximum", &SetRandomIntParameterBehaviour::_maximum);
}

void SetRandomIntParameterBehaviour::OnMachineEnter(Animator& animator, int) {
  // The upper bound of a whole-number range is excluded, hence the added 1: bounds 0 and 1 become
  // Range(0, 2), which gives 0 or 1.
  animator.SetInteger(_parameterName, Random::Range(_minimum, _maximum + 1));
}

void SetRandomFloatParameterBehaviour::Describe(TypeBuilder<SetRandomFloatParameterBehaviour>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_parameterName", &SetRandomFloatParameterBehaviour::_parameterName);
  type.Field("_minimum", &SetRandomFloatParameterBehaviour::_minimum);
  type.Field("_maximum", &SetRandomFloatParameterBehaviour::_maximum);
}

void SetRandomFloatParameterBehaviour::OnMachineEnter(Animator& animator, int) {
  // Decimal bounds go in unchanged. Leaving a state runs this same method.
  animator.SetFloat(_parameterName, Random::Range(_minimum, _maximum));
}

void SetLoopRandomIntParameterBehaviour::Describe(TypeBuilder<SetLoopRandomIntParameterBehaviour>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_parameterName", &SetLoopRandomIntParameterBehaviour::_parameterName);
  type.Field("_minimum", &SetLoopRandomIntParameterBehaviour::_minimum);
  type.Field("_maximum", &SetLoopRandomIntParameterBehaviour::_maximum);
  type.Field("_cooldown", &SetLoopRandomIntParameterBehaviour::_cooldown);
}

void SetLoopRandomIntParameterBehaviour::OnStateUpdate(Animator& animator, const AnimatorStateInfo&, int) {
  // Tested before the frame's time is added, and strictly. With a cooldown of 3 and frames of one
  // second, the timer reaches 4 on the fourth update and the fifth one draws.
  if (_timer > _cooldown) {
    _timer = 0;
    animator.SetInteger(_parameterName, Random::Range(_minimum, _maximum + 1));
  }
  _timer += Time::DeltaTime();
}

void WaitAndTrigger::Describe(TypeBuilder<WaitAndTrigger>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_minWaitTime", &WaitAndTrigger::_minWaitTime);
  type.Field("_maxWaitTime", &WaitAndTrigger::_maxWaitTime);
  type.Field("_triggerName", &WaitAndTrigger::_triggerName);
  type.Field("_mode", &WaitAndTrigger::_mode);
}

void WaitAndTrigger::SetWaitTime(Animator&) {
  // Measured in passes through the state, not seconds: 2.5 means halfway through the third. It
  // counts from the state's start, so a wait drawn in mid-state that has already passed fires on
  // the next update.
  _waitTime = Random::Range(_minWaitTime, _maxWaitTime);
  _triggered = false;
}

void WaitAndTrigger::OnMachineEnter(Animator& animator, int) {
  // In this mode entering a state does not draw again, so one machine entry gives one trigger,
  // unless SetWaitTime is called in between.
  if (_mode == ParameterSetMode::OnStateMachineEnter) SetWaitTime(animator);
}

void WaitAndTrigger::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  if (_mode == ParameterSetMode::OnStateEnter) SetWaitTime(animator);
}

void WaitAndTrigger::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int) {
  if (_triggered || state.NormalizedTime <= _waitTime) return;
  // Without this flag the trigger would be set again on each later update of the visit.
  _triggered = true;
  animator.SetTrigger(_triggerName);
}

}  // namespace Tevo::Vaskor
