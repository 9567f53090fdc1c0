/*
 * Passes triggers, flags, visibility and the random source on to the animators and renderers of a
 * guard and a dog. ForEachAnimator skips a missing figure, so callers can treat the pair as one;
 * delayed triggers run as routines on this component.
 */
#include "run/chaser/GuardAndDogGraphics.h"

#include "platform/animation/Animator.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"

namespace Tevo::Vaskor {
namespace {

// The handle and the name are taken by value because the wait outlasts the call. The animator is
// tested afterwards, since it may be gone by then.
Task<> SetTriggerAfter(Handle<Animator> animator, std::string trigger, float delay) {
  co_await Seconds(delay);
  if (animator) animator->SetTrigger(trigger);
}

}  // namespace

void GuardAndDogGraphics::Describe(TypeBuilder<GuardAndDogGraphics>& type) {
  type.Base<Component>();
  type.Field("_guardAnimator", &GuardAndDogGraphics::_guardAnimator);
  type.Field("_dogAnimator", &GuardAndDogGraphics::_dogAnimator);
  type.Field("_renderers", &GuardAndDogGraphics::_renderers);
}

template <class Visit>
void GuardAndDogGraphics::ForEachAnimator(Visit visit) const {
  for (Animator* animator : {_guardAnimator.Get(), _dogAnimator.Get()})
    if (animator) visit(*animator);
}

void GuardAndDogGraphics::SetVisible(bool visible) {
  // Kept apart from the renderers, so IsVisible() reports the last request even if there are none.
  _isVisible = visible;
  for (const auto& renderer : _renderers) renderer->SetEnabled(visible);
}

void GuardAndDogGraphics::SetTrigger(std::string_view name) {
  ForEachAnimator([=](Animator& animator) { animator.SetTrigger(name); });
}

void GuardAndDogGraphics::SetBool(std::string_view name, bool value) {
  ForEachAnimator([=](Animator& animator) { animator.SetBool(name, value); });
}

void GuardAndDogGraphics::SetTriggersDelayed(const std::string& trigger, float dogDelay, float guardDelay) {
  // Separate routines let each figure react at its own time, whatever the order of the delays.
  StartRoutine(SetTriggerAfter(_dogAnimator, trigger, dogDelay));
  StartRoutine(SetTriggerAfter(_guardAnimator, trigger, guardDelay));
}

void GuardAndDogGraphics::SetRandom(const std::shared_ptr<Common::TevoRandom>& random) {
  ForEachAnimator([&](Animator& animator) { ShareRandom(animator, random); });
}

void GuardAndDogGraphics::EnableAnimators(bool isEnabled) {
  ForEachAnimator([=](Animator& animator) { animator.SetEnabled(isEnabled); });
}

// Null for a missing figure, so callers must test the result.
SceneObject* GuardAndDogGraphics::GuardTransform() const { return _guardAnimator ? _guardAnimator->Owner() : nullptr; }
SceneObject* GuardAndDogGraphics::DogTransform() const { return _dogAnimator ? _dogAnimator->Owner() : nullptr; }

}  // namespace Tevo::Vaskor
