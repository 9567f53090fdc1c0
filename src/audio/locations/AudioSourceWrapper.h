#pragma once

#include <string>

#include "audio/fwd.h"
#include "platform/objects/Handle.h"

namespace Tevo::Components::Audio {

/// One source of a location's pool.
class AudioSourceWrapper {
 public:
  explicit AudioSourceWrapper(Platform::AudioSource* audioSource);

  Platform::AudioSource* AudioSource() const;
  Platform::AudioMixerGroup* AudioMixerGroup() const;
  /// Refused with an error while it is locked.
  void SetAudioMixerGroup(Platform::AudioMixerGroup* group);
  std::string ToString() const;

  bool IsUsed = false;
  /// A sample has a group of its own, which the location's config must leave alone.
  bool AudioMixerGroupIsLocked = false;

 private:
  Handle<Platform::AudioSource> _audioSource;
};

}  // namespace Tevo::Components::Audio
