/*
 * Tests a named animator parameter, and can store the result in another parameter of the same
 * animator. IsTrue finds the parameter and its type picks the overload of TestCondition, for a
 * bool or for a number. ConditionalParameterModifier runs that test at the one moment its _mode
 * names.
 */
#include "visuals/animation/AnimatorParameterCondition.h"

#include "platform/animation/Animator.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AnimatorParameterCondition::Describe(TypeBuilder<AnimatorParameterCondition>& type) {
  type.Field("_parameterName", &AnimatorParameterCondition::_parameterName);
  type.Field("_condition", &AnimatorParameterCondition::_condition);
  type.Field("_value", &AnimatorParameterCondition::_value);
}

bool AnimatorParameterCondition::IsTrue(const Animator& animator) const {
  for (const AnimatorParameter& parameter : animator.Parameters()) {
    if (parameter.Name != _parameterName) continue;
    // A trigger has no lasting value to compare, so it fails before either test is reached.
    if (parameter.Type == AnimatorParameterType::Trigger) return false;
    // GetBool returns a bool, which selects the bool overload; GetFloat below selects the other
    // one.
    if (parameter.Type == AnimatorParameterType::Bool) return TestCondition(animator.GetBool(_parameterName));
    return TestCondition(animator.GetFloat(_parameterName));
  }
  return false;
}

bool AnimatorParameterCondition::TestCondition(float value) const {
  switch (_condition) {
    case AnimatorConditionMode::Greater: return value > _value;
    case AnimatorConditionMode::Less: return value < _value;
    // Floats that should be equal may differ by rounding, so Equals and NotEqual allow a small
    // difference. Greater and Less are strict: 2 against 2 fails both.
    case AnimatorConditionMode::Equals: return Approximately(value, _value);
    case AnimatorConditionMode::NotEqual: return !Approximately(value, _value);
    // If and IfNot end up here, since they ask nothing of a number.
    default: return false;
  }
}

bool AnimatorParameterCondition::TestCondition(bool value) const {
  // The value is turned into the one mode it satisfies: true into If, false into IfNot. Greater
  // matches neither, so a numeric mode is false for both values.
  return _condition == (value ? AnimatorConditionMode::If : AnimatorConditionMode::IfNot);
}

void ConditionalParameterModifier::Describe(TypeBuilder<ConditionalParameterModifier>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_condition", &ConditionalParameterModifier::_condition);
  type.Field("_targetParameter", &ConditionalParameterModifier::_targetParameter);
  type.Field("_mode", &ConditionalParameterModifier::_mode);
}

void ConditionalParameterModifier::OnMachineEnter(Animator& animator, int) {
  ModifyAt(ParameterSetMode::OnStateMachineEnter, animator);
}

void ConditionalParameterModifier::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (animator.LayerWeight(layer) > 0) ModifyAt(ParameterSetMode::OnStateEnter, animator);
}

void ConditionalParameterModifier::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (animator.LayerWeight(layer) > 0) ModifyAt(ParameterSetMode::OnStateExit, animator);
}

void ConditionalParameterModifier::ModifyAt(ParameterSetMode moment, Animator& animator) const {
  // A failed condition is written too, as false, so the target does not keep an earlier true.
  if (_mode == moment) animator.SetBool(_targetParameter, _condition.IsTrue(animator));
}

}  // namespace Tevo::Vaskor
