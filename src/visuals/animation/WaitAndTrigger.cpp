/*
 * Draws a random wait on entry to the machine or the state, as the mode says, then compares it
 * with the state's normalised time on each update and sets the trigger once.
 */
#include "visuals/animation/WaitAndTrigger.h"

#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void WaitAndTrigger::Describe(TypeBuilder<WaitAndTrigger>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_minWaitTime", &WaitAndTrigger::_minWaitTime);
  type.Field("_maxWaitTime", &WaitAndTrigger::_maxWaitTime);
  type.Field("_triggerName", &WaitAndTrigger::_triggerName);
  type.Field("_mode", &WaitAndTrigger::_mode);
}

void WaitAndTrigger::SetWaitTime(Animator&) {
  _waitTime = Random::Range(_minWaitTime, _maxWaitTime);
  _triggered = false;
}

void WaitAndTrigger::OnMachineEnter(Animator& animator, int) {
  // In this mode entering a state draws nothing, so the trigger fires at most once per machine
  // entry unless SetWaitTime is called.
  if (_mode == ParameterSetMode::OnStateMachineEnter) SetWaitTime(animator);
}

void WaitAndTrigger::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  if (_mode == ParameterSetMode::OnStateEnter) SetWaitTime(animator);
}

void WaitAndTrigger::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int) {
  // The time must exceed the wait: 2.5 fires on the first update past the middle of the third
  // pass.
  if (_triggered || state.NormalizedTime <= _waitTime) return;
  _triggered = true;
  animator.SetTrigger(_triggerName);
}

}  // namespace Tevo::Vaskor
