#pragma once

#include "audio/playables/IAudioPlayable.h"
#include "statemachines/coded/StateMachine.h"

namespace Tevo::Components::Audio {

class AudioPlayableStateMachine;

/// Announces itself after its entry action has run.
class AudioPlayableState : public StateMachines::SimpleState {
 public:
  AudioPlayableState(Audio::AudioPlayableStateMachine* parentStateMachine, std::string name);

  Audio::AudioPlayableStateMachine* AudioPlayableStateMachine() const;
  std::string ToString() const;

 private:
  void Entry(StateMachines::Transition& transition) override;
};

/// The life of a playable, which only ever sets triggers. A trigger that the current state does not accept stays set,
/// and goes off in the first state that does.
///
///     Loaded > PlayedStarted > Playing > PreFinished > Finished > Loaded
///                              Playing > Looped > Playing
///                              Playing > Paused > Unpaused > Playing
///                              Playing > Stopped > PreFinished
class AudioPlayableStateMachine : public StateMachines::StateMachine {
 public:
  explicit AudioPlayableStateMachine(AudioPlayable& audioPlayable);

  /// Takes it to the loaded state.
  void Initialize();
  void Load() { _loadTrigger.Set(); }
  void Unload() { _unloadTrigger.Set(); }
  void Play() { _playStartTrigger.Set(); }
  void Playing() { _playingTrigger.Set(); }
  void Loop() { _loopTrigger.Set(); }
  void Stop() { _stopTrigger.Set(); }
  void PreFinish() { _preFinishTrigger.Set(); }
  void Finish() { _finishTrigger.Set(); }
  void Dispose() { _disposeTrigger.Set(); }
  void SetIsPaused(bool isPaused) { (isPaused ? _pauseTrigger : _unpauseTrigger).Set(); }

  bool CanLoad() const { return Accepts(_loadTrigger); }
  bool CanUnload() const { return Accepts(_unloadTrigger); }
  /// While it is playing, only if the asset may be interrupted.
  bool CanPlay() const;
  bool CanPlaying() const { return Accepts(_playingTrigger); }
  bool CanLoop() const { return Accepts(_loopTrigger); }
  bool CanStop() const { return Accepts(_stopTrigger); }
  bool CanPreFinish() const { return Accepts(_preFinishTrigger); }
  bool CanFinish() const { return Accepts(_finishTrigger); }
  bool CanDispose() const { return Accepts(_disposeTrigger); }
  bool CanPause() const { return Accepts(_pauseTrigger); }
  bool CanUnpause() const { return Accepts(_unpauseTrigger); }
  bool CanSeek() const { return IsPlaying(); }
  bool CanSkip() const { return IsPlaying(); }

  bool IsPlaying() const { return CurrentState() == &_playingState; }
  bool IsPaused() const { return CurrentState() == &_pausedState; }
  bool IsPrefinishing() const { return CurrentState() == &_preFinishedState; }
  bool IsFinished() const { return CurrentState() == &_finishedState; }
  bool IsDisposed() const { return CurrentState() == &_disposedState; }
  bool WasPlayingAtLastPause() const { return _stateBeforePaused == &_playingState; }
  bool WasPrefinishingAtLastPause() const { return _stateBeforePaused == &_preFinishedState; }
  /// For the entry action of the state that follows a pause.
  bool DidJustUnpause() const { return _stateLastRaisedAsChanged == &_unpausedState; }
  /// Null before Initialize.
  AudioPlayableState* CurrentAudioPlayableState() const { return dynamic_cast<AudioPlayableState*>(CurrentState()); }

  /// Says nothing of the state that it announced last.
  void Raise_OnStateChanged(const AudioPlayableState* currentAudioPlayableState);
  AudioPlayableEvent OnStateChanged;

 private:
  using Trigger = StateMachines::Trigger;

  bool Accepts(const Trigger& trigger) const { return CurrentState()->HasTrigger(&trigger); }
  void AddTransitions();
  void AddActions();

  Trigger _unloadTrigger{this, "UnloadTrigger"};
  Trigger _loadTrigger{this, "LoadTrigger"};
  Trigger _playStartTrigger{this, "PlayStartTrigger"};
  Trigger _playingTrigger{this, "PlayingTrigger"};
  Trigger _loopTrigger{this, "LoopTrigger"};
  Trigger _pauseTrigger{this, "PauseTrigger"};
  Trigger _unpauseTrigger{this, "UnpauseTrigger"};
  Trigger _stopTrigger{this, "StopTrigger"};
  Trigger _preFinishTrigger{this, "PreFinishTrigger"};
  Trigger _finishTrigger{this, "FinishTrigger"};
  Trigger _disposeTrigger{this, "DisposeTrigger"};

  AudioPlayableState _unloadedState{this, "UnloadedState"};
  AudioPlayableState _loadedState{this, "LoadedState"};
  AudioPlayableState _playStartedState{this, "PlayedStartedState"};
  AudioPlayableState _playingState{this, "PlayingState"};
  AudioPlayableState _loopedState{this, "LoopedState"};
  AudioPlayableState _pausedState{this, "PausedState"};
  AudioPlayableState _unpausedState{this, "UnpausedState"};
  AudioPlayableState _stoppedState{this, "StoppedState"};
  AudioPlayableState _preFinishedState{this, "PreFinishedState"};
  AudioPlayableState _finishedState{this, "FinishedState"};
  AudioPlayableState _disposedState{this, "DisposedState"};

  const StateMachines::State* _stateBeforePaused = nullptr;
  const AudioPlayableState* _stateLastRaisedAsChanged = nullptr;
  AudioPlayable& _audioPlayable;
};

}  // namespace Tevo::Components::Audio
