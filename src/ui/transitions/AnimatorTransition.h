#pragma once

#include "ui/transitions/Transition.h"

namespace Tevo::Components::UI {

/// Names a trigger of the panels' animators.
class AnimatorTransitionTrigger : public Asset {
 public:
  static void Describe(TypeBuilder<AnimatorTransitionTrigger>& type);
  const std::string& Trigger() const { return _trigger; }

 private:
  std::string _trigger;
};

/// Sets a trigger on the animator of every target, and is done when each one's clip has reported to its
/// `AnimationTargetEvents`. An animator without the trigger gets "InstantInTrigger" or "InstantOutTrigger".
class AnimatorTransitionConfig : public TransitionConfig {
 public:
  static void Describe(TypeBuilder<AnimatorTransitionConfig>& type);

  std::shared_ptr<Transition> GetShowTransition() const override;
  std::shared_ptr<Transition> GetHideTransition() const override;

 private:
  Handle<AnimatorTransitionTrigger> _inTrigger;
  Handle<AnimatorTransitionTrigger> _outTrigger;
};

}  // namespace Tevo::Components::UI
