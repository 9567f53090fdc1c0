/*
 * Holds the parts of a panel that transitions animate, and relays the end of their animations.
 * Transitions walk the list of live targets, and a reset brings those same targets back to their
 * resting state. The events component registers its two operations by name, and each raises the
 * event that a transition can wait on.
 */
#include "ui/transitions/AnimationTargets.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/effects/Propagators.h"

namespace Tevo::Components::UI {

void AnimationTargets::Describe(TypeBuilder<AnimationTargets>& type) {
  type.Base<Component>();
  type.Field("_backgroundPanel", &AnimationTargets::_backgroundPanel);
  type.Field("_defaultPanel", &AnimationTargets::_defaultPanel);
  type.Field("_allTargets", &AnimationTargets::_allTargets);
}

// Filters a copy, so dead handles stay in the field and callers may dereference what they receive.
std::vector<Handle<Rectangle>> AnimationTargets::AllTargets() const {
  std::vector<Handle<Rectangle>> targets = _allTargets;
  std::erase_if(targets, [](const Handle<Rectangle>& target) { return !target; });
  return targets;
}

void AnimationTargets::ResetAnimationTargets() {
  for (const Handle<Rectangle>& target : AllTargets()) {
    SceneObject& object = *target->Owner();
    // The canvas group and the propagator are optional; a target without them still gets its
    // transform reset.
    if (auto* group = object.GetComponent<CanvasGroup>()) group->Alpha = 1;
    if (auto* slider = object.GetComponent<NormalizedPositionPropagator>()) slider->SetPosition({});
    object.SetLocalPosition({});
    object.SetRotation({});
    object.SetLocalScale({1, 1, 1});
    // Activation comes last, so whatever it sets off finds the target already reset.
    object.SetActive(true);
  }
}

void AnimationTargetEvents::Describe(TypeBuilder<AnimationTargetEvents>& type) {
  type.Base<Component>();
  type.Operation("FireAnimateInDoneEvent", &AnimationTargetEvents::FireAnimateInDoneEvent);
  type.Operation("FireAnimateOutDoneEvent", &AnimationTargetEvents::FireAnimateOutDoneEvent);
}

}  // namespace Tevo::Components::UI
