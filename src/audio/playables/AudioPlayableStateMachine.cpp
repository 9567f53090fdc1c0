/*
 * Wires the life of a playable: which triggers lead out of each state, and what happens on the way
 * in. The constructor only builds these tables, and Initialize sets the machine moving. On
 * entering a state, its actions raise the owner's event and run the owner's hook, and then the
 * change is announced. Unpaused and Finished set the next trigger themselves, so the playable
 * moves on without a call from outside.
 */
#include "audio/playables/AudioPlayableStateMachine.h"

#include <utility>
#include <vector>

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "audio/playables/AudioPlayable.h"
#include "core/reflection/ToStringObject.h"

namespace Tevo::Components::Audio {

namespace {

using WayOut = std::pair<StateMachines::Trigger*, AudioPlayableState*>;

/// They are checked in the order given.
void AddWaysOut(AudioPlayableState& state, const std::vector<WayOut>& ways) {
  // With load and dispose given, they get 0 and 1, so load wins when both are set.
  for (int priority = 0; const auto& [trigger, target] : ways)
    state.AddTransition(target, priority++)->RequireTrigger(trigger);
}

}  // namespace

AudioPlayableState::AudioPlayableState(Audio::AudioPlayableStateMachine* parentStateMachine, std::string name)
    : SimpleState(parentStateMachine, std::move(name)) {}

AudioPlayableStateMachine* AudioPlayableState::AudioPlayableStateMachine() const {
  return static_cast<Audio::AudioPlayableStateMachine*>(ParentStateMachine);
}

std::string AudioPlayableState::ToString() const {
  return Utilities::ToStringObject(*this).AddMember("Name", Name).ToString();
}

void AudioPlayableState::Entry(StateMachines::Transition& transition) {
  // While the entry actions run, the last announced state is still the one before. DidJustUnpause
  // relies on this when Playing follows Unpaused.
  SimpleState::Entry(transition);
  AudioPlayableStateMachine()->Raise_OnStateChanged(this);
}

// The owner makes this machine as a member and is still under construction here, so its address
// may be stored but nothing called on it yet.
AudioPlayableStateMachine::AudioPlayableStateMachine(AudioPlayable& audioPlayable)
    : StateMachine("AudioPlayableStateMachine"), _audioPlayable(audioPlayable) {
  AddTransitions();
  AddActions();
}

void AudioPlayableStateMachine::AddTransitions() {
  const WayOut unload{&_unloadTrigger, &_unloadedState}, load{&_loadTrigger, &_loadedState},
      playStart{&_playStartTrigger, &_playStartedState}, playing{&_playingTrigger, &_playingState},
      loop{&_loopTrigger, &_loopedState}, pause{&_pauseTrigger, &_pausedState},
      unpause{&_unpauseTrigger, &_unpausedState}, stop{&_stopTrigger, &_stoppedState},
      preFinish{&_preFinishTrigger, &_preFinishedState}, finish{&_finishTrigger, &_finishedState},
      dispose{&_disposeTrigger, &_disposedState};

  AddWaysOut(_unloadedState, {load, dispose});
  AddWaysOut(_loadedState, {unload, dispose, playStart});
  AddWaysOut(_playStartedState, {playing, dispose});
  // If dispose and stop are both set, dispose at 1 beats stop at 3.
  AddWaysOut(_playingState, {unload, dispose, preFinish, stop, pause, playStart, playing, loop});
  AddWaysOut(_loopedState, {playing, dispose, stop, preFinish});
  AddWaysOut(_pausedState, {unload, dispose, unpause, stop});
  AddWaysOut(_unpausedState, {playing, dispose, load, preFinish});
  AddWaysOut(_stoppedState, {unload, dispose, playStart, preFinish});
  // Neither dispose nor unload is taken here, so either has to wait for a later state. Disposed
  // gets no ways out at all, which makes it final.
  AddWaysOut(_preFinishedState, {stop, finish, pause, playStart, playing});
  AddWaysOut(_finishedState, {load, dispose, playStart, stop});
  InitialState.AddTransition(&_unloadedState);
}

void AudioPlayableStateMachine::AddActions() {
  AudioPlayable* const owner = &_audioPlayable;
  const auto onEntry = [owner](AudioPlayableState& state, AudioPlayableEvent AudioPlayable::*event,
                               void (AudioPlayable::*hook)()) {
    // The action outlives this call, so the owner and both member pointers are captured by copy.
    state.OnEntry.Add([=] {
      if (event) owner->InvokeEvent(owner->*event);
      if (hook) (owner->*hook)();
    });
  };

  // Only Playing and PreFinished have a way to Paused, so one of them is recorded.
  _pausedState.OnEntry.Add([this](StateMachines::Transition& transition) {
    _stateBeforePaused = transition.StartState;
    _audioPlayable.TimeAtLastPause = _audioPlayable.TimeCurrent();
  });
  onEntry(_unloadedState, &AudioPlayable::OnUnloaded, nullptr);
  onEntry(_loadedState, &AudioPlayable::OnLoaded, nullptr);
  onEntry(_playStartedState, &AudioPlayable::OnPlayed, &AudioPlayable::PlayedState_OnEntry);
  onEntry(_playingState, nullptr, &AudioPlayable::PlayingState_OnEntry);
  onEntry(_loopedState, &AudioPlayable::OnLooped, &AudioPlayable::LoopedState_OnEntry);
  onEntry(_pausedState, &AudioPlayable::OnIsPauseChanged, &AudioPlayable::PausedState_OnEntry);
  onEntry(_unpausedState, &AudioPlayable::OnIsPauseChanged, nullptr);
  onEntry(_stoppedState, &AudioPlayable::OnStopped, &AudioPlayable::StoppedState_OnEntry);
  onEntry(_preFinishedState, &AudioPlayable::OnPreFinished, &AudioPlayable::PreFinishedState_OnEntry);
  onEntry(_finishedState, &AudioPlayable::OnFinished, &AudioPlayable::FinishedState_OnEntry);

  // A pause out of Playing resumes there; one out of PreFinished leads to Loaded, and the ending
  // is not taken up again.
  _unpausedState.OnEntry.Add([this] { WasPlayingAtLastPause() ? Playing() : Load(); });
  _finishedState.OnEntry.Add([this] { Load(); });
  _disposedState.OnEntry.Add([owner] { Log::Audio.LogFormat(LogLevelRare, "{0}._disposedState.OnEntry ", owner); });
  _preFinishedState.OnUpdate.Add([owner] { owner->PreFinishedState_OnUpdate(); });
}

void AudioPlayableStateMachine::Initialize() {
  Load();
  Evaluate();
}

bool AudioPlayableStateMachine::CanPlay() const {
  // Playing has a way to a new start, so there the asset decides. Elsewhere the table does:
  // Stopped gives true, Paused false.
  return IsPlaying() ? _audioPlayable.AudioAsset()->IsInterruptible() : Accepts(_playStartTrigger);
}

void AudioPlayableStateMachine::Raise_OnStateChanged(const AudioPlayableState* currentAudioPlayableState) {
  // Playing to Playing raises nothing, but a pass through Looped raises for Looped and again for
  // Playing.
  if (currentAudioPlayableState != _stateLastRaisedAsChanged) OnStateChanged.Raise(&_audioPlayable);
  _stateLastRaisedAsChanged = currentAudioPlayableState;
}

}  // namespace Tevo::Components::Audio
