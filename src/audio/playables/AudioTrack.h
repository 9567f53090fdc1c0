#pragma once

#include "audio/playables/AudioContainer.h"

namespace Tevo::Components::Audio {

/// Plays its children one after another. Every play and every loop begins with the first.
class AudioTrack : public AudioSelector {
 public:
  using AudioSelector::AudioSelector;

  /// Kept inside the list.
  void SetAudioPlayableCurrentIndex(int index);
  Children AudioPlayablesActive() const override;

  /// Stops the current child and goes to another; throws InvalidOperationError for the current one. Unless the stopped
  /// child loops, the end of its release moves the track on once more.
  void SkipTo(int nextAudioPlayableIndex);
  void SkipNext() { SkipTo(_audioPlayableCurrentIndex + 1); }
  void SkipPrevious();

  using AudioSelector::Play;
  using AudioSelector::Stop;
  void Play() override;
  /// Never fades.
  void Stop(bool willHonorSettings) override;
  void SetIsPaused(bool isPaused) override;
  void Finish() override;
  std::optional<MixMoment> EndAhead() const override;
  std::string ToString() const override;

  /// With a child, after the track has dealt with its finish.
  AudioPlayableEvent OnChildFinishComplete;

 private:
  bool CanBeHeard() const override { return HasAudioSourceCurrent(); }
  void PlayedState_OnEntry() override;
  void PlayingState_OnEntry() override;
  void LoopedState_OnEntry() override;
  void CueFirst(const MixMoment& moment) override;
  void CueNext() override;
  void AudioPlayableChild_OnPreFinished(AudioPlayable* child) override;
  void AudioPlayableChild_OnFinished(AudioPlayable* child) override;
};

}  // namespace Tevo::Components::Audio
