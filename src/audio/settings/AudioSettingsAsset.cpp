/*
 * Registers the settings assets' fields and passes a change on to the record inside, which limits
 * its own values. The base class reaches that record through Settings(), so OnChanged serves the
 * play and stop assets alike.
 */
#include "audio/settings/AudioSettingsAsset.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioSettingsAsset::Describe(TypeBuilder<AudioSettingsAsset>& type) { type.Base<ValidatedAsset>(); }

void AudioSettingsAsset::OnChanged() {
  RaiseIfEdited();
  Settings().OnChanged();
}

void PlayAudioSettingsAsset::Describe(TypeBuilder<PlayAudioSettingsAsset>& type) {
  type.Base<AudioSettingsAsset>();
  type.Field("PlayAudioSettings", &PlayAudioSettingsAsset::PlayAudioSettings);
}

void StopAudioSettingsAsset::Describe(TypeBuilder<StopAudioSettingsAsset>& type) {
  type.Base<AudioSettingsAsset>();
  type.Field("StopAudioSettings", &StopAudioSettingsAsset::StopAudioSettings);
}

}  // namespace Tevo::Components::Audio
