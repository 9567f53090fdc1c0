/*
 * Weighs stereo sound as an ear would, turns its power into decibels, and averages it in three
 * ways: over everything, over gated blocks, or over the loudest window. Left and right are
 * filtered apart and their powers summed. The filters remember earlier samples, so each
 * measurement makes its own and feeds them in order.
 */
#include "art/sound/Loudness.h"

#include <numeric>
#include <vector>

#include "platform/audio/signal/ResonantFilter.h"

namespace Tevo::Art {
namespace {

/// The K-weighting: the head lifts the highs by 4 dB, and the lowest tones hardly count.
class Ear {
 public:
  double PowerOf(double sample) {
    const ResonantFilter::Bands head = _head.Run(sample);
    // The factors are about 2 dB for the middle and 4 dB for the highs.
    const double weighted = _lowCut.Run(head.Low + 1.2587 * head.Middle + 1.5849 * head.High).High * 1.0054;
    return weighted * weighted;
  }

 private:
  ResonantFilter _head{1681.974, 0.7071752};
  ResonantFilter _lowCut{38.13547, 0.500327};
};

// The tiny addend keeps the logarithm finite: silence gives about -120.7.
double LoudnessOfPower(double meanPower) { return -0.691 + 10 * std::log10(meanPower + 1e-12); }

}  // namespace

double LoudnessOfMusic(std::span<const StereoFrame> frames) {
  Ear left, right;
  double sum = 0;
  for (const StereoFrame& frame : frames) sum += left.PowerOf(frame.Left) + right.PowerOf(frame.Right);
  return LoudnessOfPower(sum / std::max<std::size_t>(frames.size(), 1));
}

double IntegratedLoudness(std::span<const StereoFrame> frames) {
  constexpr std::size_t Hop = MixRate / 10, HopsPerBlock = 4;
  constexpr double Silence = -70, GateBelowMean = 10;
  Ear left, right;
  // A last hop that is not full is left out.
  std::vector<double> hops(frames.size() / Hop);
  for (std::size_t i = 0; i < hops.size() * Hop; ++i)
    hops[i / Hop] += (left.PowerOf(frames[i].Left) + right.PowerOf(frames[i].Right)) / Hop;

  const auto loudnessAbove = [&hops](double gate) {
    double sum = 0, count = 0;
    // Blocks overlap, each starting one hop after the last. Fewer than four hops make no block and
    // count as silence.
    for (auto block = hops.begin(); hops.end() - block >= std::ptrdiff_t{HopsPerBlock}; ++block) {
      const double power = std::accumulate(block, block + HopsPerBlock, 0.0) / HopsPerBlock;
      if (LoudnessOfPower(power) <= gate) continue;
      sum += power;
      ++count;
    }
    return LoudnessOfPower(sum / std::max(count, 1.0));
  };
  // The first pass finds the mean that sets the second gate: -20 gives a gate of -30, but -65
  // leaves it at -70.
  return loudnessAbove(std::max(Silence, loudnessAbove(Silence) - GateBelowMean));
}

double LoudnessOfEffect(std::span<const StereoFrame> frames) {
  constexpr std::size_t Window = MixRate * 4 / 10;
  Ear left, right;
  ResonantFilter leftSpeaker(300, 0.7), rightSpeaker(300, 0.7);
  std::vector<double> powers(frames.size());
  double sum = 0, loudest = 0;
  for (std::size_t i = 0; i < frames.size(); ++i) {
    powers[i] =
        left.PowerOf(leftSpeaker.Run(frames[i].Left).High) + right.PowerOf(rightSpeaker.Run(frames[i].Right).High);
    sum += powers[i] - (i >= Window ? powers[i - Window] : 0);
    loudest = std::max(loudest, sum);
  }
  // A sound shorter than the window is still divided by all of it, so 100 ms of steady sound
  // measures 6 dB lower than 400 ms.
  return LoudnessOfPower(loudest / Window);
}

}  // namespace Tevo::Art
