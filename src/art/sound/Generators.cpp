// The raw signal of each kind of tone, before its colour and envelope.
#include "art/sound/Voicing.h"
#include "art/sound/WhiteNoise.h"
#include "platform/audio/signal/Signal.h"

namespace Tevo::Art {
namespace {

/// One way in which a struck body swings; pitch and ring time are factors on the tone's.
struct Mode {
  double Pitch, Level, RingTime;
};

// Pitch 1 is the tone's own pitch. A kind without modes gives an empty list, and Strike then adds
// nothing.
std::vector<Mode> ModesOf(Generator body) {
  switch (body) {
    case Generator::Tongue: return {{1, 1, 1}, {2.003, .16, .6}, {5.4, .1, .16}, {9.1, .05, .07}};
    case Generator::Bar: return {{1, 1, 1}, {3.93, .3, .35}, {9.4, .1, .12}};
    case Generator::Block: return {{1, 1, 1}, {1.51, .5, .7}, {2.43, .35, .5}, {3.9, .2, .35}};
    case Generator::Tub: return {{1, 1, 1}, {1.59, .6, .6}, {2.14, .45, .5}, {2.92, .3, .4}, {4.1, .2, .3}};
    case Generator::Coin: return {{1, .8, 1}, {2, 1, .8}, {3.01, .35, .5}, {5.43, .3, .25}};
    case Generator::Bell: return {{.5, .25, 1.3}, {1, 1, 1}, {2, .55, .7}, {3.01, .3, .5}, {4.2, .16, .3}};
    case Generator::Tin: return {{1, 1, 1}, {2.76, .6, .6}, {5.4, .4, .35}, {8.9, .25, .2}};
    default: return {};
  }
}

double Fraction(double value) { return value - std::floor(value); }

/// Rounds off a wave's jump at phase 0, whose overtones would fold back into what is heard.
double JumpRounding(double phase, double step) {
  // Only one step on either side of the jump is touched. With a step of 0.1, a phase of 0.05 gives
  // -0.25 and one of 0.95 gives 0.25.
  if (phase < step) return -std::pow(1 - phase / step, 2);
  if (phase > 1 - step) return std::pow(1 - (1 - phase) / step, 2);
  return 0;
}

double WaveAt(const Tone& tone, double phase, double step) {
  const double width = tone.PulseWidth;
  switch (tone.Kind) {
    case Generator::Triangle: return 1 - 4 * std::abs(phase - 0.5);
    // Just before the jump this is 1 - 1 and just after it -1 + 1, so both sides meet at 0.
    case Generator::Saw: return 2 * phase - 1 - JumpRounding(phase, step);
    case Generator::Pulse:
      // The wave's mean is taken off, or narrow pulses would carry a constant offset: a width of
      // 0.25 swings between 1.5 and -0.5. The rise at phase 0 and the fall at the width are
      // rounded with opposite signs.
      return (phase < width ? 1 : -1) - (2 * width - 1) + JumpRounding(phase, step) -
             JumpRounding(Fraction(phase - width), step);
    default: return std::sin(FullTurn * phase);
  }
}

}  // namespace

// Strike adds its modes to what the samples hold, while the other ways overwrite them, so a struck
// tone needs samples that start at 0.
void Voicing::Generate(Samples& samples) const {
  switch (_tone.Kind) {
    case Generator::Sine:
    case Generator::Triangle:
    case Generator::Saw:
    case Generator::Pulse: return Oscillate(samples);
    case Generator::Modulated: return Modulate(samples);
    case Generator::Noise:
      return std::generate(samples.begin(), samples.end(),
                           [noise = WhiteNoise(_seed)]() mutable { return noise.Next(); });
    case Generator::String: return Pluck(samples);
    default: return Strike(samples);
  }
}

void Voicing::Oscillate(Samples& samples) const {
  double phase = 0;
  for (std::size_t i = 0; i < samples.size(); ++i) {
    // The phase is summed from small steps rather than taken as pitch times time, so that a
    // gliding pitch bends the wave without a jump.
    const double step = PitchAt(double(i) / MixRate) / MixRate;
    samples[i] = WaveAt(_tone, phase, step);
    phase = Fraction(phase + step);
  }
}

void Voicing::Modulate(Samples& samples) const {
  const double dyingTime = _tone.ModulationTime.value_or(_seconds);
  double phase = 0, bendingPhase = 0;
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const double time = double(i) / MixRate, pitch = PitchAt(time);
    // The bending fades in a straight line and stops at 0: an index of 4 with a dying time of 2
    // seconds is 3 after half a second. In a steady loop it stays whole, since a fade would be
    // heard where the loop starts again.
    const double index = _tone.ModulationIndex * (_steadyLoop > 0 ? 1 : std::max(0.0, 1 - time / dyingTime));
    samples[i] = std::sin(FullTurn * phase + index * std::sin(FullTurn * bendingPhase));
    phase = Fraction(phase + pitch / MixRate);
    bendingPhase = Fraction(bendingPhase + FittedToLoop(pitch * _tone.ModulationRatio) / MixRate);
  }
}

