/*
 * Switches an animator to the animations of a power and back, either by another controller or by
 * the weight of one layer. Applying and removing both go through Set and differ only in the weight
 * and the controller they pass.
 */
#include "visuals/animation/AnimationOverrideSet.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/animation/SmoothLayerWeightSetter.h"

namespace Tevo::Vaskor {
namespace {

void SwitchAndCarryOn(Animator& animator, AnimatorController& controller) {
  // Read before the switch, because afterwards the old state could no longer be asked for.
  const AnimatorStateInfo state = animator.CurrentState();
  const bool keepsItsStates = animator.Controller() && &animator.Controller()->Definition() == &controller.Definition();
  animator.SetController(&controller);
  // Two controllers over the same definition share their states, so nothing has to be replayed.
  if (keepsItsStates) return;
  // Otherwise the state is looked up by its name's hash and resumed at the same point: 0.4 of the
  // way through stays 0.4.
  for (int layer = 0; layer < animator.LayerCount(); ++layer)
    if (animator.HasState(state.ShortNameHash, layer)) animator.Play(state.ShortNameHash, layer, state.NormalizedTime);
}

}  // namespace

void AnimationOverrideSet::Describe(TypeBuilder<AnimationOverrideSet>& type) {
  type.Field("_overrideMode", &AnimationOverrideSet::_overrideMode);
  type.Field("_overrideController", &AnimationOverrideSet::_overrideController);
  type.Field("_layerIndex", &AnimationOverrideSet::_layerIndex);
}

void AnimationOverrideSet::ApplyOverride(Animator* animator, AnimatorController*) const {
  Set(animator, 1, _overrideController);
}

void AnimationOverrideSet::RemoveOverride(Animator* animator, AnimatorController* defaultController) const {
  Set(animator, 0, defaultController);
}

void AnimationOverrideSet::Set(Animator* animator, float weight, AnimatorController* controller) const {
  if (!animator) return;
  if (_overrideMode == AnimationOverrideMode::OverrideController && controller)
    SwitchAndCarryOn(*animator, *controller);
  if (_overrideMode != AnimationOverrideMode::SetLayerWeight) return;
  // A setter on the same object takes the weight over, so the layer is not also set directly.
  if (auto* setter = animator->GetComponent<SmoothLayerWeightSetter>()) return setter->SetWeight(_layerIndex, weight);
  animator->SetLayerWeight(_layerIndex, weight);
}

}  // namespace Tevo::Vaskor
