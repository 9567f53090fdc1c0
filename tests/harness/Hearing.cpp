/*
 * Measures stretches of stereo sound, so that tests can check loudness, pitch and clicks by
 * numbers. Between cuts out a view without copying, so the frames behind it must outlive the
 * result, and the other functions take such a view.
 */
#include "harness/Hearing.h"

#include <complex>
#include <stdexcept>

namespace Harness {

using namespace Platform;

SoundView Between(SoundView sound, double from, double to) {
  const std::size_t first = std::lround(from * MixRate), end = std::lround(to * MixRate);
  // An end equal to the size is still allowed, since it is exclusive.
  if (end > sound.size()) throw std::out_of_range("The sound is shorter than that.");
  return sound.subspan(first, end - first);
}

float PeakOf(SoundView sound) {
  float peak = 0;
  for (const StereoFrame& frame : sound) peak = std::max(peak, frame.Peak());
  return peak;
}

StereoFrame LevelAt(SoundView sound, double frequency) {
  std::complex<double> left, right;
  for (std::size_t i = 0; i < sound.size(); ++i) {
    // The weight rises from 0 at the start to 2 in the middle and falls again, 1 on average, so
    // the cut ends hardly blur into other frequencies.
    const double window = 1 - std::cos(FullTurn * i / sound.size());
    // A real swing of amplitude A shows up as A/2 at its positive frequency, hence the factor 2.
    const std::complex<double> probe = std::polar(2 * window / sound.size(), FullTurn * frequency * i / MixRate);
    left += probe * double(sound[i].Left);
    right += probe * double(sound[i].Right);
  }
  return {float(std::abs(left)), float(std::abs(right))};
}

float SharpestKink(SoundView sound) {
  float sharpest = 0;
  // A steady slope such as 1, 2, 3 gives 3 - 4 + 1 = 0, a jump such as 0, 0, 1 gives 1. Fewer than
  // three frames give 0.
  for (std::size_t i = 2; i < sound.size(); ++i)
    sharpest = std::max(sharpest, (sound[i] - sound[i - 1] * 2 + sound[i - 2]).Peak());
  return sharpest;
}

}  // namespace Harness
