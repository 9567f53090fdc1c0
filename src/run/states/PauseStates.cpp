/*
 * Freezes a run and brings it back after a countdown. Pausing sets a shared flag and stops the
 * animators; both ways back step the same counter, publish its numbers through a variable and undo
 * the two when it runs out or the state is left.
 */
#include "run/states/PauseStates.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/ApplicationLifecycleManager.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void RunStatePaused::Describe(TypeBuilder<RunStatePaused>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_runPaused", &RunStatePaused::_runPaused);
}

void RunStatePaused::StateEntry() {
  _runPaused->SetValue(true);
  PauseAnimators();
}

// ResumeCount

void ResumeCount::Start(Common::IntVariable& shown) {
  *this = {};
  shown.OnChanged.Raise(CountdownStartTime);
}

bool ResumeCount::Advance(Common::IntVariable& shown) {
  // At 1.75 counts a second the 3 counts last about 1.7 seconds. Unscaled time keeps them the same
  // under any time scale.
  _countdown -= CountdownSpeed * Time::UnscaledDeltaTime();
  if (_countdown <= 0) return true;
  // Rounding up shows 2 from 2.0 down to just above 1. A number is set only when it falls, so each
  // comes once at most; a frame of 1.2 seconds takes 2.1 off and goes from 3 straight to 1.
  if (const int count = CeilToInt(_countdown); count < _lastCountdown) shown.SetValue(_lastCountdown = count);
  return false;
}

// RunStateUnpause

void RunStateUnpause::Describe(TypeBuilder<RunStateUnpause>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_gameUnpausedRun", &RunStateUnpause::_gameUnpausedRun);
  type.Field("_runPaused", &RunStateUnpause::_runPaused);
  type.Field("_countdownVariable", &RunStateUnpause::_countdownVariable);
}

void RunStateUnpause::StateUpdate() {
  if (_count.Advance(*_countdownVariable)) _gameUnpausedRun->Raise();
}

// Unpauses here and not at the end of the count, so that leaving early does it too.
void RunStateUnpause::StateExit() {
  _runPaused->SetValue(false);
  UnpauseAnimators();
}

// RunCountdown

void RunCountdown::Describe(TypeBuilder<RunCountdown>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_gameCountdownStartedEvent", &RunCountdown::_gameCountdownStartedEvent);
  type.Field("_exitStateEvent", &RunCountdown::_exitStateEvent);
  type.Field("_pauseCountdown", &RunCountdown::_pauseCountdown);
  type.Field("_runPaused", &RunCountdown::_runPaused);
  type.Field("_countdownActive", &RunCountdown::_countdownActive);
}

void RunCountdown::StateEntry() {
  _gameCountdownStartedEvent->Raise();
  _countdownActive->SetValue(true);
  _count.Start(*_pauseCountdown);
  // Drops a focus change left over from an earlier stay in this state.
  _skipFrame = false;
  _runPaused->SetValue(true);
  PauseAnimators();
  ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent.Add(this, &RunCountdown::HandleFocusChanged);
}

void RunCountdown::StateUpdate() {
  // Starts over without advancing, so the time of this frame, which may include the time away, is
  // not counted. Several focus changes between two steps make one restart.
  if (std::exchange(_skipFrame, false)) {
    _count = {};
    _pauseCountdown->SetValue(ResumeCount::CountdownStartTime);
  } else if (_count.Advance(*_pauseCountdown)) {
    _runPaused->SetValue(false);
    UnpauseAnimators();
    _exitStateEvent->Raise();
    _countdownActive->SetValue(false);
  }
}

// Repeats the clean-up of a finished count for an exit that comes before its end.
void RunCountdown::StateExit() {
  _countdownActive->SetValue(false);
  _pauseCountdown->SetValue(0);
  _runPaused->SetValue(false);
  ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent.Remove(this, &RunCountdown::HandleFocusChanged);
}

}  // namespace Tevo::Vaskor
