/*
 * Copies a shared integer into an animator parameter when the state is entered, so that
 * transitions or blends can depend on it.
 */
#include "visuals/animation/VariableAnimationSelector.h"

#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void VariableAnimationSelector::Describe(TypeBuilder<VariableAnimationSelector>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_selectionParameter", &VariableAnimationSelector::_selectionParameter);
  type.Field("_variable", &VariableAnimationSelector::_variable);
}

void VariableAnimationSelector::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // The value is read once per entry; a later change of the variable shows at the next entry. The
  // variable must be assigned.
  if (IsLayerActive(animator, layer)) animator.SetInteger(_selectionParameter, _variable->Value());
}

}  // namespace Tevo::Vaskor
