#pragma once

#include "audio/playables/AudioContainer.h"

namespace Tevo::Components::Audio {

/// Plays all its children at once, as the layers of a piece of music. Its clock is the first child's. At most one child
/// is solo, and mutes the others.
class AudioComposition : public AudioContainer {
 public:
  using AudioContainer::AudioContainer;

  AudioPlayable* AudioPlayableFirst() const { return ChildAt(0); }

  using AudioContainer::Play;
  using AudioContainer::Stop;
  void Play() override;
  /// Never fades.
  void Stop(bool willHonorSettings) override;
  void SetIsPaused(bool isPaused) override;
  float Seek(float newTimeCurrent) override;

  /// -1 without children.
  float TimeCurrent() const override;
  void SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) override;
  AudioSource* AudioSourceCurrent() const override;
  std::string ToString() const override;

 private:
  void PlayingState_OnEntry() override;
  void LoopedState_OnEntry() override;
  void AudioPlayable_OnIsSoloChanged(AudioPlayable* child) override;
  void AudioPlayableChild_OnPreFinished(AudioPlayable* child) override;
};

}  // namespace Tevo::Components::Audio
