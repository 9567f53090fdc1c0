/*
 * Plays panel transitions through the animators on the panel's targets. A config creates a show or
 * hide transition, which fires a trigger on each usable target and then waits for that target's
 * done event. Targets still playing are kept in a list; each event removes its own entry, and the
 * transition reports completion when the list runs empty. Stopping or destroying the transition
 * releases the remaining entries without reporting completion.
 */
#include "ui/transitions/AnimatorTransition.h"

#include "log/Log.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/transitions/AnimationTargets.h"

namespace Tevo::Components::UI {

namespace {

class AnimateTransition final : public Transition {
 public:
  using Signal = Event<> AnimationTargetEvents::*;

  // The trigger's name is copied here, so later changes to the asset do not affect this
  // transition. Without an asset the name is empty.
  AnimateTransition(const Handle<AnimatorTransitionTrigger>& trigger, const char* fallbackTrigger, Signal done)
      : _trigger(trigger ? trigger->Trigger() : std::string()), _fallbackTrigger(fallbackTrigger), _done(done) {}
  // The event handlers capture this object, so they must be removed before it goes away.
  ~AnimateTransition() override { StopTransition(); }

  void StopTransition() override {
    // The list is emptied before anything is released, so a second stop finds nothing left to
    // release.
    for (const AnimatorAndEventPair& pair : std::exchange(_animators, {})) Release(pair);
  }

 private:
  struct AnimatorAndEventPair {
    Handle<Platform::Animator> Animator;
    Handle<AnimationTargetEvents> Events;
    Action<> OnDoneDelegate;
  };

  void DoTransition(AnimationTargets& targets) override {
    for (const Handle<Rectangle>& target : targets.AllTargets()) Animate(*target->Owner());
    // If no target could be started, no event will come, so completion has to be reported here.
    if (_animators.empty()) NotifyOnDone();
  }

  // Starts one target and adds it to the wait. A target that returns early is never added, and so
  // cannot hold up the others.
  void Animate(SceneObject& target) {
    Animator* animator = target.GetComponent<Animator>();
    AnimationTargetEvents* events = target.GetComponent<AnimationTargetEvents>();
    if (!animator)
      return Log::UI.LogWarningFormat(
          &target,
          "Unable to find Animatior component, panels using animations for transitioning should have an Animator "
          "component! No animation will be played.");
    if (!events)
      return Log::UI.LogWarningFormat(
          &target,
          "Unable to find PanelAnimationEvents, panels using animations for transitioning should have a "
          "PanelAnimationEvents component!  No animation will be played.");

    const bool hasTrigger = animator->HasParameter(_trigger);
    if (!hasTrigger)
      Log::UI.LogWarningFormat(
          &target,
          "AnimatorTransition was unable to match the parsed in trigger {0} to a parameter in the related animator. "
          "Will transition instant as fallback.",
          _trigger);
    // An inactive target is skipped, as is one whose animator knows neither the wanted trigger nor
    // the fallback.
    if (!target.IsActive() || (!hasTrigger && !animator->HasParameter(_fallbackTrigger))) return;
    // Release switches the animator off after each run, so it has to be enabled again before the
    // trigger is set.
    animator->SetEnabled(true);
    animator->SetTrigger(hasTrigger ? _trigger : _fallbackTrigger);
    _animators.push_back({animator, events, (events->*_done).Add([this, events] { HandleTargetDone(events); })});
  }

  // The events component identifies the target that has finished. With three targets playing, the
  // first two calls only shorten the list, and the third reports completion.
  void HandleTargetDone(const AnimationTargetEvents* events) {
    std::erase_if(_animators, [&](const AnimatorAndEventPair& pair) {
      if (pair.Events.Get() == events) Release(pair);
      return pair.Events.Get() == events;
    });
    if (_animators.empty()) NotifyOnDone();
  }

  // Either component may have been destroyed while the animation ran, so each handle is tested
  // separately.
  void Release(const AnimatorAndEventPair& pair) const {
    if (pair.Animator) pair.Animator->SetEnabled(false);
    if (pair.Events) (pair.Events.Get()->*_done).Remove(pair.OnDoneDelegate);
  }

  const std::string _trigger;
  const std::string _fallbackTrigger;
  const Signal _done;
  // Targets whose done event is still awaited, each with the handler needed to unsubscribe.
  std::vector<AnimatorAndEventPair> _animators;
};

}  // namespace

void AnimatorTransitionTrigger::Describe(TypeBuilder<AnimatorTransitionTrigger>& type) {
  type.Base<Asset>();
  type.Field("_trigger", &AnimatorTransitionTrigger::_trigger);
}

void AnimatorTransitionConfig::Describe(TypeBuilder<AnimatorTransitionConfig>& type) {
  type.Base<TransitionConfig>();
  type.Field("_inTrigger", &AnimatorTransitionConfig::_inTrigger);
  type.Field("_outTrigger", &AnimatorTransitionConfig::_outTrigger);
}

// Showing and hiding share one class and differ only in the trigger, the fallback's name and the
// event awaited.
std::shared_ptr<Transition> AnimatorTransitionConfig::GetShowTransition() const {
  return std::make_shared<AnimateTransition>(_inTrigger, "InstantInTrigger", &AnimationTargetEvents::OnAnimateInDone);
}

std::shared_ptr<Transition> AnimatorTransitionConfig::GetHideTransition() const {
  return std::make_shared<AnimateTransition>(_outTrigger, "InstantOutTrigger",
                                             &AnimationTargetEvents::OnAnimateOutDone);
}

}  // namespace Tevo::Components::UI
