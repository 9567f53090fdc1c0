/*
 * Forward declarations of the audio classes, for headers that need no full definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

class AudioClip;
class AudioFilter;
class AudioHighPassFilter;
class AudioListener;
class AudioMixer;
class AudioMixerGroup;
class AudioMixerSnapshot;
class AudioSource;

}  // namespace Platform
