/*
 * Gives an animator parameter a new random whole number each time the cooldown has run out while
 * the state updates. The timer is not reset on entry, so it carries over between visits.
 */
#include "visuals/animation/SetLoopRandomIntParameterBehaviour.h"

#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SetLoopRandomIntParameterBehaviour::Describe(TypeBuilder<SetLoopRandomIntParameterBehaviour>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_parameterName", &SetLoopRandomIntParameterBehaviour::_parameterName);
  type.Field("_minimum", &SetLoopRandomIntParameterBehaviour::_minimum);
  type.Field("_maximum", &SetLoopRandomIntParameterBehaviour::_maximum);
  type.Field("_cooldown", &SetLoopRandomIntParameterBehaviour::_cooldown);
}

void SetLoopRandomIntParameterBehaviour::OnStateUpdate(Animator& animator, const AnimatorStateInfo&, int) {
  if (_timer > _cooldown) {
    // Time beyond the cooldown is dropped, not carried over. With a cooldown of 1 and frames of
    // 0.4, it draws on every fourth update.
    _timer = 0;
    animator.SetInteger(_parameterName, Random::Range(_minimum, _maximum + 1));
  }
  _timer += Time::DeltaTime();
}

}  // namespace Tevo::Vaskor
