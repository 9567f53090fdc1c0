#pragma once

#include <string>

#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// A test of one parameter of an animator.
class AnimatorParameterCondition {
 public:
  enum class AnimatorConditionMode { If, IfNot, Greater, Less, Equals, NotEqual };

  static void Describe(TypeBuilder<AnimatorParameterCondition>& type);

  /// False for a trigger, for an unknown parameter, and for a test that does not suit the parameter.
  bool IsTrue(const Animator& animator) const;
  bool TestCondition(float value) const;
  bool TestCondition(bool value) const;

 private:
  std::string _parameterName;
  AnimatorConditionMode _condition = AnimatorConditionMode::If;
  float _value = 0;
};

/// Writes the result of a condition into a bool parameter.
class ConditionalParameterModifier : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<ConditionalParameterModifier>& type);

  void OnMachineEnter(Animator& animator, int layer) override;
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  void ModifyAt(ParameterSetMode moment, Animator& animator) const;

  AnimatorParameterCondition _condition;
  std::string _targetParameter;
  ParameterSetMode _mode = ParameterSetMode::OnStateExit;
};

}  // namespace Tevo::Vaskor
