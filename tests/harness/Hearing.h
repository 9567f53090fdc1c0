#pragma once

#include <span>
#include <vector>

#include "platform/audio/signal/Signal.h"

// Ears for tests.
namespace Harness {

using Sound = std::vector<Platform::StereoFrame>;
using SoundView = std::span<const Platform::StereoFrame>;

/// The stretch between two times, in seconds.
SoundView Between(SoundView sound, double from, double to);
float PeakOf(SoundView sound);
/// The amplitude, on each side, of what swings at that frequency.
Platform::StereoFrame LevelAt(SoundView sound, double frequency);
/// The largest change of slope from one frame to the next: a click is a kink.
float SharpestKink(SoundView sound);

}  // namespace Harness
