/*
 * Enters listeners into the audio world's list in the order they are enabled. Disabling removes
 * the entry, so one that is enabled again moves to the back.
 */
#include "platform/audio/AudioListener.h"

#include "platform/audio/mixing/AudioWorld.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void AudioListener::Describe(TypeBuilder<AudioListener>& type) {
  type.Base<Component>();
  type.Field("SpeedOfSound", &AudioListener::SpeedOfSound);
}

void AudioListener::HandleEnable() { ModuleOf<AudioWorld>().Listeners.push_back(this); }

void AudioListener::HandleDisable() { std::erase(ModuleOf<AudioWorld>().Listeners, this); }

}  // namespace Platform
