/*
 * Wraps one audio source and guards its mixer group with a lock, which the setter checks and the
 * getter ignores, reading straight from the source.
 */
#include "audio/locations/AudioSourceWrapper.h"

#include "audio/AudioLog.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"

namespace Tevo::Components::Audio {

AudioSourceWrapper::AudioSourceWrapper(Platform::AudioSource* audioSource) : _audioSource(audioSource) {
  // The lock is still open at this point, so this goes through and clears any group the source
  // came with.
  SetAudioMixerGroup(nullptr);
}

AudioSource* AudioSourceWrapper::AudioSource() const { return _audioSource; }

AudioMixerGroup* AudioSourceWrapper::AudioMixerGroup() const { return _audioSource->OutputGroup; }

void AudioSourceWrapper::SetAudioMixerGroup(Platform::AudioMixerGroup* group) {
  if (AudioMixerGroupIsLocked)
    return Log::Audio.LogErrorFormat(
        "{0}.AudioMixerGroup cannot be set. Check 'if(AudioMixerGroupIsLocked)' beforehand.", *this);
  _audioSource->OutputGroup = group;
}

std::string AudioSourceWrapper::ToString() const { return ClassOf(*this).ToString(); }

}  // namespace Tevo::Components::Audio