/// A burst of noise runs round a delay of one period, and loses some of its highs each time.
void Voicing::Pluck(Samples& samples) const {
  // The lower limit on pitch bounds the length of the delay, and the upper one on damping keeps
  // the division below finite.
  const double pitch = std::clamp(_pitch.To, 20.0, 4000.0), damping = std::clamp(_tone.Damping, 0.0, 0.85);
  // With a damping of 0.5, the delay is one frame shorter.
  const double period = MixRate / pitch - damping / (1 - damping);  // The damping delays too.
  const double keptEachRound = DecayOver(1 / pitch, _tone.Decay);
  const auto whole = static_cast<std::size_t>(period);
  const double rest = period - whole;

  WhiteNoise noise(_seed);
  // The line is one place longer than the whole period so that two neighbours can be mixed. For a
  // period of 100.25 frames it has 101 places, and a quarter of the value from 101 frames ago
  // joins three quarters of that from 100 frames ago.
  Samples burst(whole), line(whole + 1);
  for (float& sample : burst) sample = noise.Next();
  const std::size_t pick = std::max(1.0, _tone.PickPlace * whole);
  // Taking the shifted burst from itself removes the overtones that stand still at the picked
  // place; at 0.5 these are the even ones. The shift is at least 1, as 0 would leave silence.
  for (std::size_t i = 0; i < line.size(); ++i) line[i] = 0.7f * (burst[i % whole] - burst[(i + pick) % whole]);

  double damped = 0;
  std::size_t place = 0;
  for (float& sample : samples) {
    const std::size_t next = (place + 1) % line.size();
    sample = line[place];
    damped = (line[place] * rest + line[next] * (1 - rest)) * (1 - damping) + damped * damping;
    line[place] = damped * keptEachRound;
    place = next;
  }
}

void Voicing::Strike(Samples& samples) const {
  constexpr double HighestMode = 16000;
  for (const Mode& mode : ModesOf(_tone.Kind)) {
    // Judged by the pitch where a glide ends. A Tongue at 2000 Hz loses its mode at 9.1, which
    // would lie at 18200 Hz.
    if (_pitch.To * mode.Pitch > HighestMode) continue;
    const double ringTime = _tone.Decay * mode.RingTime;
    const double keptEachFrame = DecayOver(1.0 / MixRate, ringTime);
    // Short modes stop early to save work: with a Decay of 1 and no Attack, the highest mode of a
    // Tongue runs for 0.091 seconds.
    const double audibleFrames = (1.3 * ringTime + _tone.Attack) * MixRate;
    double level = mode.Level, phase = 0;
    for (std::size_t i = 0; i < samples.size() && i < audibleFrames; ++i) {
      samples[i] += level * std::sin(phase);
      phase += FullTurn * PitchAt(double(i) / MixRate) * mode.Pitch / MixRate;
      level *= keptEachFrame;
    }
  }
}

}  // namespace Tevo::Art
