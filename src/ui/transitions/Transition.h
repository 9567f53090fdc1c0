#pragma once

#include <memory>

#include "platform/events/Event.h"
#include "platform/objects/Asset.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// One appearing or disappearing of one panel; it is used once. One that has nothing to move is done at once.
class Transition : public std::enable_shared_from_this<Transition> {
 public:
  virtual ~Transition() = default;

  Event<> OnDone;

  virtual void Initialize(Handle<AnimationTargets> targets) { _animationTargets = targets; }
  void StartTransition();
  /// It stays where it is, and never reports.
  virtual void StopTransition() {}

 protected:
  virtual void DoTransition(AnimationTargets& targets) = 0;
  void NotifyOnDone();

 private:
  Handle<AnimationTargets> _animationTargets;
};

/// Makes a new transition for every use.
class TransitionConfig : public Asset {
 public:
  static void Describe(TypeBuilder<TransitionConfig>& type);

  /// Seconds that the navigation waits before it starts the transition.
  float Offset() const { return _offset; }
  virtual std::shared_ptr<Transition> GetShowTransition() const = 0;
  virtual std::shared_ptr<Transition> GetHideTransition() const = 0;

 private:
  float _offset = 0;
};

}  // namespace Tevo::Components::UI
