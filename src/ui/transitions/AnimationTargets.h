#pragma once

#include <vector>

#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// The parts of a panel that its transitions move.
class AnimationTargets : public Component {
 public:
  static void Describe(TypeBuilder<AnimationTargets>& type);

  Handle<Rectangle> BackgroundTarget() const { return _backgroundPanel; }
  Handle<Rectangle> DefaultTarget() const { return _defaultPanel; }
  /// Those that still exist.
  std::vector<Handle<Rectangle>> AllTargets() const;
  /// Active, opaque, in place and at full size, whatever a transition has left behind.
  void ResetAnimationTargets();

 private:
  Handle<Rectangle> _backgroundPanel;
  Handle<Rectangle> _defaultPanel;
  std::vector<Handle<Rectangle>> _allTargets;
};

/// Sits beside a target's animator, whose clips call these at their end.
class AnimationTargetEvents : public Component {
 public:
  static void Describe(TypeBuilder<AnimationTargetEvents>& type);

  Event<> OnAnimateInDone, OnAnimateOutDone;
  void FireAnimateInDoneEvent() { OnAnimateInDone.Raise(); }
  void FireAnimateOutDoneEvent() { OnAnimateOutDone.Raise(); }
};

}  // namespace Tevo::Components::UI
