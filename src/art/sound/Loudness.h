#pragma once

#include <span>

#include "platform/audio/signal/Signal.h"
#include "platform/fwd.h"

// How loud a sound seems, in K-weighted decibels below full scale (LUFS).
namespace Tevo::Art {

/// The mean of the whole.
double LoudnessOfMusic(std::span<const StereoFrame> frames);

/// As broadcasters measure a programme (ITU-R BS.1770): the mean of those 400 ms that are not much quieter than the
/// rest.
double IntegratedLoudness(std::span<const StereoFrame> frames);

/// The loudest 400 ms through a phone's speaker, which gives little below 300 Hz.
double LoudnessOfEffect(std::span<const StereoFrame> frames);

}  // namespace Tevo::Art
