#pragma once

#include <memory>

#include "audio/fwd.h"

/// Turns an audio asset into a playable of its kind. Both give null, with an error line, without an asset or a
/// location. Only a sample heeds the source and the settings; without a source it takes one of the location's.
namespace Tevo::Components::Audio::AudioPlayableFactory {

std::shared_ptr<AudioPlayable> CreateNewAudioPlayable(AudioAsset* audioAsset, AudioLocation* audioLocation,
                                                      AudioSource* audioSource, bool isTickable,
                                                      AudioMixerGroup* audioMixerGroup,
                                                      const PlayAudioSettings* playAudioSettings);

/// One that is found is returned as it is, and may be the child of a container.
std::shared_ptr<AudioPlayable> FindOrCreateNewAudioPlayable(AudioAsset* audioAsset, AudioLocation* audioLocation,
                                                            AudioSource* audioSource, bool isTickable,
                                                            AudioMixerGroup* audioMixerGroup,
                                                            const PlayAudioSettings* playAudioSettings);

}  // namespace Tevo::Components::Audio::AudioPlayableFactory
