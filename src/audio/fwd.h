/*
 * Declares the audio classes by name only, so that headers can use pointers and references to them
 * without including their definitions.
 */
#pragma once

#include "core/fwd.h"
#include "platform/audio/fwd.h"

namespace Tevo::Components::Audio {

class AudioAsset;
class AudioContainerAsset;
class AudioLocation;
class AudioLocationConfig;
class AudioMixerTrigger;
class AudioPlayable;
class AudioSample;
class AudioSampleAsset;
class AudioSettingsAsset;
class AudioSnapshotsTrigger;
class AudioSourceWrapper;
class PlayAudioSettings;
class StopAudioSettings;

}  // namespace Tevo::Components::Audio
