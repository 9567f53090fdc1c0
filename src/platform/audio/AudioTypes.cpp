/*
 * Makes the audio enum, clip, source, listener, mixer types and the six filters known to the type
 * system, all in one call; a type left out of these lists is not registered from here.
 */
#include "platform/audio/AudioTypes.h"

#include "platform/audio/AudioFilters.h"
#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void RegisterAudioTypes() {
  RegisterEnum<AudioRolloff>(
      {{"Logarithmic", AudioRolloff::Logarithmic}, {"Linear", AudioRolloff::Linear}, {"Custom", AudioRolloff::Custom}});
  RegisterAll<AudioClip, AudioSource, AudioListener>();
  RegisterAll<AudioMixer, AudioMixerGroup, AudioMixerSnapshot>();
  RegisterAll<AudioChorusFilter, AudioDistortionFilter, AudioEchoFilter, AudioHighPassFilter, AudioLowPassFilter,
              AudioReverbFilter>();
}

}  // namespace Platform
