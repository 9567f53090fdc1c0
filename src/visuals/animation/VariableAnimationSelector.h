/*
 * Declares a behaviour that links one shared integer to one animator parameter; it holds just the
 * two references and no state of its own between entries.
 */
#pragma once

#include "platform/objects/Handle.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

/// Lets a shared variable choose the variant.
class VariableAnimationSelector : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<VariableAnimationSelector>& type);

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  std::string _selectionParameter;
  Handle<Common::IntVariable> _variable;
};

}  // namespace Tevo::Vaskor
