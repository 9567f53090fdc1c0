#pragma once

#include <vector>

#include "audio/playables/AudioPlayable.h"

namespace Tevo::Components::Audio {

struct AudioAssetEntry;

/// A playable whose sound is made by its children, one for each entry of its asset. It owns and ticks them, and its
/// volume and pitch multiply theirs.
class AudioContainer : public AudioPlayable {
 public:
  using Children = std::vector<std::shared_ptr<AudioPlayable>>;

  template <class T>
  static std::shared_ptr<T> Create(const AudioPlayableSetup& setup) {
    const auto container = std::make_shared<T>(setup);
    container->Initialize();
    return container;
  }
  explicit AudioContainer(const AudioPlayableSetup& setup) : AudioPlayable(setup) {}

  Audio::AudioContainerAsset* AudioContainerAsset() const;
  const Children& AudioPlayables() const { return _audioPlayables; }
  /// The children that a pause concerns.
  virtual Children AudioPlayablesActive() const;

  using AudioPlayable::Play;
  void Play() override;
  /// Disposes the children too, also when the rest is refused.
  void Dispose() override;
  void AbandonRelease() override;
  /// A changed asset builds the children anew.
  void Refresh(bool isAssetChanged) override;
  void OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime, float unscaledDeltaTime,
              float unscaledDeltaTimeWhilePlaying) override;
  bool WillLoopAgain() const override;
  /// -1 without children, as are the volume and pitch of a selector.
  float TimeCurrent() const override;
  float TimeElapsed() const override { return TimeCurrent(); }
  std::optional<MixMoment> MomentOf(float time) const override;
  void DropCue() override;
  AudioSource* AudioSourceCurrent() const override;
  void CutAudioSource() override;

  void SetIsMuted(bool isMuted) override;
  void SetIsEventPropagationEnabled(bool isEnabled) override;
  void RefreshVolume() override;
  void RefreshPitch() override;

  /// Each is raised with the child.
  AudioPlayableEvent OnChildPlayed, OnChildLooped, OnChildPreFinished, OnChildFinished;

 protected:
  /// The child whose clock and source are also the container's own; null without children.
  virtual AudioPlayable* Leader() const = 0;
  void PausedState_OnEntry() override { DropCue(); }
  /// Those of its children that its own next play begins with.
  void CueSound(const MixMoment& moment) override;
  virtual void CueFirst(const MixMoment& moment) = 0;
  /// Called while it plays, for what follows within it.
  virtual void CueNext() {}
  /// Null for an index outside the list.
  AudioPlayable* ChildAt(int index) const;
  int ChildCount() const { return static_cast<int>(_audioPlayables.size()); }
  /// With the temporary settings, if there are any.
  void PlayChild(AudioPlayable& child);

  void LoopedState_OnEntry() override;
  virtual void AudioPlayable_OnIsSoloChanged(AudioPlayable* /*child*/) {}
  virtual void AudioPlayableChild_OnPreFinished(AudioPlayable* child);
  virtual void AudioPlayableChild_OnFinished(AudioPlayable* child);

 private:
  void Initialize();
  void AddChild(const AudioAssetEntry& entry);
  void DisposeChildren();
  void SetListening(AudioPlayable& child, bool listens);
  void AudioPlayableChild_OnPlayed(AudioPlayable* child);
  void AudioPlayableChild_OnLooped(AudioPlayable* child) { OnChildLooped.Raise(child); }

  Children _audioPlayables;
};

/// A container that sounds through one child at a time.
class AudioSelector : public AudioContainer {
 public:
  using AudioContainer::AudioContainer;

  int AudioPlayableCurrentIndex() const { return _audioPlayableCurrentIndex; }
  AudioPlayable* AudioPlayableCurrent() const { return ChildAt(_audioPlayableCurrentIndex); }
  bool HasAudioPlayableCurrent() const { return AudioPlayableCurrent() != nullptr; }

  void SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) override;
  float Seek(float newTimeCurrent) override;
  float VolumeCalculated() const override;
  float PitchCalculated() const override;

 protected:
  AudioPlayable* Leader() const override { return AudioPlayableCurrent(); }
  /// Whether the current child's values count.
  virtual bool CanBeHeard() const { return HasAudioPlayableCurrent(); }

  int _audioPlayableCurrentIndex = 0;
};

}  // namespace Tevo::Components::Audio
