/*
 * Writes one fixed value into a shared variable at a state callback. Each callback compares
 * _message with its own moment, so an instance acts on entry or on exit, not on both.
 */
#include "visuals/animation/AnimatorBoolSetter.h"

#include "core/variables/Variables.h"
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
  if (_message == StateMachineMessage::OnStateEnter && IsLayerActive(animator, layer)) _variable->SetValue(_value);
}

void AnimatorBoolSetter::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  // The weight is read at the exit, so a layer that has faded to 0 since the entry writes nothing.
  if (_message == StateMachineMessage::OnStateExit && IsLayerActive(animator, layer)) _variable->SetValue(_value);
}

}  // namespace Tevo::Vaskor
