/*
 * Writes a random decimal number into an animator parameter when a state machine is entered, and
 * again through the same method when a state is left.
 */
#include "visuals/animation/SetRandomFloatParameterBehaviour.h"

#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SetRandomFloatParameterBehaviour::Describe(TypeBuilder<SetRandomFloatParameterBehaviour>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_parameterName", &SetRandomFloatParameterBehaviour::_parameterName);
  type.Field("_minimum", &SetRandomFloatParameterBehaviour::_minimum);
  type.Field("_maximum", &SetRandomFloatParameterBehaviour::_maximum);
}

void SetRandomFloatParameterBehaviour::OnMachineEnter(Animator& animator, int) {
  // No 1 is added to the maximum, as whole-number draws need; here it would widen the range.
  animator.SetFloat(_parameterName, Random::Range(_minimum, _maximum));
}

}  // namespace Tevo::Vaskor
