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
  float TimeElapsed() const override { return TimeCurrent(); }

  void SetIsMuted(bool isMuted) override;
  void SetIsEventPropagationEnabled(bool isEnabled) override;
  void RefreshVolume() override;
  void RefreshPitch() override;

  /// Each is raised with the child.
  AudioPlayableEvent OnChildPlayed, OnChildLooped, OnChildPreFinished, OnChildFinished;

 protected:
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

/// A container that sounds through one child at a time. Without one its time, volume and pitch are -1.
class AudioSelector : public AudioContainer {
 public:
  using AudioContainer::AudioContainer;

  int AudioPlayableCurrentIndex() const { return _audioPlayableCurrentIndex; }
  AudioPlayable* AudioPlayableCurrent() const { return ChildAt(_audioPlayableCurrentIndex); }
  bool HasAudioPlayableCurrent() const { return AudioPlayableCurrent() != nullptr; }

  float TimeCurrent() const override;
  void SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) override;
  float Seek(float newTimeCurrent) override;
  AudioSource* AudioSourceCurrent() const override;
  float VolumeCalculated() const override;
  float PitchCalculated() const override;

 protected:
  /// Whether the current child's values count.
  virtual bool CanBeHeard() const { return HasAudioPlayableCurrent(); }

  int _audioPlayableCurrentIndex = 0;
};

}  // namespace Tevo::Components::Audio
