#pragma once

#include "core/fwd.h"
#include "platform/animation/AnimatorBehaviour.h"
#include "platform/events/Event.h"
#include "platform/objects/Component.h"

namespace Tevo {

/// Passes on the clip events named "PlayKeyframeAnimation", with their sound index.
class AnimationEventBroadcaster : public Component {
 public:
  static void Describe(TypeBuilder<AnimationEventBroadcaster>& type);

  void PlayKeyframeAnimation(int soundIndex) { SendPlayKeyframeAnimation.Raise(soundIndex); }

  Event<int> SendPlayKeyframeAnimation;
};

/// Raises a channel when the animator leaves its state.
class AnimatorEventRaiser : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<AnimatorEventRaiser>& type);

  void OnStateExit(Animator&, const AnimatorStateInfo&, int) override;

  Handle<Common::EventChannel> EventChannel;
};

/// Shows the next state's pose at once when the animator leaves its state.
class FinalizeBehaviour : public AnimatorBehaviour {
 public:
  static void Describe(TypeBuilder<FinalizeBehaviour>& type);

  void OnStateExit(Animator& animator, const AnimatorStateInfo&, int) override;
};

}  // namespace Tevo
