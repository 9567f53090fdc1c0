/*
 * Tells a listener when the clips playing in a state pass their configured moments. Entering the
 * state prepares each clip's sorted events and rewinds its cursor; each update then finds the
 * entries of the playing clips and moves their cursors to the state's time, firing what is due.
 * Leaving the state clears the last fired time. A listener has to be set before updates can fire
 * or advance anything.
 */
#include "visuals/animation/CharacterAnimationEventTrigger.h"

#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/animation/AnimatorBehaviourUtility.h"

namespace Tevo::Vaskor {

void CharacterAnimationEventTrigger::CharacterAnimationEventInfo::Describe(
    TypeBuilder<CharacterAnimationEventInfo>& type) {
  type.Base<AnimatorTimeEventInfo>();
  type.Field("EventType", &CharacterAnimationEventInfo::EventType);
}

void CharacterAnimationEventTrigger::AnimationClipEventInfo::Describe(TypeBuilder<AnimationClipEventInfo>& type) {
  type.Field("Clip", &AnimationClipEventInfo::Clip);
  type.Field("MinimumTriggerWeight", &AnimationClipEventInfo::MinimumTriggerWeight);
  type.Field("Events", &AnimationClipEventInfo::Events);
}

void CharacterAnimationEventTrigger::AnimationClipEventInfo::Enter(bool debug) {
  // The sorted copy is made once and Events keeps its own order, so changes to Events after the
  // first entry have no effect.
  if (!_runtimeEvents) TimeEventCursor::Sort(_runtimeEvents.emplace(Events));
  // Rewinds the place only; the last fired time is cleared by Reset when the state is left.
  _cursor.ToFirstEvent();
  _debug = debug;
}

void CharacterAnimationEventTrigger::AnimationClipEventInfo::Update(
    float weight, float stateTime, const Handle<ICharacterAnimationEventListener>& listener) {
  if (!listener || !_runtimeEvents) return;
  if (_debug) WriteNextEvent(weight, stateTime);
  // The cursor stays put while the weight is too low, so an event is held back rather than lost:
  // one at 0.3 fires at 0.5 if the weight suffices only then. If the clip starts over first, the
  // cursor may rewind and drop it.
  if (weight < MinimumTriggerWeight) return;
  // State time keeps counting through loops, so 2.25 becomes 0.25, and the cursor sees the step
  // back as a new pass. Exactly 1 is left alone, so an event at the very end can still fire.
  if (stateTime > 1 && Clip->IsLooping) stateTime -= std::floor(stateTime);
  _cursor.AdvanceTo(stateTime, *_runtimeEvents, [&](const CharacterAnimationEventInfo& event) {
    // Checked again for each event, because an earlier one in the same step may have removed the
    // listener.
    if (listener) listener->OnEventTriggered(event.EventType);
  });
}

void CharacterAnimationEventTrigger::AnimationClipEventInfo::WriteNextEvent(float weight, float stateTime) const {
  std::string name, time;
  // After the last event the name and time stay empty. Update has already made sure that the
  // sorted list exists.
  if (_cursor.Next() < _runtimeEvents->size()) {
    const CharacterAnimationEventInfo& next = (*_runtimeEvents)[_cursor.Next()];
    if (next.EventType) name = next.EventType->Name();
    time = Format("{0}", next.Time);
  }
  Console::WriteInfo("{3}: Next event = {0} at {2}. weight {1}", name, weight, time, stateTime);
}

void CharacterAnimationEventTrigger::Describe(TypeBuilder<CharacterAnimationEventTrigger>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_eventsByClip", &CharacterAnimationEventTrigger::_eventsByClip);
  type.Field("_debug", &CharacterAnimationEventTrigger::_debug);
}

void CharacterAnimationEventTrigger::SetListener(Handle<ICharacterAnimationEventListener> listener) {
  if (_debug) Console::WriteInfo("Setting listener {0}", listener ? listener.AsObject()->ToString() : "");
  _listener = listener;
}

void CharacterAnimationEventTrigger::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  for (AnimationClipEventInfo& entry : _eventsByClip) entry.Enter(_debug);
  _isFadingIn = animator.IsInTransition(layer);
}

void CharacterAnimationEventTrigger::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  // Until a transition ends, the animator names the clips of the state that is being left. Their pass is over.
  _isFadingIn = _isFadingIn && animator.IsInTransition(layer);
  if (_isFadingIn || !AnimatorBehaviourUtility::IsLayerActive(animator, layer)) return;
  for (const PlayingClip& playing : animator.CurrentClips(layer)) {
    const auto isItsEntry = [&](const AnimationClipEventInfo& entry) { return entry.Clip == playing.Clip; };
    const auto entry = std::find_if(_eventsByClip.begin(), _eventsByClip.end(), isItsEntry);
    // Clips without an entry are ignored, and if two entries name one clip, only the first is
    // served. Each clip in a blend is measured by the state's time, with its own weight.
    if (entry != _eventsByClip.end()) entry->Update(playing.Weight, state.NormalizedTime, _listener);
  }
}

void CharacterAnimationEventTrigger::OnStateExit(Animator&, const AnimatorStateInfo&, int) {
  for (AnimationClipEventInfo& entry : _eventsByClip) entry.Reset();
}

}  // namespace Tevo::Vaskor
