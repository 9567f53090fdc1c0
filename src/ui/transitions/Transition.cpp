/*
 * Runs a transition against its targets and tells listeners when it is over; `Initialize` has to
 * come before `StartTransition`, which otherwise only warns and reports done.
 */
#include "ui/transitions/Transition.h"

#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "ui/transitions/AnimationTargets.h"

namespace Tevo::Components::UI {

void Transition::StartTransition() {
  if (_animationTargets) return DoTransition(*_animationTargets);
  Log::UI.LogWarningFormat("Trying to start transition without target");
  NotifyOnDone();
}

void Transition::NotifyOnDone() {
  // A listener may drop the last reference to this transition; without this one, `OnDone` would be
  // destroyed while it is being raised.
  const auto keepAlive = shared_from_this();
  OnDone.Raise();
}

void TransitionConfig::Describe(TypeBuilder<TransitionConfig>& type) {
  type.Base<Asset>();
  type.Field("_offset", &TransitionConfig::_offset);
}

}  // namespace Tevo::Components::UI
