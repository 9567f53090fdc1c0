#pragma once

#include <vector>

#include "audio/playables/IAudioPlayable.h"

namespace Tevo::Components::Audio {

/// Several playables of one asset, so that a sound can overlap itself. A play starts the first that is free, and does
/// nothing when none is; a stop is for all.
class AudioPlayableBatch : public IAudioPlayable, public Listener {
 public:
  static constexpr int NoIndex = -1;

  /// It has fewer members when the location runs out of sources. They live as long as the location does.
  AudioPlayableBatch(AudioLocation& audioLocation, AudioAsset* audioAsset, int audioPlayablesCount);

  int AudioPlayablesCount() const { return static_cast<int>(_audioPlayables.size()); }
  int AudioPlayablesPlayingCount() const;

  /// Raised with the member whose state has changed.
  AudioPlayableEvent& OnStateChanged() override { return _onStateChanged; }
  void Play() override;
  void Play(std::shared_ptr<PlayAudioSettings> settings) override;
  void Stop() override { Stop(true); }
  void Stop(std::shared_ptr<StopAudioSettings> settings) override;
  void Stop(bool willHonorSettings) override;
  bool CanPlay() const override { return FirstFreeIndex() != NoIndex; }
  bool CanStop() const override;
  bool IsPlaying() const override { return AudioPlayablesPlayingCount() > 0; }

 private:
  int FirstFreeIndex() const;
  /// The member that is to play now, or null.
  AudioPlayable* TakeNext();
  /// A variation goes on choosing from the child that the one before it is playing.
  void SynchAudioPlayableWithLastPlayed(int nextIndex, int previousIndex);
  void AudioPlayable_OnStateChanged(AudioPlayable* member) { _onStateChanged.Raise(member); }

  AudioPlayableEvent _onStateChanged;
  std::vector<std::shared_ptr<AudioPlayable>> _audioPlayables;
  int _lastPlayedIndex = NoIndex;
};

}  // namespace Tevo::Components::Audio
