/*
 * Sets a random variant when a state machine or a single state is entered, whichever _mode names.
 * Both callbacks leave the writing to the inherited SetParameter, and GetRandomAnimation supplies
 * the draw.
 */
#include "visuals/animation/AnimatorRandomizer.h"

#include "core/random/TevoRandom.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void AnimatorRandomizer::Describe(TypeBuilder<AnimatorRandomizer>& type) {
  type.Base<BaseAnimatorRandomizer>();
  type.Field("_options", &AnimatorRandomizer::_options);
  type.Field("_mode", &AnimatorRandomizer::_mode);
}

void AnimatorRandomizer::OnMachineEnter(Animator& animator, int) {
  if (_mode == ParameterSetMode::OnStateMachineEnter) SetParameter(animator);
}

void AnimatorRandomizer::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // A layer without weight is skipped, so it does not change the parameter for layers that are
  // visible.
  if (_mode == ParameterSetMode::OnStateEnter && IsLayerActive(animator, layer)) SetParameter(animator);
}

int AnimatorRandomizer::GetRandomAnimation(Common::TevoRandom& random) { return random.Range(0, _options); }

}  // namespace Tevo::Vaskor
