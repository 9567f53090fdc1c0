#pragma once

#include "ui/transitions/Transition.h"

namespace Tevo::Components::UI {

/// Base of the transitions that tween.
class ScriptedTransitionConfig : public TransitionConfig {
 public:
  static void Describe(TypeBuilder<ScriptedTransitionConfig>& type);

 protected:
  /// Seconds.
  float _time = 0;
};

/// Grows the background and the default target from nothing, the background four times as fast; or shrinks both.
class ScaleTransitionConfig : public ScriptedTransitionConfig {
 public:
  std::shared_ptr<Transition> GetShowTransition() const override;
  std::shared_ptr<Transition> GetHideTransition() const override;
};

enum class SlideDirection { Left, Right, Up, Down };

/// Slides all targets in from one side of the canvas, or out to it. Each needs a `NormalizedPositionPropagator`.
class SlideTransitionConfig : public ScriptedTransitionConfig {
 public:
  static void Describe(TypeBuilder<SlideTransitionConfig>& type);

  UI::SlideDirection SlideDirection() const { return _slideDirection; }
  std::shared_ptr<Transition> GetShowTransition() const override;
  std::shared_ptr<Transition> GetHideTransition() const override;

 private:
  UI::SlideDirection _slideDirection = UI::SlideDirection::Left;
};

}  // namespace Tevo::Components::UI
