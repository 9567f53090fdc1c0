/*
 * Writes the number of an animation variant into an animator parameter when a state or state
 * machine is entered. In the randomizers, SetParameter calls the GetRandomAnimation without
 * arguments, which makes sure there is a generator and hands it to the derived class's override
 * for the draw. ShareRandom puts one generator into a whole animator's randomizers and should run
 * before their first draw, or they fall back on their own. VariableAnimationSelector stands apart
 * and copies a shared variable instead of drawing.
 */
#include "visuals/animation/AnimatorRandomizers.h"

#include "core/random/TevoRandom.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void BaseAnimatorRandomizer::Describe(TypeBuilder<BaseAnimatorRandomizer>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_selectionParameter", &BaseAnimatorRandomizer::_selectionParameter);
}

// An animator keeps all numbers alike, so this serves a float parameter too.
void BaseAnimatorRandomizer::SetParameter(Animator& animator) {
  animator.SetInteger(_selectionParameter, GetRandomAnimation());
}

int BaseAnimatorRandomizer::GetRandomAnimation() {
  if (!_random) {
    Console::WriteWarning("{0}: TevoRandom not assigned. Parameter: {1}", Types::ShortNameOf(typeid(*this)),
                          _selectionParameter);
    // The substitute is kept, so later calls find it and do not warn again, until SetRandom
    // replaces it.
    _random = std::make_shared<TevoRandom>();
  }
  return GetRandomAnimation(*_random);
}

void ShareRandom(const Animator& animator, const std::shared_ptr<TevoRandom>& random) {
  for (const auto& randomizer : animator.GetBehaviours<BaseAnimatorRandomizer>()) randomizer->SetRandom(random);
}

void AnimatorRandomizer::Describe(TypeBuilder<AnimatorRandomizer>& type) {
  type.Base<BaseAnimatorRandomizer>();
  type.Field("_options", &AnimatorRandomizer::_options);
  type.Field("_mode", &AnimatorRandomizer::_mode);
}

void AnimatorRandomizer::OnMachineEnter(Animator& animator, int) {
  if (_mode == ParameterSetMode::OnStateMachineEnter) SetParameter(animator);
}

void AnimatorRandomizer::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // Unlike the machine entry above, this one also needs an active layer.
  if (_mode == ParameterSetMode::OnStateEnter && IsLayerActive(animator, layer)) SetParameter(animator);
}

int AnimatorRandomizer::GetRandomAnimation(TevoRandom& random) { return random.Range(0, _options); }

void ConstrainedAnimationSelector::Describe(TypeBuilder<ConstrainedAnimationSelector>& type) {
  type.Base<BaseAnimatorRandomizer>();
  type.Field("_animations", &ConstrainedAnimationSelector::_animations);
  type.Field("_state", &ConstrainedAnimationSelector::_state);
  type.Field("_onAnimationSelected", &ConstrainedAnimationSelector::_onAnimationSelected);
  type.Field("_defaultToFirst", &ConstrainedAnimationSelector::_defaultToFirst);
}

void ConstrainedAnimationSelector::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (animator.LayerWeight(layer) <= 0) return;
  SetParameter(animator);
  // Raised after the parameter is written, so listeners find the new choice in place.
  _onAnimationSelected.Raise();
}

int ConstrainedAnimationSelector::GetRandomAnimation(TevoRandom& random) {
  // With _defaultToFirst the answer is 0 without a draw, so the shared generator does not advance.
  if (_availableAnimations.empty()) return _defaultToFirst ? 0 : random.RandomElementIndex(_animations);
  const std::string& name = random.RandomElement(_availableAnimations);
  // Turns the drawn name into its place in _animations: for clips A, none, B the name B gives 2.
  // Empty slots are skipped but still counted, and of two clips with one name the first wins.
  for (int index = 0; index < std::ssize(_animations); ++index)
    if (_animations[index] && _animations[index]->Name() == name) return index;
  return -1;
}

void VariableAnimationSelector::Describe(TypeBuilder<VariableAnimationSelector>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_selectionParameter", &VariableAnimationSelector::_selectionParameter);
  type.Field("_variable", &VariableAnimationSelector::_variable);
}

void VariableAnimationSelector::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  // The variable is read at entry; a later change to it shows at the next entry.
  if (IsLayerActive(animator, layer)) animator.SetInteger(_selectionParameter, _variable->Value());
}

}  // namespace Tevo::Vaskor
