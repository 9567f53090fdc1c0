#pragma once

#include <vector>

#include "audio/playables/AudioContainer.h"

namespace Tevo::Components::Audio {

class AudioVariationAsset;

/// Plays one child each time, chosen by its asset's rule, so that a sound that comes often is not always the same.
class AudioVariation : public AudioSelector {
 public:
  using AudioSelector::AudioSelector;

  Audio::AudioVariationAsset* AudioVariationAsset() const;
  /// The next choice goes on from there.
  void OverrideAudioPlayableCurrentIndex(int index) { _audioPlayableCurrentIndex = index; }
  void ChooseNext();

  using AudioSelector::Stop;
  /// Fades as the current child does.
  void Stop(bool willHonorSettings) override;
  bool IsReleasing() const override;
  void SetIsPaused(bool isPaused) override;
  /// A changed asset also makes it forget its choices.
  void Refresh(bool isAssetChanged) override;
  /// It never enters the looped state: when its asset loops, the end of one child starts the next.
  bool WillLoopAgain() const override { return false; }
  std::optional<MixMoment> EndAhead() const override;
  std::string ToString() const override;

 private:
  void PlayingState_OnEntry() override;
  void AudioPlayableChild_OnPreFinished(AudioPlayable* child) override;
  void CueFirst(const MixMoment& moment) override;
  void Choose();
  int NextIndex() const;
  int ChooseAnyWithoutRepeatAny() const;
  int ChooseAnyWithoutRepeatPrevious() const;

  /// Emptied whenever it has as many entries as there are children.
  std::vector<int> _audioPlayableCurrentIndexesTaken;
  int _audioPlayableCurrentIndexPrevious = -1;
  bool _hasPlayedSinceReset = false;
  /// The next play's child was chosen when its sound was cued.
  bool _hasChosen = false;
};

}  // namespace Tevo::Components::Audio
