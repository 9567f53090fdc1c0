#pragma once

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Sets a shared variable when its state is entered or left, unless its layer has no weight.
class AnimatorBoolSetter : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<AnimatorBoolSetter>& type);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  StateMachineMessage _message = StateMachineMessage::OnStateEnter;
  Handle<Common::BoolVariable> _variable;
  bool _value = false;
};

}  // namespace Tevo::Vaskor
