/*
 * Picks a clip number on entering a state, from the names last given to UpdateAnimationConstraints
 * or, without any, from the whole clip list. The base class writes the number to the animator.
 */
#include "visuals/animation/ConstrainedAnimationSelector.h"

#include "core/random/TevoRandom.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ConstrainedAnimationSelector::Describe(TypeBuilder<ConstrainedAnimationSelector>& type) {
  type.Base<BaseAnimatorRandomizer>();
  type.Field("_animations", &ConstrainedAnimationSelector::_animations);
  type.Field("_state", &ConstrainedAnimationSelector::_state);
  type.Field("_onAnimationSelected", &ConstrainedAnimationSelector::_onAnimationSelected);
  type.Field("_defaultToFirst", &ConstrainedAnimationSelector::_defaultToFirst);
}

void ConstrainedAnimationSelector::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // A layer without weight neither draws nor raises the event, so the shared generator stays where
  // it was.
  if (animator.LayerWeight(layer) <= 0) return;
  SetParameter(animator);
  _onAnimationSelected.Raise();
}

int ConstrainedAnimationSelector::GetRandomAnimation(Common::TevoRandom& random) {
  if (_availableAnimations.empty()) return _defaultToFirst ? 0 : random.RandomElementIndex(_animations);
  const std::string& name = random.RandomElement(_availableAnimations);
  // The draw is among allowed names, while the animator needs a place in _animations. A name
  // without a clip ends in -1, which SetParameter writes like any other number.
  for (int index = 0; index < std::ssize(_animations); ++index)
    if (_animations[index] && _animations[index]->Name() == name) return index;
  return -1;
}

}  // namespace Tevo::Vaskor
