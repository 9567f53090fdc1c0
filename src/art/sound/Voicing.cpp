/*
 * Works out how long one tone sounds and at what pitch, then renders it to samples. The
 * constructor settles hold, length and pitch, on which the other methods rely. Render generates
 * the raw sound, distorts and filters it, and shapes its level last. A steady tone takes another
 * way through: its frequencies are fitted to the loop, and a crossfade at the seam replaces the
 * envelope.
 */
#include "art/sound/Voicing.h"

#include "platform/audio/signal/ResonantFilter.h"

namespace Tevo::Art {
namespace {

constexpr double LongestSeconds = 30;
constexpr double UsualSustainSeconds = 0.2;

double TimeOf(std::size_t frame) { return double(frame) / MixRate; }

/// For how long the end of a steady tone lies over its own start.
double SeamOf(double loopSeconds) { return std::min(0.25, loopSeconds / 4); }

/// Strings and bodies die away by themselves.
bool RingsOut(Generator kind) { return kind >= Generator::String; }

}  // namespace

Voicing::Voicing(const Tone& tone, const Touch& touch, double loopSeconds)
    : _tone(tone),
      _seed(touch.Seed),
      _steadyLoop(tone.IsSteady ? loopSeconds : 0),
      _hold(touch.Hold.value_or(tone.Hold.value_or(tone.Sustain > 0 ? UsualSustainSeconds : LongestSeconds))) {
  // Without sustain the tone is over once it has decayed, however long it is held: 0.001 of attack
  // and 0.3 of decay end it at 0.301 seconds.
  const double lasting = tone.Sustain > 0 ? LongestSeconds : tone.Attack + tone.Decay;
  // A steady tone in a loop of 2 seconds lasts 2.25, the rest being its seam.
  _seconds = _steadyLoop > 0 ? _steadyLoop + SeamOf(_steadyLoop) : std::min(_hold + tone.Release, lasting);
  _seconds = std::clamp(_seconds, 0.0, LongestSeconds);

  const double note = touch.Pitch * tone.Detune;
  const Glide pitch = note > 0 ? Glide{note * tone.Slide, note} : tone.Pitch;
  // Needs _steadyLoop, which is set by now.
  _pitch = {FittedToLoop(pitch.From), FittedToLoop(pitch.To)};
}

double Voicing::DrivenSeconds() const { return std::min(_seconds, _tone.Sustain > 0 ? _hold : _tone.Attack); }

// The level comes last, so that distortion bites equally hard from start to end, and the filters
// can soften the overtones that it adds.
std::vector<float> Voicing::Render() const {
  Samples samples(static_cast<std::size_t>(_seconds * MixRate));
  Generate(samples);
  Distort(samples);
  Filter(samples);
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const double time = TimeOf(i);
    samples[i] *= TremoloAt(time) * (_steadyLoop > 0 ? SteadyEnvelopeAt(time) : EnvelopeAt(time));
  }
  return samples;
}

/// A steady tone swings a whole number of times in its loop.
double Voicing::FittedToLoop(double frequency) const {
  // In a loop of 2 seconds 440.3 Hz would swing 880.6 times; it becomes 881 times, or 440.5 Hz. At
  // least one swing is kept.
  return _steadyLoop > 0 ? std::max(1.0, std::round(frequency * _steadyLoop)) / _steadyLoop : frequency;
}

double Voicing::Swing(const Wobble& wobble, double time) const {
  return wobble.Depth * std::sin(FullTurn * FittedToLoop(wobble.Rate) * time);
}

double Voicing::PitchAt(double time) const {
  const double pitch = _pitch.Moves() ? _pitch.At(time / _tone.BendTime.value_or(_seconds)) : _pitch.To;
  if (_tone.Vibrato.Depth == 0) return pitch;
  // Vibrato grows in over VibratoRise, but is full at once in a loop, whose start has to match its
  // end.
  return pitch * (1 + Swing(_tone.Vibrato, time) * (_steadyLoop > 0 ? 1 : std::min(1.0, time / _tone.VibratoRise)));
}

void Voicing::Distort(Samples& samples) const {
  // At a fold of 1 a peak stays at 1; at 2 it is bent back to 0.
  if (_tone.Fold > 0)
    for (float& sample : samples) sample = std::sin(_tone.Fold * sample * FullTurn / 4);
  // The division keeps a full peak at 1.
  if (_tone.Drive > 0)
    for (float& sample : samples) sample = std::tanh(_tone.Drive * sample) / std::tanh(_tone.Drive);
}

void Voicing::Filter(Samples& samples) const {
  using Bands = ResonantFilter::Bands;
  const auto pass = [&](const Glide& cutoff, double resonance, double Bands::*kept) {
    if (cutoff.From <= 0) return;
    const bool moves = cutoff.Moves() || _tone.Wah.Depth > 0;
    const double sweepTime = _tone.SweepTime.value_or(_seconds);
    ResonantFilter filter(cutoff.From, resonance);
    for (std::size_t i = 0; i < samples.size(); ++i) {
      // Retuned for each sample, but only if something moves. A wah of depth 1 swings between half
      // and double the cutoff.
      if (moves) filter.Tune(cutoff.At(TimeOf(i) / sweepTime) * std::exp2(Swing(_tone.Wah, TimeOf(i))), resonance);
      samples[i] = filter.Run(samples[i]).*kept;
    }
  };
  pass(_tone.HighPass, 0.7, &Bands::High);
  pass(_tone.BandPass, _tone.Resonance, &Bands::Middle);
  pass(_tone.LowPass, _tone.Resonance, &Bands::Low);
}

double Voicing::TremoloAt(double time) const {
  const Wobble& tremolo = _tone.Tremolo;
  // Starts at full level and dips to 1 - Depth: 0.4 swings between 1 and 0.6.
  return tremolo.Depth == 0 ? 1 : 1 - tremolo.Depth * (1 - std::cos(FullTurn * FittedToLoop(tremolo.Rate) * time)) / 2;
}

double Voicing::EnvelopeAt(double time) const {
  double level = 1;
  if (time < _tone.Attack)
    level = (1 - std::cos(FullTurn / 2 * time / _tone.Attack)) / 2;
  else if (!RingsOut(_tone.Kind))
    level = _tone.Sustain + (1 - _tone.Sustain) * DecayOver(time - _tone.Attack, _tone.Decay);
  if (time > _hold) level *= DecayOver(time - _hold, _tone.Release);
  // Leads to zero at the end so that a tone cut short does not click; very short tones give a
  // quarter of their length to it.
  const double lastFade = std::min(0.004, _seconds / 4);
  return level * std::min(1.0, (_seconds - time) / lastFade);
}

double Voicing::SteadyEnvelopeAt(double time) const {
  // In a loop of 2 seconds the start has risen to 0.2 at 0.05, while the tail at 2.05 has sunk to
  // 0.8, so together they make 1.
  const double level = std::min(1.0, std::min(time, _seconds - time) / SeamOf(_steadyLoop));
  // Noise is unlike itself a loop later, and unlike signals add up by their power.
  return _tone.Kind == Generator::Noise ? std::sin(level * FullTurn / 4) : level;
}

}  // namespace Tevo::Art
