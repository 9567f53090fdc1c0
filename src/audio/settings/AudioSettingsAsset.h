/*
 * Wraps a play or stop record in an asset. The base class handles changes and resets, and each
 * subclass only says which record it holds.
 */
#pragma once

#include "audio/ValidatedAsset.h"
#include "audio/settings/AudioSettings.h"

namespace Tevo::Components::Audio {

/// Settings that several triggers share.
class AudioSettingsAsset : public ValidatedAsset {
 public:
  static void Describe(TypeBuilder<AudioSettingsAsset>& type);

  void OnChanged() override;
  // Resets the record in place, so everyone who holds its pointer sees the defaults.
  void SoftReset() { Settings().SoftReset(); }

 private:
  virtual AudioSettings& Settings() = 0;
};

class PlayAudioSettingsAsset : public AudioSettingsAsset {
 public:
  static void Describe(TypeBuilder<PlayAudioSettingsAsset>& type);

  // Must not be null, because Settings() dereferences it unchecked.
  std::shared_ptr<Audio::PlayAudioSettings> PlayAudioSettings = std::make_shared<Audio::PlayAudioSettings>();

 private:
  AudioSettings& Settings() override { return *PlayAudioSettings; }
};

class StopAudioSettingsAsset : public AudioSettingsAsset {
 public:
  static void Describe(TypeBuilder<StopAudioSettingsAsset>& type);

  std::shared_ptr<Audio::StopAudioSettings> StopAudioSettings = std::make_shared<Audio::StopAudioSettings>();

 private:
  AudioSettings& Settings() override { return *StopAudioSettings; }
};

}  // namespace Tevo::Components::Audio
