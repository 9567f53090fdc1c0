/*
 * Switches the objects of all targets on or off in one go, with no animation. `NotifyOnDone` runs
 * inside `DoTransition`, so `OnDone` is raised before `StartTransition` returns, and a listener
 * added after the start misses it.
 */
#pragma once

#include "platform/ui/layout/Rectangle.h"
#include "ui/transitions/AnimationTargets.h"
#include "ui/transitions/Transition.h"

namespace Tevo::Components::UI {

template <bool Shows>
class InstantTransition final : public Transition {
  void DoTransition(AnimationTargets& targets) override {
    for (const Handle<Rectangle>& target : targets.AllTargets()) target->Owner()->SetActive(Shows);
    NotifyOnDone();
  }
};

using InstantShowTransition = InstantTransition<true>;
using InstantHideTransition = InstantTransition<false>;

class InstantTransitionConfig : public TransitionConfig {
 public:
  std::shared_ptr<Transition> GetShowTransition() const override { return std::make_shared<InstantShowTransition>(); }
  std::shared_ptr<Transition> GetHideTransition() const override { return std::make_shared<InstantHideTransition>(); }
};

}  // namespace Tevo::Components::UI
