#pragma once

#include <memory>
#include <optional>
#include <string>

#include "audio/playables/AudioPlayableStateMachine.h"
#include "core/time/TickableScheduler.h"
#include "platform/audio/MixMoment.h"

namespace Tevo::Components::Audio {

/// What the factory makes a playable from. Asset and location are there, and the location has a config.
struct AudioPlayableSetup {
  Audio::AudioAsset* Asset = nullptr;
  Audio::AudioLocation* Location = nullptr;
  /// False for a child, which its container ticks.
  bool IsTickable = true;
  /// Null leaves every source its own.
  AudioMixerGroup* MixerGroup = nullptr;
};

/// An audio asset at a location: a sample, or a container of further playables. It is made once, by the factory or a
/// location, and played again and again until it is disposed. Its clock runs in real time.
///
/// An operation that the current state does not accept changes nothing, and says so in a talkative log.
class AudioPlayable : public Utilities::Tickable::ITickable,
                      public IAudioPlayable,
                      public std::enable_shared_from_this<AudioPlayable> {
 public:
  static constexpr bool WillBleedAudioDefault = false;

  // Playing
  void Play() override;
  void Play(std::shared_ptr<Audio::PlayAudioSettings> settings) final;
  /// Not checked: a pause that cannot begin now begins with the next play.
  virtual void SetIsPaused(bool isPaused) { _stateMachine.SetIsPaused(isPaused); }
  void SetIsPausedIfAccepted(bool isPaused);
  /// Only while it plays. Returns the time that it is at.
  virtual float Seek(float newTimeCurrent);
  virtual void Refresh(bool /*isAssetChanged*/) {}

  // Ending: `Stop` for a sound that may be played again, and `FinishAndDispose` for one that will not.
  void Stop() override { Stop(true); }
  void Stop(std::shared_ptr<Audio::StopAudioSettings> settings) final;
  void Stop(bool willHonorSettings) override;
  /// For an owner that is going away, and cannot wait for a tail.
  void FinishAndDispose();

  // The steps of playing and ending, for containers and the state machine
  void Playing();
  /// Loops if the settings allow another pass, else pre-finishes.
  void LoopCheck();
  void PreFinish();
  virtual void Finish();
  /// For good. Refused while it is pre-finishing.
  virtual void Dispose();
  /// Stops, but keeps the sound of a next play that has been cued.
  virtual void EndPass() { Stop(); }
  /// Silences the current source at the loop point, or at the end of a release.
  virtual void CutAudioSource();
  /// Ends a fade-out now, and leaves the playable stopped.
  virtual void AbandonRelease();

  bool IsTickable() const override { return _isTickable; }
  void OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime, float unscaledDeltaTime,
              float unscaledDeltaTimeWhilePlaying) override;

  // State
  const AudioPlayableStateMachine& StateMachine() const { return _stateMachine; }
  const std::string& CurrentStateName() const { return _stateMachine.CurrentState()->Name; }
  bool CanPlay() const final { return _stateMachine.CanPlay(); }
  bool CanStop() const final { return _stateMachine.CanStop(); }
  bool CanPause() const { return _stateMachine.CanPause(); }
  bool CanUnpause() const { return _stateMachine.CanUnpause(); }
  bool IsPlaying() const final { return _stateMachine.IsPlaying(); }
  bool IsPaused() const { return _stateMachine.IsPaused(); }
  bool IsPrefinishing() const { return _stateMachine.IsPrefinishing(); }
  bool IsDisposed() const { return _stateMachine.IsDisposed(); }
  /// From a finish to the next play.
  bool HasFinished() const { return _hasFinished; }
  /// From a stop to the end of its release.
  bool HasStopped() const { return _hasStopped; }
  /// Stopped, and still fading out.
  virtual bool IsReleasing() const;
  /// -1 after a play.
  float TimeSinceLastStopped() const { return _timeSinceLastStopped; }
  virtual bool WillLoopAgain() const = 0;

