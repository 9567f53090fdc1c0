#pragma once

#include "run/states/RunStateBehaviour.h"

// What can follow a crash.

namespace Tevo::Vaskor {

/// The tutorial carries the runner back; his motor rests.
class RunStateBeingMoved : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateBeingMoved>& type);

  void StateUpdate() override;

 private:
  Handle<TutorialSystem> _tutorialSystem;
};

/// Only the camera moves, and the sound of the trains that roll on.
class RunStateDead : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateDead>& type);

  void StateUpdate() override;

 private:
  Handle<TrainAudioSystem> _trainAudioSystem;
};

/// Clears the runner's way. As it is left he runs on, as fast as he was.
class RunReviveBehaviour : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunReviveBehaviour>& type);

  void StateEntry() override;
  void StateExit() override;

 private:
  Handle<ReviveSystem> _reviveSystem;
  /// May be missing.
  Handle<Common::EventChannel> _onReviveComplete;
};

class RunStateEndRun : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateEndRun>& type);

  void StateEntry() override;

 private:
  Handle<Common::EventChannel> _gameEndedRunChannel;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::BoolVariable> _isInPlayState;
};

}  // namespace Tevo::Vaskor
