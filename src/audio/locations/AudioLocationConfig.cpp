/*
 * Holds the sound settings of a location and copies them onto its sources. OnChanged brings the
 * fields into line: the chosen dimension rewrites the spatial ones, the far distance is bounded
 * and the filter settings check themselves. SoftReset puts defaults in place and then goes through
 * OnChanged as well. Apply checks none of this and writes the fields to a source as they stand.
 */
#include "audio/locations/AudioLocationConfig.h"

#include "audio/AudioLog.h"
#include "audio/locations/AudioSourceWrapper.h"
#include "core/errors/Exceptions.h"
#include "core/reflection/ToStringObject.h"
#include "platform/audio/AudioMixer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioLocationConfig::Describe(TypeBuilder<AudioLocationConfig>& type) {
  type.Base<ValidatedAsset>();
  type.Field("AudioMixerGroup", &AudioLocationConfig::AudioMixerGroup);
  type.Field("MaxConcurrentAudio", &AudioLocationConfig::MaxConcurrentAudio);
  type.Field("Priority", &AudioLocationConfig::Priority);
  type.Field("AudioDimension", &AudioLocationConfig::AudioDimension);
  type.Field("StereoPan", &AudioLocationConfig::StereoPan);
  type.Field("SpatialBlend", &AudioLocationConfig::SpatialBlend);
  type.Field("DopperLevel", &AudioLocationConfig::DopperLevel);
  type.Field("Spread", &AudioLocationConfig::Spread);
  type.Field("VolumeRolloff", &AudioLocationConfig::VolumeRolloff);
  type.Field("MinDistance", &AudioLocationConfig::MinDistance);
  type.Field("MaxDistance", &AudioLocationConfig::MaxDistance);
  type.Field("PauseBehavior", &AudioLocationConfig::PauseBehavior);
  type.Field("AudioFilterSettings", &AudioLocationConfig::AudioFilterSettings);
}

void AudioLocationConfig::Apply(AudioSourceWrapper& wrapper) {
  // On a locked wrapper the setter would only log an error, so the group is left alone without
  // calling it.
  if (!wrapper.AudioMixerGroupIsLocked) wrapper.SetAudioMixerGroup(AudioMixerGroup);
  AudioSource& source = *wrapper.AudioSource();
  source.PlaysOnWake = false;
  source.BypassesReverbZones = true;
  source.StereoPan = StereoPan;
  source.SpatialBlend = SpatialBlend;
  source.DopplerLevel = DopperLevel;
  source.Spread = Spread;
  source.Rolloff = VolumeRolloff;
  source.MinDistance = MinDistance;
  source.MaxDistance = MaxDistance;
  AudioFilterSettings.Apply(source);
}

void AudioLocationConfig::OnChanged() {
  // With _2D, a SpatialBlend of 0.7 set by hand is replaced by the default; with _Custom it stays
  // 0.7.
  switch (AudioDimension) {
    case AudioDimension::_1D:
    case AudioDimension::_2D: ApplyPreset(AudioConstants::SpatialBlend.Default); break;
    case AudioDimension::_3D: ApplyPreset(AudioConstants::SpatialBlendDefault3D); break;
    case AudioDimension::_Custom: break;
    default: Utilities::Exceptions::SwitchDefaultException::Throw(AudioDimension);
  }
  // Done for _Custom too. A MinDistance of 10 with a MaxDistance of 4 gives a MaxDistance of 10.
  MaxDistance = Clamp(MaxDistance, MinDistance, AudioConstants::MaxDistance.Max);
  AudioFilterSettings.OnValidate();
  RaiseIfEdited();
  // A missing group is logged, not thrown, and the changes above have already taken effect.
  if (!IsGUIChanged() && !AudioMixerGroup)
    Log::Audio.LogErrorFormat(this, "{0}.Apply() AudioMixerGroup cannot be={1}. Set via inspector now.", Name(),
                              AudioMixerGroup);
}

// MinDistance and MaxDistance belong to no preset and keep their values.
void AudioLocationConfig::ApplyPreset(float spatialBlend) {
  StereoPan = AudioConstants::StereoPan.Default;
  SpatialBlend = spatialBlend;
  DopperLevel = AudioConstants::DopplerLevel.Default;
  Spread = AudioConstants::Spread.Default;
  VolumeRolloff = AudioRolloff::Logarithmic;
}

// The mixer group and MinDistance survive a reset. The dimension has to be set before OnChanged,
// which derives pan, blend, doppler level, spread and rolloff from it.
void AudioLocationConfig::SoftReset() {
  AudioFilterSettings.Reset();
  PauseBehavior = Audio::PauseBehavior::AutoPause;
  MaxConcurrentAudio = AudioConstants::MaxConcurrentAudio.Default;
  Priority = AudioConstants::Priority.Default;
  AudioDimension = Audio::AudioDimension::_2D;
  OnChanged();
}

std::string AudioLocationConfig::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("Name", Name())
      .AddMember("AudioMixerGroup", AudioMixerGroup)
      .ToString();
}

void AudioLibrary::Describe(TypeBuilder<AudioLibrary>& type) {
  type.Base<ValidatedAsset>();
  type.Field("_defaultAudioLocationConfig", &AudioLibrary::DefaultAudioLocationConfig);
}

}  // namespace Tevo::Components::Audio
