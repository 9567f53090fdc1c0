/*
 * Turns moments of an animation into signals: a clip event is passed on with its sound index, and
 * leaving an animator state either raises a channel or refreshes the pose.
 */
#include "events/clips/AnimationSignals.h"

#include "core/channels/EventChannel.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void AnimationEventBroadcaster::Describe(TypeBuilder<AnimationEventBroadcaster>& type) {
  type.Base<Component>();
  type.Operation("PlayKeyframeAnimation", &AnimationEventBroadcaster::PlayKeyframeAnimation);
}

void AnimatorEventRaiser::Describe(TypeBuilder<AnimatorEventRaiser>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("EventChannel", &AnimatorEventRaiser::EventChannel);
}

void AnimatorEventRaiser::OnStateExit(Animator&, const AnimatorStateInfo&, int) { EventChannel->Raise(); }

void FinalizeBehaviour::Describe(TypeBuilder<FinalizeBehaviour>& type) { type.Base<AnimatorBehaviour>(); }

// A step of a hundredth of a millisecond makes the animator work out its pose again while hardly
// moving its time.
void FinalizeBehaviour::OnStateExit(Animator& animator, const AnimatorStateInfo&, int) { animator.Advance(1e-5f); }

}  // namespace Tevo
