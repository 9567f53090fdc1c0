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
  std::optional<MixMoment> EndAhead() const override;

  void SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) override;
  std::string ToString() const override;

 private:
  AudioPlayable* Leader() const override { return AudioPlayableFirst(); }
  void PlayingState_OnEntry() override;
  void LoopedState_OnEntry() override;
  /// When this pass ends, if that is near.
  std::optional<MixMoment> EndOfPass() const;
  /// A child that is longer than the loop plays on into the next pass, and then all are left alone.
  bool RingsOn() const;
  void CueFirst(const MixMoment& moment) override;
  void CueNext() override;
  void AudioPlayable_OnIsSoloChanged(AudioPlayable* child) override;
  void AudioPlayableChild_OnPreFinished(AudioPlayable* child) override;
};

}  // namespace Tevo::Components::Audio
