#pragma once

#include "run/states/RunStateBehaviour.h"

// A pause leaves the time scale alone: the run stands still because no state steps it.

namespace Tevo::Vaskor {

class RunStatePaused : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStatePaused>& type);

  void StateEntry() override;

 private:
  Handle<Common::BoolVariable> _runPaused;
};

/// Counts 3, 2, 1 in real time.
class ResumeCount {
 public:
  /// Counts a second.
  static constexpr float CountdownSpeed = 1.75f;
  static constexpr int CountdownStartTime = 3;

  /// Announces the first number through the variable's event, without storing it.
  void Start(Common::IntVariable& shown);
  /// True once it has run out.
  bool Advance(Common::IntVariable& shown);

 private:
  float _countdown = CountdownStartTime;
  int _lastCountdown = CountdownStartTime;
};

/// The way back from a pause for a schematic whose game view is already showing.
class RunStateUnpause : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateUnpause>& type);

  void StateEntry() override { _count.Start(*_countdownVariable); }
  void StateUpdate() override;
  void StateExit() override;

 private:
  Handle<Common::EventChannel> _gameUnpausedRun;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::IntVariable> _countdownVariable;

  ResumeCount _count;
};

/// The way back from a pause that also brings the game view back. A change of focus starts it anew.
class RunCountdown : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunCountdown>& type);

  void StateEntry() override;
  void StateUpdate() override;
  void StateExit() override;

 private:
  void HandleFocusChanged(bool) { _skipFrame = true; }

  Handle<Common::EventChannel> _gameCountdownStartedEvent;
  Handle<Common::EventChannel> _exitStateEvent;
  Handle<Common::IntVariable> _pauseCountdown;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::BoolVariable> _countdownActive;

  ResumeCount _count;
  bool _skipFrame = false;
};

}  // namespace Tevo::Vaskor
