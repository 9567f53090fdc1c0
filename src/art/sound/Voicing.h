#pragma once

#include <cstdint>
#include <vector>

#include "art/sound/Tone.h"

namespace Tevo::Art {

/// How a tone is played.
struct Touch {
  /// 0 for the tone's own.
  double Pitch = 0;
  /// Without one the tone's own holds, or it rings out.
  std::optional<double> Hold;
  std::uint32_t Seed = 0;
};

/// One tone, played once. The tone must outlive it.
class Voicing {
 public:
  /// `loopSeconds` is the length of the loop that it sounds in, or 0.
  Voicing(const Tone& tone, const Touch& touch, double loopSeconds);

  double Seconds() const { return _seconds; }
  /// Until when it is kept up rather than left to die.
  double DrivenSeconds() const;
  std::vector<float> Render() const;

 private:
  using Samples = std::vector<float>;

  double FittedToLoop(double frequency) const;
  double Swing(const Wobble& wobble, double time) const;
  double PitchAt(double time) const;

  // In Generators.cpp
  void Generate(Samples& samples) const;
  void Oscillate(Samples& samples) const;
  void Modulate(Samples& samples) const;
  void Pluck(Samples& samples) const;
  void Strike(Samples& samples) const;

  void Distort(Samples& samples) const;
  void Filter(Samples& samples) const;
  double TremoloAt(double time) const;
  double EnvelopeAt(double time) const;
  double SteadyEnvelopeAt(double time) const;

  const Tone& _tone;
  std::uint32_t _seed;
  double _steadyLoop;  // 0 unless it fills a loop.
  double _hold;
  double _seconds;
  Glide _pitch;
};

}  // namespace Tevo::Art