  // Time
  /// Seconds into this pass; below 0 during a delay.
  virtual float TimeCurrent() const = 0;
  virtual void SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) = 0;
  /// Seconds since the in-point.
  virtual float TimeElapsed() const = 0;

  // What follows a sound without a gap has to be known ahead of its start: a tick comes up to a frame late.
  /// When the clock of this pass reaches that time, if that is near.
  virtual std::optional<MixMoment> MomentOf(float time) const = 0;
  /// When it ends, if that is near.
  virtual std::optional<MixMoment> EndAhead() const;
  /// Lets the sound of its next play begin at that moment. The play itself follows with the tick after it, and finds
  /// the sound under way.
  void CueAhead(const MixMoment& moment, const std::shared_ptr<Audio::PlayAudioSettings>& settings);
  /// That play will not come.
  virtual void DropCue() = 0;

  // Values
  /// 0 while it is muted.
  float Volume() const { return _volume; }
  /// While it is muted, this sets the volume that comes back.
  void SetVolume(float volume);
  float Pitch() const { return _pitch; }
  void SetPitch(float pitch);
  bool IsMuted() const { return _isMuted; }
  virtual void SetIsMuted(bool isMuted);
  /// Only a composition heeds it.
  bool IsSolo() const { return _isSolo; }
  void SetIsSolo(bool isSolo);
  /// What the source gets.
  virtual float VolumeCalculated() const { return _volume; }
  virtual float PitchCalculated() const { return _pitch; }
  virtual void RefreshVolume() = 0;
  virtual void RefreshPitch() = 0;

  // Settings. The temporary ones were given to one play or stop, and are null without.
  const std::shared_ptr<Audio::PlayAudioSettings>& PlayAudioSettings() const { return _playAudioSettingsPermanent; }
  void SetPlayAudioSettings(std::shared_ptr<Audio::PlayAudioSettings> settings);
  const std::shared_ptr<Audio::PlayAudioSettings>& PlayAudioSettingsTemporary() const {
    return _playAudioSettingsTemporary;
  }
  const Audio::PlayAudioSettings& PlayAudioSettingsActive() const;
  const std::shared_ptr<Audio::StopAudioSettings>& StopAudioSettings() const { return _stopAudioSettingsPermanent; }
  void SetStopAudioSettings(std::shared_ptr<Audio::StopAudioSettings> settings);
  const std::shared_ptr<Audio::StopAudioSettings>& StopAudioSettingsTemporary() const {
    return _stopAudioSettingsTemporary;
  }
  const Audio::StopAudioSettings& StopAudioSettingsActive() const;

  // What it is made of
  const Handle<Audio::AudioAsset>& AudioAsset() const { return _asset; }
  const Handle<Audio::AudioLocation>& AudioLocation() const { return _audioLocation; }
  const Handle<AudioMixerGroup>& AudioMixerGroupOverride() const { return _audioMixerGroupOverride; }
  /// The source that sounds for it now; may be null.
  virtual AudioSource* AudioSourceCurrent() const = 0;
  bool HasAudioSourceCurrent() const { return AudioSourceCurrent() != nullptr; }
  std::string_view AssetName() const;
  /// "Asset+Location"
  std::string Name() const;
  virtual std::string ToString() const = 0;

  // Events, each raised with this playable
  /// Off, it raises none but OnStateChanged and OnValidated.
  bool IsEventPropagationEnabled() const { return _isEventPropagationEnabled; }
  virtual void SetIsEventPropagationEnabled(bool isEnabled) { _isEventPropagationEnabled = isEnabled; }
  bool IsEventPropagatingNow() const { return _isEventPropagatingNow; }
  AudioPlayableEvent& OnStateChanged() final { return _onStateChanged; }
  AudioPlayableEvent OnValidated, OnUnloaded, OnLoaded, OnPlayed, OnLooped, OnSeeked, OnIsPauseChanged;
  AudioPlayableEvent OnIsSoloChanged, OnIsMuteChanged, OnVolumeChanged, OnPitchChanged;
  AudioPlayableEvent OnStopped, OnPreFinished, OnFinished;

  /// Loops done since the last play.
  int LoopCount = 0;
  float TimeAtLastPause = -1;
  /// Whether the sound may run on past its loop point.
  bool WillBleedAudio = WillBleedAudioDefault;

 protected:
  explicit AudioPlayable(const AudioPlayableSetup& setup);
  /// The rest of the construction, which needs the whole object: loads, registers and refreshes it.
  void Initialize(const Audio::PlayAudioSettings* playAudioSettings);

  void InvokeEvent(const AudioPlayableEvent& event);
  void LogMethodFully(std::string_view methodName, bool isSuccess, const AudioSource* audioSource) const;
  virtual void CueSound(const MixMoment& moment) = 0;

  // The state machine calls these after it has raised the state's event.
  virtual void PlayedState_OnEntry();
  virtual void PlayingState_OnEntry() {}
  virtual void LoopedState_OnEntry() = 0;
  virtual void PausedState_OnEntry() {}
  virtual void FinishedState_OnEntry();

 private:
  friend AudioPlayableStateMachine;

  void StoppedState_OnEntry();
  void PreFinishedState_OnEntry();
  void PreFinishedState_OnUpdate();
  bool HasReachedItsEnd(float unscaledDeltaTime);
  /// Passes `isAccepted` on, after a line about a refusal.
  bool Accepts(bool isAccepted, std::string_view operation, const FormatArgument& subject, int logLevel) const;
  void UnregisterTickable();

  void AudioPlayableStateMachine_OnStateChanged();
  void Asset_OnValidated();
  void AudioLocation_OnDestroyed();

  AudioPlayableEvent _onStateChanged;
  AudioPlayableStateMachine _stateMachine{*this};
  Handle<Audio::AudioAsset> _asset;
  Handle<Audio::AudioLocation> _audioLocation;
  Handle<AudioMixerGroup> _audioMixerGroupOverride;
  std::shared_ptr<Audio::PlayAudioSettings> _playAudioSettingsPermanent, _playAudioSettingsTemporary;
  std::shared_ptr<Audio::StopAudioSettings> _stopAudioSettingsPermanent, _stopAudioSettingsTemporary;

  float _volume = 1;
  float _pitch = 1;
  std::optional<float> _volumeAtLastMute;
  float _timeSinceLastStopped = -1;
  bool _isTickable;
  bool _isSolo = false;
  bool _isMuted = false;
  bool _hasFinished = false;
  bool _hasStopped = false;
  bool _isEventPropagationEnabled = true;
  bool _isEventPropagatingNow = true;
};

}  // namespace Tevo::Components::Audio
