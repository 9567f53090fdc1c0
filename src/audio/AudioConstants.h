#pragma once

#include <string>

#include "audio/fwd.h"
#include "platform/maths/Scalar.h"

/// The ranges and defaults of the audio engine. Times are in seconds, volumes are gains, pitches are factors of speed.
namespace Tevo::Components::Audio::AudioConstants {

/// Both ends are allowed.
template <class T>
struct Range {
  constexpr void Limit(T& value) const { value = Clamp(value, Min, Max); }
  constexpr T Limited(T value) const { return Clamp(value, Min, Max); }

  T Min, Default, Max;
};

inline constexpr int LogLevelAlways = 0;
inline constexpr int LogLevelCommon = 1;
inline constexpr int LogLevelMedium = 2;
inline constexpr int LogLevelRare = 3;
/// Of an operation that a playable's state does not accept.
inline constexpr int LogLevelStateConflict = 2;

inline constexpr int UnsetInt = -1;
inline constexpr int LoopCountInfinite = -1;

// Playing and stopping
inline constexpr Range<float> Volume{0, 1, 1};
inline constexpr Range<float> Pitch{0.1f, 1, 10};
inline constexpr Range<int> LoopCount{-1, LoopCountInfinite, 10};
inline constexpr Range<float> DelayBeforePlay{0, 0, 10};
inline constexpr Range<float> DelayBeforeLoop{-10, 0, 10};
inline constexpr Range<float> Release{0, 0, 2};
/// A source is never put nearer to the end of its clip than this.
inline constexpr float TimeCurrentOffsetFromMax = 0.01f;

/// How long before its start the mix is told of a sound that must follow another without a gap. A frame that takes
/// longer delays it.
inline constexpr float CueAheadSeconds = 0.1f;

// Envelopes and music
inline constexpr float VolumeAttackDefault = 0.01f;
inline constexpr float VolumeDecayDefault = 0.1f;
inline constexpr float PitchAttackMaxAdvisable = 0.5f;
inline constexpr Range<int> TimeSignatureLower{1, 4, 16};
inline constexpr Range<int> TimeSignatureUpper{1, 4, 16};
inline constexpr Range<float> BPM{1, 120, 200};
inline constexpr int BarsMin = 1;
inline constexpr int BarsDefault = 4;

// Locations
inline constexpr Range<int> MaxConcurrentAudio{1, 2, 32};
inline constexpr Range<int> Priority{0, 128, 257};
inline constexpr Range<float> StereoPan{-1, 0, 1};
inline constexpr Range<float> SpatialBlend{0, 0, 1};
inline constexpr float SpatialBlendDefault3D = 0.9f;
inline constexpr Range<float> DopplerLevel{0, 1, 5};
inline constexpr Range<float> Spread{0, 100, 360};
inline constexpr Range<float> MinDistance{0.1f, 0.1f, 495};
inline constexpr Range<float> MaxDistance{0, 100, 50000};

inline constexpr Range<float> SnapshotIntensity{0, 1, 1};

/// Evenly: 1 is 0 dB, 0.5 is -40 dB and 0 is -80 dB.
constexpr float ConvertVolumeToDB(float volume) { return volume * 80 - 80; }

/// "Sample", "Track" and so on.
std::string GetAudioAssetShortName(const AudioAsset& asset);

}  // namespace Tevo::Components::Audio::AudioConstants
