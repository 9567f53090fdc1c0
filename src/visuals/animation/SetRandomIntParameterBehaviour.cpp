/*
 * Puts a random whole number into an animator parameter on machine entry, with the parameter name
 * and both bounds registered as fields.
 */
#include "visuals/animation/SetRandomIntParameterBehaviour.h"

#include "platform/animation/Animator.h"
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
  // The integer draw leaves out its upper end, hence the added one: bounds 0 and 1 become Range(0,
  // 2), which gives 0 or 1.
  animator.SetInteger(_parameterName, Random::Range(_minimum, _maximum + 1));
}

}  // namespace Tevo::Vaskor
