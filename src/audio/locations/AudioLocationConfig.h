#pragma once

#include "audio/AudioConstants.h"
#include "audio/ValidatedAsset.h"
#include "audio/settings/AudioFilterSettings.h"
#include "platform/audio/AudioSource.h"

namespace Tevo::Components::Audio {

/// All but `_Custom` overwrite pan, blend, doppler level, spread and rolloff.
enum class AudioDimension { _1D = 0, _2D = 1, _3D = 2, _Custom = 3 };

/// Whether a location's playables follow the manager's pause.
enum class PauseBehavior { AutoPause = 0, NoAutoPause = 1 };

/// How many sources a location has, and how they sound.
class AudioLocationConfig : public ValidatedAsset {
 public:
  static void Describe(TypeBuilder<AudioLocationConfig>& type);

  void Apply(AudioSourceWrapper& wrapper);
  void OnChanged() override;
  void SoftReset();
  std::string ToString() const override;

  Handle<Platform::AudioMixerGroup> AudioMixerGroup;
  /// Every sample keeps a source for its life, so this is how many samples there can be, playing or not.
  int MaxConcurrentAudio = AudioConstants::MaxConcurrentAudio.Default;
  /// Not given to the sources: the mix drops none.
  int Priority = AudioConstants::Priority.Default;
  Audio::AudioDimension AudioDimension = Audio::AudioDimension::_2D;
  float StereoPan = AudioConstants::StereoPan.Default;
  float SpatialBlend = AudioConstants::SpatialBlend.Default;
  float DopperLevel = AudioConstants::DopplerLevel.Default;
  float Spread = AudioConstants::Spread.Default;
  AudioRolloff VolumeRolloff = AudioRolloff::Logarithmic;
  float MinDistance = AudioConstants::MinDistance.Default;
  float MaxDistance = AudioConstants::MaxDistance.Default;
  Audio::PauseBehavior PauseBehavior = Audio::PauseBehavior::AutoPause;
  Audio::AudioFilterSettings AudioFilterSettings;

 private:
  void ApplyPreset(float spatialBlend);
};

/// Names the config of the location that sounds have when they are given none.
class AudioLibrary : public ValidatedAsset {
 public:
  static void Describe(TypeBuilder<AudioLibrary>& type);

  void OnChanged() override { RaiseIfEdited(); }

  Handle<AudioLocationConfig> DefaultAudioLocationConfig;
};

}  // namespace Tevo::Components::Audio
