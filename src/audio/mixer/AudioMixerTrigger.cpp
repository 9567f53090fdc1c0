/*
 * Turns the stored mute switches and volumes into decibels and writes them to the mixer. Refresh
 * is the one place that does so, and it writes all three parameters whichever value has changed.
 */
#include "audio/mixer/AudioMixerTrigger.h"

#include "audio/AudioConstants.h"
#include "platform/audio/AudioMixer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioMixerTrigger::Describe(TypeBuilder<AudioMixerTrigger>& type) {
  type.Base<Component>();
  type.Field("_audioMixer", &AudioMixerTrigger::_audioMixer);
  type.Field("_masterIsMuted", &AudioMixerTrigger::_masterIsMuted);
  type.Field("_masterVolume", &AudioMixerTrigger::_masterVolume);
  type.Field("_sfxIsMuted", &AudioMixerTrigger::_sfxIsMuted);
  type.Field("_sfxVolume", &AudioMixerTrigger::_sfxVolume);
  type.Field("_musicIsMuted", &AudioMixerTrigger::_musicIsMuted);
  type.Field("_musicVolume", &AudioMixerTrigger::_musicVolume);
  type.Operation("SetMasterIsMuted", &AudioMixerTrigger::SetMasterIsMuted);
  type.Operation("SetMasterVolume", &AudioMixerTrigger::SetMasterVolume);
  type.Operation("SetSFXIsMuted", &AudioMixerTrigger::SetSFXIsMuted);
  type.Operation("SetSFXVolume", &AudioMixerTrigger::SetSFXVolume);
  type.Operation("SetMusicIsMuted", &AudioMixerTrigger::SetMusicIsMuted);
  type.Operation("SetMusicVolume", &AudioMixerTrigger::SetMusicVolume);
}

// The mixer is dereferenced unchecked, so it must be assigned before a setter is called or a field
// is edited.
void AudioMixerTrigger::Refresh() {
  // Muting sends 0 in place of the volume but leaves the stored one alone. A volume of 0.6 is
  // written as the level for 0 while muted, and as that for 0.6 again afterwards.
  const auto write = [this](std::string_view parameter, bool isMuted, float volume) {
    _audioMixer->SetParameter(parameter, AudioConstants::ConvertVolumeToDB(isMuted ? 0 : volume));
  };
  write("MasterVolume", _masterIsMuted, _masterVolume);
  write("SFXVolume", _sfxIsMuted, _sfxVolume);
  write("MusicVolume", _musicIsMuted, _musicVolume);
}

}  // namespace Tevo::Components::Audio
