/*
 * Supplies the time readings from which the base class detects play, loop and stop, once for a
 * clip player and once for an animator. Both store their target before calling Initialize, and
 * both compare the current capped time with the one the base kept from the previous frame. The
 * units differ: seconds for the player, passes through the state for the animator.
 */
#include "events/invokers/AnimationEventInvokers.h"

#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void AnimationEventInvoker::Describe(TypeBuilder<AnimationEventInvoker>& type) {
  type.Base<BaseAnimationEventInvoker>();
}

void AnimationEventInvoker::HandleStart() {
  _target = RequireComponent<ClipPlayer>();
  Initialize();
}

Handle<Component> AnimationEventInvoker::RequiredComponent() const { return _target; }

bool AnimationEventInvoker::IsAnimationPlaying() const { return _target->IsPlaying(); }

bool AnimationEventInvoker::HasJustLooped() const {
  // With a duration of 2, going from 1.95 to 0.03 is a loop, since 1.95 lies within 0.1 of the
  // end. Going from 1.0 to 0.03 is only a rewind.
  return AnimationCurrentTimeCapped() < AnimationPreviousTimeCapped() && IsAnimationPreviousTimeNearEnd();
}

float AnimationEventInvoker::AnimationDuration() const {
  return _target->DefaultClip ? _target->DefaultClip->Length() : 0;
}

float AnimationEventInvoker::AnimationCurrentTime() const {
  return _target->CurrentClip() == _target->DefaultClip.Get() ? _target->ClipTime() : 0;
}

float AnimationEventInvoker::AnimationCurrentTimeCapped() const {
  const float duration = AnimationDuration();
  // At 5.5 s in a clip of 2 s this gives 1.5. Without a duration it is 0, as fmod by zero gives no
  // number.
  return duration > 0 ? std::fmod(AnimationCurrentTime(), duration) : 0;
}

void AnimatorEventInvoker::Describe(TypeBuilder<AnimatorEventInvoker>& type) { type.Base<BaseAnimationEventInvoker>(); }

void AnimatorEventInvoker::HandleStart() {
  _target = RequireComponent<Animator>();
  Initialize();
}

Handle<Component> AnimatorEventInvoker::RequiredComponent() const { return _target; }

bool AnimatorEventInvoker::IsAnimationPlaying() const {
  return !Approximately(AnimationCurrentTimeCapped(), AnimationPreviousTimeCapped());
}

bool AnimatorEventInvoker::HasJustLooped() const {
  const float capped = AnimationCurrentTimeCapped();
  // Going from 0.97 to 1.02 passes is a loop: the capped time falls to 0.02 while the full time is
  // past 0.1. A restarted state at 0.02 fails the last test. The duration is not used, as it is in
  // seconds.
  return capped < AnimationPreviousTimeCapped() && capped < AnimationTimeCloseEnough &&
         AnimationCurrentTime() >= AnimationTimeCloseEnough;
}

float AnimatorEventInvoker::AnimationDuration() const {
  const PlayingClips clips = _target->CurrentClips();
  return clips.empty() || !clips.front().Clip ? 0 : clips.front().Clip->Length();
}

float AnimatorEventInvoker::AnimationCurrentTime() const { return _target->CurrentState().NormalizedTime; }

float AnimatorEventInvoker::AnimationCurrentTimeCapped() const { return std::fmod(AnimationCurrentTime(), 1.0f); }

}  // namespace Tevo::Components::Events
