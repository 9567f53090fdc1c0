/*
 * Runs a small state machine that turns polled animation time into play, loop and stop events. In
 * each frame HandleFrame updates the machine, whose callbacks read the subclass's time and set
 * triggers; entering a state then raises the matching event. Only after that is the current time
 * kept as the previous one, so the callbacks can compare two frames. SubclassInitialize must have
 * run before frames have any effect.
 */
#include "events/invokers/BaseAnimationEventInvoker.h"

#include <cmath>

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/coded/StateMachine.h"

namespace Tevo::Components::Events {

using namespace StateMachines;

// Keeps a reference to the invoker that owns it, and its callbacks capture its own address, so it
// must stay in place; the invoker holds it by pointer.
class BaseAnimationEventInvoker::AnimationStateMachine : public StateMachine {
 public:
  explicit AnimationStateMachine(BaseAnimationEventInvoker& invoker)
      : StateMachine("BaseAnimationAudioEventTrigger"), _invoker(invoker) {
    Connect();
    RaiseOnEntry();
    WatchOnUpdate();
    // Comes last, so that the transitions and callbacks are in place. The way from InitialState to
    // _stop needs no trigger.
    Evaluate();
  }

 private:
  void Connect() {
    _play.AddTransition(&_loop)->RequireTrigger(&_loopTrigger);
    _play.AddTransition(&_stop)->RequireTrigger(&_stopTrigger);
    _loop.AddTransition(&_play)->RequireTrigger(&_playTrigger);
    _loop.AddTransition(&_stop)->RequireTrigger(&_stopTrigger);
    _stop.AddTransition(&_play)->RequireTrigger(&_playTrigger);
    InitialState.AddTransition(&_stop);
  }

  void RaiseOnEntry() {
    _play.OnEntry.Add([this](const Transition& taken) {
      // Coming back from _loop is the same playback going on, so it is not announced as a new
      // play.
      if (taken.StartState != &_loop) _invoker.OnAnimationPlay();
    });
    _loop.OnEntry.Add([this] { _invoker.OnAnimationLoop(); });
    _stop.OnEntry.Add([this](const Transition& taken) {
      // The first entry comes from InitialState, when nothing has played yet, so no stop is
      // raised.
      if (taken.StartState != &InitialState) _invoker.OnAnimationStop();
    });
  }

  void WatchOnUpdate() {
    _play.OnUpdate.Add([this] {
      // A clip that ends rewinds, which looks like a loop; that trigger would stay set and fire at the next play.
      if (!_invoker.IsAnimationPlaying())
        _stopTrigger.Set();
      else if (_invoker.HasJustLooped())
        _loopTrigger.Set();
    });
    // The loop state is only a passing one: its next update leads back to _play, or to _stop if
    // the animation has ended.
    _loop.OnUpdate.Add([this] { (_invoker.IsAnimationPlaying() ? _playTrigger : _stopTrigger).Set(); });
    _stop.OnUpdate.Add([this] {
      if (_invoker.IsAnimationPlaying()) _playTrigger.Set();
    });
  }

  BaseAnimationEventInvoker& _invoker;
  SimpleState _play{this, "PlayState"}, _loop{this, "LoopState"}, _stop{this, "StopState"};
  Trigger _playTrigger{this, "PlayTrigger"}, _loopTrigger{this, "LoopTrigger"}, _stopTrigger{this, "StopTrigger"};
};

void BaseAnimationEventInvoker::Describe(TypeBuilder<BaseAnimationEventInvoker>& type) {
  type.Base<EventInvoker>();
  type.Field("_OnAnimationPlay", &BaseAnimationEventInvoker::_OnAnimationPlay);
  type.Field("_OnAnimationKeyframe", &BaseAnimationEventInvoker::_OnAnimationKeyframe);
  type.Field("_OnAnimationEvent", &BaseAnimationEventInvoker::_OnAnimationEvent);
  type.Field("_OnAnimationLoop", &BaseAnimationEventInvoker::_OnAnimationLoop);
  type.Field("_OnAnimationStop", &BaseAnimationEventInvoker::_OnAnimationStop);
  // Described under a name that differs from the member's, so a lookup by name needs
  // "_keyframeName".
  type.Field("_keyframeName", &BaseAnimationEventInvoker::KeyframeName);
  type.Operation("OnAnimationKeyframe", &BaseAnimationEventInvoker::OnAnimationKeyframe);
}

BaseAnimationEventInvoker::BaseAnimationEventInvoker() = default;
// Defined here, where AnimationStateMachine is complete; the unique_ptr could not delete it from
// the header.
BaseAnimationEventInvoker::~BaseAnimationEventInvoker() = default;

void BaseAnimationEventInvoker::SubclassInitialize() {
  _animationStateMachine = std::make_unique<AnimationStateMachine>(*this);
}

void BaseAnimationEventInvoker::HandleFrame() {
  if (!_animationStateMachine || !RequiredComponent()) return;
  _animationStateMachine->Update();
  // Asked again, as a listener may have removed the component during the update.
  if (RequiredComponent()) _animationPreviousTimeCapped = AnimationCurrentTimeCapped();
}

std::string BaseAnimationEventInvoker::CurrentStateName() const {
  return _animationStateMachine ? _animationStateMachine->CurrentState()->Name : "null";
}

bool BaseAnimationEventInvoker::IsAnimationPreviousTimeNearEnd() const {
  return std::abs(AnimationDuration() - _animationPreviousTimeCapped) < AnimationTimeCloseEnough;
}

void BaseAnimationEventInvoker::OnAnimationPlay() {
  // Forgets the time of the last playback before listeners run; HandleFrame stores the current
  // time after the update.
  _animationPreviousTimeCapped = 0;
  _OnAnimationPlay.Raise(RequiredComponent());
}

void BaseAnimationEventInvoker::OnAnimationKeyframe(const std::string& keyframeName) {
  Console::WriteInfo("keyframeName: {0}", keyframeName);
  if (keyframeName.empty())
    throw ArgumentNullError(Format("{0}.OnAnimationKeyframe() Requires non-null for keyframeName={1}.",
                                   Types::ShortNameOf(typeid(*this)), keyframeName));
  // Other names are only written to the console. An empty KeyframeName matches nothing, since an
  // empty name has already thrown.
  if (keyframeName == KeyframeName) _OnAnimationKeyframe.Raise(RequiredComponent());
}

}  // namespace Tevo::Components::Events
