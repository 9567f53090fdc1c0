#pragma once

#include <vector>

#include "audio/assets/AudioAsset.h"
#include "audio/settings/AudioSettings.h"

namespace Tevo::Components::Audio {

/// Written as the asset alone, or with its other fields.
struct AudioAssetEntry {
  static void Describe(TypeBuilder<AudioAssetEntry>& type);

  Handle<Audio::AudioAsset> AudioAsset;
  /// Missing for the location's own.
  Handle<Platform::AudioMixerGroup> AudioMixerGroup;
  /// Lets the child's tail sound past its loop point.
  bool WillBleedAudio = false;
};

/// An asset that is made of others, and whose times follow theirs.
class AudioContainerAsset : public AudioAsset {
 public:
  static void Describe(TypeBuilder<AudioContainerAsset>& type);

  bool IsInterruptible() const override { return false; }
  int AudioSourceCountRequired() const override;
  void OnChanged() override;
  void SoftReset() override;
  /// Call it with true after changing the entries: the asset is checked, and its playables are built anew.
  void SetAreAudioAssetEntriesChanged(bool areChanged);

  std::vector<AudioAssetEntry> AudioAssetEntries;
  Common::NumericIntToggle Loop = NewLoopToggle();

 protected:
  using Time = float AudioAssetInfo::*;

  /// Sets one of its times to the sum of the children's, or to the longest of theirs and `atLeast`.
  void TakeSum(Time time);
  void TakeLongest(Time time, float atLeast);

 private:
  void HandleLoad() override;
  void SetMetaLoopPointValueDuringChange() override {}
  /// The last step of a check.
  virtual void TakeTimesOfChildren() = 0;
  void UpdateLoopPointSummary(int musicMetaIsEnabledCount);
  void ChildAudioAsset_OnValidated() { SetAreAudioAssetEntriesChanged(true); }
};

/// Its children play together. A check takes its loop point from the times that the check before has found, so a new
/// playable checks it once more.
class AudioCompositionAsset : public AudioContainerAsset {
 public:
  static AudioCompositionAsset* CreateAudioCompositionAsset(const std::vector<AudioAsset*>& children);

  bool IsSupportedWillBleedAudio() const override { return false; }

 private:
  void TakeTimesOfChildren() override;
};

/// Its children play one after another.
class AudioTrackAsset : public AudioContainerAsset {
 public:
  static AudioTrackAsset* CreateAudioTrackAsset(const std::vector<AudioAsset*>& children);

  std::string ToString() const override;

 private:
  void TakeTimesOfChildren() override;
};

enum class VariationType {
  ChooseNext = 0,  ///< In order, and then the last one for good.
  ChooseNextWrap = 1,
  ChooseAny = 2,
  ChooseAnyWithoutRepeatAny = 3,  ///< Every child once before any comes again.
  ChooseAnyWithoutRepeatPrevious = 4,
};

/// One of its children plays each time. Its times only ever grow.
class AudioVariationAsset : public AudioContainerAsset {
 public:
  static void Describe(TypeBuilder<AudioVariationAsset>& type);
  static AudioVariationAsset* CreateAudioVariationAsset(const std::vector<AudioAsset*>& children,
                                                        Audio::VariationType variationType);

  bool IsVariationTypeRandom() const { return static_cast<unsigned>(VariationType) > 1; }
  void SoftReset() override;

  Audio::VariationType VariationType = Audio::VariationType::ChooseAnyWithoutRepeatPrevious;

 private:
  void TakeTimesOfChildren() override;
};

}  // namespace Tevo::Components::Audio
